import { standIn } from '#/platform/standIns';
import type { Wechat } from './types';

export const wechat = {
  register: async (_appId, _universalLink) => {},
  isInstalled: async () => standIn('wechat').isInstalled(),
  authorize: async (scope, state) => standIn('wechat').authorize(scope, state),
  shareWebPage: async (page) => standIn('wechat').shareWebPage(page),
} satisfies Wechat;
