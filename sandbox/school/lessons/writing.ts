import type { Homework } from '../exercise';

/** Characters to be written. */
export const WRITING: Homework = {
  id: 'writing',
  name: 'Write characters',
  units: [{ type: 'C1', data: { char: '大', syllable: 'da4' } }],
};
