import type { TextsByLanguage } from '#/common/utils/language';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import { type FreeTurn, isUntranslated, saidIn, translateTurn } from './freeTurns';

type Translations = { words: { translation: TextsByLanguage }[] };

/** Nothing leads away from a turn that has just been spoken before it is translated. */
const PATIENCE = { timeout: 10_000, repeatAfterTimeout: false };

const generateBySentence = (wordList: string[]) =>
  new Promise<Translations>((...ends) =>
    ApiClient.forcePost(
      '/mobile/homework/practiceresult/generatetranslations',
      { wordList },
      ...withLists<Translations>(ends, 'words'),
      PATIENCE,
    ),
  );

/** Has all translated that was recognised and has no translation yet. What fails is asked for the next time again. */
export async function translateTurns(turns: FreeTurn[]): Promise<FreeTurn[]> {
  const texts = turns.filter(isUntranslated).map(({ counted }) => saidIn(counted) ?? '');
  if (texts.length === 0) return turns;
  const found = await generateBySentence(texts).then(
    ({ words }) => texts.map((chars, i) => ({ sentence: { chars, ...words[i] }, error: undefined })),
    ({ message, code }) => texts.map(() => ({ sentence: [] as [], error: { message, code } })),
  );
  return turns.map((turn) => (isUntranslated(turn) ? translateTurn(turn, found.shift() ?? {}) : turn));
}
