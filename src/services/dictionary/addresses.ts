import { FILE_STORAGE } from '#/common/Constants';
import type { WordData } from '#/common/sentence/types';
import { buildWordAudioName, getUnicodeOfChineseChar } from '#/common/utils/dictionaryNames';
import { toServerUrl } from '#/common/utils/urls';
import type { DictionaryWordEntry } from './entries';

const ROOT = `${FILE_STORAGE.ROOT_PATH}dictionary/`;

/** Whatever signs a name has, it stays one part of the address. The server writes "v" for "ü". */
const address = (folder: string, ...names: string[]) =>
  toServerUrl(folder) + names.map((name) => encodeURIComponent(name.replaceAll('ü', 'v'))).join('/');

/** Words lie in a folder for each first character. */
const folderOf = ([first = '']: readonly string[]) => getUnicodeOfChineseChar(first, '');
const fileOf = (chars: string[]) => `${getUnicodeOfChineseChar(chars, '-')}.json`;

/** Where the files of the dictionary lie. */
export const addresses = {
  word: (chars: string[]) => address(`${ROOT}word/data/`, folderOf(chars), fileOf(chars)),
  /** The same entries lie beside each other once more, for exercises. */
  wordOfExercise: (chars: string[]) => address(`${ROOT}word/data/`, fileOf(chars)),
  letter: (char: string) => address(`${ROOT}letter/`, folderOf([char]), `${folderOf([char])}.json`),

  /** Of a word without an entry there may still be a recording, which lies in no folder. */
  wordSound({ chars, syllables }: WordData, entry: DictionaryWordEntry | null) {
    const name = buildWordAudioName(entry?.syllables) || buildWordAudioName(syllables);
    const folder = entry ? [folderOf(chars)] : [];
    return name && address(`${ROOT}word/audio/`, ...folder, `${name}.mp3`);
  },
  syllableSound: (syllable: string) => address(FILE_STORAGE.PINYIN_PATH, `${syllable}.mp3`),
};
