import type { OneTab } from './types';

export const oneTab = {
  turn: async () => {},
  asked: new Promise(() => {}),
  leave: () => {},
  takeBack: () => {},
} satisfies OneTab;
