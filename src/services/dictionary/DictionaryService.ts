import type { Callbacks } from '#/common/callbacks';
import type { WordData } from '#/common/sentence/types';
import { within } from '#/common/utils/within';
import { system } from '#/platform/system';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { addresses } from './addresses';
import { type DictionaryWordEntry, readLetterEntry, readWordEntry } from './entries';

/** Nobody looks at a word for longer, in milliseconds. */
const PATIENCE = 15_000;

/**
 * The newest entry. Phones know no `cache` and need the header. A browser would first ask the file server whether it may
 * send that, and get no entry where the answer is silence.
 */
const newest: RequestInit = system.isBrowser
  ? { cache: 'no-cache' }
  : { headers: { 'Cache-Control': 'no-cache' } };

const get = (address: string) => within(PATIENCE, fetch(address, newest));

/** The entry in a file, or null when there is no such file. Fails without an answer. */
async function readFile<Entry>(address: string, read: (file: unknown) => Entry): Promise<Entry | null> {
  const answer = await get(address);
  return answer.ok ? read(await answer.json()) : null;
}

/** What words and characters mean. */
export const DictionaryService = {
  /** The service looks for a word elsewhere and makes an entry of what it finds. */
  crawlWord(word: { id: string; pinyin: string }, ...callbacks: Callbacks) {
    ApiClient.forcePost('/web/admin/dictionary/word/edit/save', word, ...callbacks);
  },

  /** Null for a word that nobody knows. */
  async findWord({ chars, syllables = [] }: WordData): Promise<DictionaryWordEntry | null> {
    const read = () => readFile(addresses.word(chars), readWordEntry);
    const entry = await read();
    if (entry) return entry;
    const isMade = await new Promise<boolean>((resolve) =>
      DictionaryService.crawlWord(
        { id: chars.join(''), pinyin: syllables.join(' ') },
        () => resolve(true),
        () => resolve(false),
      ),
    );
    return isMade ? read() : null;
  },

  findLetter: (char: string) => readFile(addresses.letter(char), readLetterEntry),

  /** For exercises with a dialog of their own. A word that isn't there has an empty entry. */
  findWordOfExercise: async (chars: string[]) =>
    readWordEntry(await (await get(addresses.wordOfExercise(chars))).json()),
};
