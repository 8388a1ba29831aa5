import type { Facebook } from './facebook.types';
import { standIn } from './standIns';

export const facebook = {
  logIn: async (permissions) => standIn('facebook').logIn(permissions),
  accessToken: async () => standIn('facebook').accessToken(),
} satisfies Facebook;
