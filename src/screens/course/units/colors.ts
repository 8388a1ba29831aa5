import type { TextStyle } from 'react-native';

import { AppColors } from '#/common/theme';
import { colors as chinese } from '#/components/chinese/colors';

/** Of the exercises. What most of them share stands in `UnitStyles`. */
export const colors = {
  /** The frame of an answer that is chosen and not judged, and the ground within. */
  picked: '#4F8EF7',
  pickedGround: '#f3f7ff',
  right: 'green',
  rightGround: '#f3faf3',
  wrong: 'red',

  /** What lies over an exercise while its result is on the way. */
  wait: 'rgba(0, 0, 0, 0.7)',

  /** A line to what would have belonged there. */
  missedLine: '#FF9933',

  /** The teacher's answer. */
  reference: AppColors.ground.success,
  referenceGround: '#edf6ed',

  /** What explains. */
  explanation: AppColors.textQuiet,
  gloss: AppColors.textQuiet,
  /** What a card is about, where its examples have it. */
  subject: 'red',
  exampleFrame: '#e0e0e0',
  /** A word of a text that is explained, on night blue. */
  explained: '#ffb400',
  /** Below an example that stands above an exercise. */
  exampleLine: '#ccc',
  /** Around a picture to pick. */
  pictureGround: '#E6E6E6',
  /** Around a picture to talk about. */
  card: '#f1f1f1',
  /** Where a word may belong. */
  gap: '#e0e0e0',
  /** One of two phrases that belong together, and while it waits for the other. */
  phrase: '#f4f4f4',
  phraseText: '#333',
  pickedPhrase: 'blue',
  /** A line of a dialogue, and the words for the next one. */
  bubble: '#f4f4f4',
  bank: '#d0d0d0',
  /** The sound buttons beside the lines: of what is said to the student, of his reply, and of a wrong one. */
  prompt: '#33CC66',
  reply: '#ffb400',
  failedReply: '#DD001B',
  /** An article of texts, pictures and sounds, and its sound buttons. */
  article: 'rgb(240,240,240)',
  articleSound: '#EEBE68',
  /** Beside a recorded turn of a dialogue. */
  turnSound: '#EEBE68',
  recordAgain: '#7EC8E8',
  deleteTurn: '#DD4F42',
  /** The phrases that take the places of keywords, and the card of each. */
  newPhrases: '#2dce89',
  phraseCard: '#f1f1f1',
  /** Around an answer to a question about an article. */
  option: '#797979',
  /** A field to draw in: the line below it, and the frame of the drawing. */
  drawingLine: '#858585',
  drawingFrame: '#D1D1D1',
  /** Where an answer is put together. */
  area: '#efefef',
  /** What is read aloud, and the sound button beside a word. */
  readAloud: 'black',
  wordSound: '#FFB400',
  spokenWord: '#464545',
  /** Where a character is typed. */
  field: '#F2F2F2',
  /** Of a table to fill in: its headings above and at the side. */
  tableTop: '#f1f8ff',
  tableSide: '#f6f8fa',
  tableLine: AppColors.border,
  /** On which a tile stands that can be taken. */
  tileEdge: '#aeaeae',
  /** The buttons below a character that is written. */
  board: '#ffb400',
  playStrokes: 'black',
  /** A button that waits until the character is written. */
  resting: '#cce9f6',
  /** The sign of an aid in the runner's header. While it is on, it stands on night blue. */
  aid: { on: '#ffb400', off: '#858585' },
};

export const texts = {
  task: { lineHeight: 24 },
  /** The Chinese on a card. */
  card: { fontSize: 20 },
  /** What kind of word it is, and what it means. */
  gloss: { fontSize: 12, lineHeight: 16, color: colors.gloss },
  /** What the Chinese on a card means. */
  meaning: { fontSize: 18, lineHeight: 25, color: AppColors.textPrimary },
  /** Below a sentence to repeat. */
  translation: { fontSize: 15, lineHeight: 20 },
  /** A text to read, and what is asked about it. */
  reading: { fontSize: 18 },
  question: { fontSize: 18, lineHeight: 25, color: colors.explanation },
  tile: { fontSize: 16 },
  /** An answer to a question about an article. */
  option: { fontSize: 15, lineHeight: 21, color: AppColors.textPrimary },
  /** Above a blank, as it stands above the words beside it. */
  blankPinyin: { fontSize: 12.4, lineHeight: 16, color: chinese.pinyin },
  /** In a dialogue. */
  line: { fontSize: 14 },
  linePinyin: { fontSize: 10, lineHeight: 13 },
  lineMeaning: { fontSize: 12, lineHeight: 16, color: AppColors.textQuiet },
  /** A text that is joined with others. */
  match: { fontSize: 15, lineHeight: 21, fontWeight: '600', textAlign: 'center' },
  /** A character whose tone changes. */
  changing: { fontSize: 25, lineHeight: 32 },
  /** Above a character that is written. */
  syllable: { fontSize: 25, lineHeight: 32 },
  /** A sentence to read aloud, and what it means. */
  readAloud: { fontSize: 25, fontWeight: '700', color: colors.readAloud },
  readAloudPinyin: { fontSize: 18, lineHeight: 23, fontWeight: '400' },
  readAloudMeaning: { fontSize: 16, lineHeight: 22, color: AppColors.textSecondary },
  /** A word to read aloud. */
  spokenWord: { fontSize: 28, fontWeight: '700', color: colors.readAloud },
  spokenPinyin: {
    marginHorizontal: 2,
    fontSize: 16,
    lineHeight: 21,
    fontWeight: '400',
    color: colors.spokenWord,
  },
  spokenMeaning: { fontSize: 22, lineHeight: 28, color: colors.spokenWord },
  /** While it is being judged, and what came of it. */
  waiting: { fontSize: 16, lineHeight: 22, color: AppColors.textWhite },
  score: { fontSize: 45, lineHeight: 54, fontWeight: '700' },
  referenceLabel: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: colors.reference },
  reference: { lineHeight: 30 },
  /** The letter that stands for pinyin in the runner's header. */
  aid: { fontSize: 24, lineHeight: 30 },
} satisfies Record<string, TextStyle>;
