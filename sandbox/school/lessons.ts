import type { Homework } from './exercise';
import { ANSWERS } from './lessons/answers';
import { ARTICLE_ANSWERS } from './lessons/articleAnswers';
import { ARTICLES } from './lessons/articles';
import { BLANKS } from './lessons/blanks';
import { CLOZE } from './lessons/cloze';
import { DIALOGUES } from './lessons/dialogues';
import { DRAWING } from './lessons/drawing';
import { FAMILY } from './lessons/family';
import { FIRST_WORDS } from './lessons/firstWords';
import { JOINING } from './lessons/joining';
import { LISTENING } from './lessons/listening';
import { LONG_TEXT } from './lessons/longText';
import { MARKET } from './lessons/market';
import { MATCHING } from './lessons/matching';
import { OPEN_ANSWERS } from './lessons/openAnswers';
import { ORDERING } from './lessons/ordering';
import { PINYIN_AND_GAPS } from './lessons/pinyinAndGaps';
import { QUESTIONS } from './lessons/questions';
import { READ_ALOUD } from './lessons/readAloud';
import { READ_AND_HEAR } from './lessons/readAndHear';
import { READING } from './lessons/reading';
import { ROLE_PLAY } from './lessons/rolePlay';
import { SENTENCES } from './lessons/sentences';
import { SPEAKING } from './lessons/speaking';
import { SYLLABLES } from './lessons/syllables';
import { TALK_AND_WATCH } from './lessons/talkAndWatch';
import { WEEKEND } from './lessons/weekend';
import { WHOLE_SENTENCES } from './lessons/wholeSentences';
import { WORDS } from './lessons/words';
import { WRITING } from './lessons/writing';

/** All lessons of the school, the easier before the harder. Those that a class has been given stand in `people.ts`. */
export const HOMEWORKS: Homework[] = [
  FIRST_WORDS,
  SYLLABLES,
  WORDS,
  WHOLE_SENTENCES,
  READ_AND_HEAR,
  MARKET,
  FAMILY,
  LISTENING,
  WEEKEND,
  SENTENCES,
  READ_ALOUD,
  ARTICLES,
  JOINING,
  DRAWING,
  ORDERING,
  QUESTIONS,
  PINYIN_AND_GAPS,
  CLOZE,
  MATCHING,
  BLANKS,
  TALK_AND_WATCH,
  WRITING,
  SPEAKING,
  ROLE_PLAY,
  ANSWERS,
  ARTICLE_ANSWERS,
  OPEN_ANSWERS,
  DIALOGUES,
  READING,
  LONG_TEXT,
];

/** All of their exercises as one homework, for whoever wants to see everything that there is. */
const EVERYTHING: Homework = {
  id: 'everything',
  name: 'Every exercise',
  units: HOMEWORKS.flatMap(({ units }) => units),
};

/** Whatever a class can be given. */
export const GIVABLE = [...HOMEWORKS, EVERYTHING];

export const homeworkById = (id?: string) => GIVABLE.find((homework) => homework.id === id);
