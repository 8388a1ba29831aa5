import { record, text } from '../service';
import { HOMEWORKS } from './lessons';
import { readMedia } from './packages';
import { type Texts, UNIT_FOLDER } from './text';

/** Of the recordings in the lessons. */
const BYTES_A_SECOND = 3000;

type Spoken = { text: string; seconds: number; translation: Texts };

/** The characters of a text that are spoken. */
export const spoken = (text: string) => text.replace(/\P{L}/gu, '');

/** Every sentence in some content, with how long its recording lasts. */
const listSentences = (content: unknown): Spoken[] => {
  if (typeof content !== 'object' || content === null) return [];
  const { words, chars, audioPath, translation } = record(content);
  if (!words || !Array.isArray(chars)) return Object.values(content).flatMap(listSentences);
  const sound = readMedia(text(audioPath).replace(`${UNIT_FOLDER}/`, ''));
  const seconds = (sound?.length ?? 0) / BYTES_A_SECOND;
  return sound ? [{ text: spoken(chars.join('')), seconds, translation: translation as Texts }] : [];
};
let sentences: Spoken[] | undefined;
const getSentences = () => {
  sentences ??= listSentences(HOMEWORKS);
  return sentences;
};

/** The sentence of the lessons that takes about as long. */
export const sentenceOf = (seconds: number): string => {
  const distance = (sentence: Spoken) => Math.abs(sentence.seconds - seconds);
  return getSentences().reduce((best, each) => (distance(each) < distance(best) ? each : best)).text;
};

/** What a text means, as far as it stands in the lessons. */
export const translationOf = (said: string): Texts =>
  getSentences().find(({ text }) => text === spoken(said))?.translation ?? {
    en: `What “${said}” means`,
    zh: `“${said}”的意思`,
  };
