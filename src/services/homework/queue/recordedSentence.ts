import { GetPlainTextFromSentenceForSpeechUse } from '#/common/sentence/sentenceTexts';
import { spokenIn } from '#/common/utils/units';
import type { SpeechReference } from '#/services/speech/types';

type Sentence = { chars?: string[]; syllables?: string[] };
type Turn = { sentences?: Sentence[] };
export type SpokenPlace = {
  unitType: string;
  unitData: unknown;
  dialogIndex: number;
  sentenceIndex: number;
};
type SpokenUnitData = { dialogs?: Turn[]; paragraphs?: Turn[]; content?: Sentence };

function findSentence({ unitType, unitData, dialogIndex, sentenceIndex }: SpokenPlace) {
  const { dialogs, paragraphs, content } = (unitData ?? {}) as SpokenUnitData;
  switch (spokenIn(unitType)) {
    case 'dialogue':
      return dialogs?.[dialogIndex]?.sentences?.[sentenceIndex];
    case 'text':
      return paragraphs?.[dialogIndex]?.sentences?.[sentenceIndex];
    case 'sentence':
    case 'word':
      return content;
    // The others let the student speak freely.
    default:
      return undefined;
  }
}

/** What the student was to say in a recording. */
export function getReference(place: SpokenPlace): SpeechReference {
  const { chars = [], syllables = [] } = findSentence(place) ?? {};
  return { text: GetPlainTextFromSentenceForSpeechUse(chars.join('')), syllables };
}
