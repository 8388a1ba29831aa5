import type { TextSize } from './types';

const USUAL = 16;
const { fontSize } = getComputedStyle(document.documentElement);
const scale = (Number.parseFloat(fontSize) || USUAL) / USUAL;

export const textSize: TextSize = {
  useScale: () => scale,
  follow: scale === 1 ? undefined : ({ zoom: scale } as object),
};
