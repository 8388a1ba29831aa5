import { GetPlainTextFromSentenceForSpeechUse } from '#/common/sentence/sentenceTexts';
import type { TaskRecord } from './types';

type Sentence = { chars?: string[]; syllables?: string[] };
type Turn = { sentences?: Sentence[] };
type SpokenUnitData = { dialogs?: Turn[]; paragraphs?: Turn[]; content?: Sentence };

function findSentence({ unitType, unitData, dialogIndex = 0, sentenceIndex = 0 }: TaskRecord) {
  const { dialogs, paragraphs, content } = (unitData ?? {}) as SpokenUnitData;
  switch (unitType) {
    case 'POKA1':
      return dialogs?.[dialogIndex]?.sentences?.[sentenceIndex];
    case 'POKA2':
      return paragraphs?.[dialogIndex]?.sentences?.[sentenceIndex];
    case 'POKA3':
    case 'POKA4':
      return content;
    // The others let the student speak freely.
    default:
      return undefined;
  }
}

/** What the student was to say in a queued recording. */
export function getReference(task: TaskRecord): { text: string; syllables: string[] } {
  const { chars = [], syllables = [] } = findSentence(task) ?? {};
  return { text: GetPlainTextFromSentenceForSpeechUse(chars.join('')), syllables };
}
