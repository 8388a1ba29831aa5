import { GetPlainTextFromSentenceForSpeechUse } from '#/common/sentence/sentenceTexts';
import type { SpeechReference } from '#/services/speech/types';
import type { TaskRecord } from './types';

type Sentence = { chars?: string[]; syllables?: string[] };
type Turn = { sentences?: Sentence[] };
type SpokenUnitData = { dialogs?: Turn[]; paragraphs?: Turn[]; content?: Sentence };

type Recording = Pick<TaskRecord, 'unitType' | 'unitData' | 'dialogIndex' | 'sentenceIndex'>;

function findSentence({ unitType, unitData, dialogIndex = 0, sentenceIndex = 0 }: Recording) {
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

/** What the student was to say in a recording. */
export function getReference(recording: Recording): SpeechReference {
  const { chars = [], syllables = [] } = findSentence(recording) ?? {};
  return { text: GetPlainTextFromSentenceForSpeechUse(chars.join('')), syllables };
}
