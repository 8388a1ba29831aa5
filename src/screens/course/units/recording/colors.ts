import type { TextStyle } from 'react-native';

/** Of the dialogues and texts that are spoken. */
export const colors = {
  // While the student listens.
  ownTurn: '#a9ea7a',
  heardTurn: '#ffb300',
  turnFrame: '#E6E6E6',
  description: '#eee',
  /** Whose lines the student speaks. */
  ownRole: '#ff8400',

  // While he speaks: the line whose turn it is, those around it, and what has been read.
  lineToHear: '#f4e476',
  lineToSpeak: '#abe980',
  otherLine: '#f7f7f7',
  readAlong: '#fc0e1b',
  /** What he could say, where he makes up his lines. */
  suggestion: '#666',
  countDown: '#5a6de4',
  record: '#fdb12c',
  submit: '#38db3e',
  /** What can't be pressed is paler still. */
  resting: '#b9b9b9',
  onRecord: '#ffffff',
  /** Around a white sign on a bright disc. */
  glow: 'rgba(0,0,0,0.6)',
  mask: 'rgba(0,0,0,0.5)',
};

export const texts = {
  currentLine: { fontSize: 18, lineHeight: 26, fontWeight: 'bold', color: '#333' },
  /** What the student is to say, before he begins. */
  prompt: { fontSize: 18, lineHeight: 26, color: '#242424' },
  otherLine: { fontSize: 16, lineHeight: 24, color: '#adadad' },
} satisfies Record<string, TextStyle>;
