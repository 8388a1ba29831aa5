import { record, text } from '../service';
import { HOMEWORKS } from './lessons';
import { readMedia } from './packages';
import { UNIT_FOLDER } from './text';

/** Of the recordings in the lessons. */
const BYTES_A_SECOND = 3000;

type Spoken = { text: string; seconds: number };

/** The characters of a text that are spoken. */
export const spoken = (text: string) => text.replace(/\P{L}/gu, '');

/** Every sentence in some content, with how long its recording lasts. */
const listSentences = (content: unknown): Spoken[] => {
  if (typeof content !== 'object' || content === null) return [];
  const { words, chars, audioPath } = record(content);
  if (!words || !Array.isArray(chars)) return Object.values(content).flatMap(listSentences);
  const sound = readMedia(text(audioPath).replace(`${UNIT_FOLDER}/`, ''));
  return sound ? [{ text: spoken(chars.join('')), seconds: sound.length / BYTES_A_SECOND }] : [];
};
let sentences: Spoken[] | undefined;

/** The sentence of the lessons that takes about as long. */
export const sentenceOf = (seconds: number): string => {
  sentences ??= listSentences(HOMEWORKS);
  const distance = (sentence: Spoken) => Math.abs(sentence.seconds - seconds);
  return sentences.reduce((best, each) => (distance(each) < distance(best) ? each : best)).text;
};
