// The bundler runs this package, with its dictionary, when it is first asked for something.
import { pinyin as convert } from 'pinyin-pro';

export const pinyin = {
  /** Every reading of a Chinese character, with its tone mark. Any other character comes back as it is. */
  readings: (character: string): string[] => convert(character, { multiple: true, type: 'array' }),
};
