import { standIn } from '#/platform/standIns';
import type { Facebook } from './types';

export const facebook = {
  logIn: async (permissions) => standIn('facebook').logIn(permissions),
  accessToken: async () => standIn('facebook').accessToken(),
} satisfies Facebook;
