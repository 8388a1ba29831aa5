import type { Google } from './google.types';
import { standIn } from './standIns';

export const google = {
  configure: (_settings) => {},
  checkPlayServices: async () => standIn('google').checkPlayServices(),
  signIn: async () => standIn('google').signIn(),
} satisfies Google;
