import { Image } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';

import { system } from '#/platform/system';
import { wechat } from './index.native';

const kit = vi.hoisted(() => ({
  registerApp: vi.fn(async () => ({ success: true })),
  isWechatInstalled: vi.fn(async () => ({ success: true })),
  sendAuthRequest: vi.fn(),
  shareWebpage: vi.fn(),
  NativeWechatShareScene: { WXSceneSession: 0, WXSceneTimeline: 1 },
}));
vi.mock('expo-native-wechat', () => kit);
const requireOptionalNativeModule = vi.hoisted(() => vi.fn((): object | null => ({})));
vi.mock('expo', () => ({ requireOptionalNativeModule }));

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(Image, 'getSize').mockImplementation(async (url) => {
    if (!url.endsWith('.jpg')) throw new Error('No picture');
    return { width: 1, height: 1 };
  });
});

test.each([
  ['android', null, 'mine'],
  ['android', 'foreign', 'foreign'],
  ['ios', 'mine', 'mine'],
  ['ios', null, undefined],
] as const)('on %s an answer with the state %s counts as one with %s', async (os, answered, state) => {
  system.os = os;
  kit.sendAuthRequest.mockResolvedValue({ data: { code: 'code', state: answered } });
  expect(await wechat.authorize('snsapi_userinfo', 'mine')).toEqual({ errCode: 0, code: 'code', state });
});

test.each([
  ['android', 'https://a.test/me.jpg', ['https://a.test/me.jpg', undefined]],
  ['android', 'https://a.test/page', [undefined]],
  ['android', '', [undefined]],
  ['ios', 'https://a.test/me.jpg', [undefined]],
  ['ios', '', [undefined]],
] as const)('on %s a page with the picture "%s" is offered with %s', async (os, thumbImageUrl, offered) => {
  system.os = os;
  kit.shareWebpage.mockImplementation(async ({ coverUrl }) => ({ success: !coverUrl }));
  await wechat.shareWebPage({ title: '', webpageUrl: 'https://a.test', thumbImageUrl, scene: 'session' });
  expect(kit.shareWebpage.mock.calls.map(([{ coverUrl }]) => coverUrl)).toEqual(offered);
});

test('a build without the kit counts as a phone without WeChat', async () => {
  requireOptionalNativeModule.mockReturnValueOnce(null);
  await wechat.register('wx1', '');
  expect(kit.registerApp).not.toHaveBeenCalled();
  expect(await wechat.isInstalled()).toBe(false);
});

test('a phone on which the kit fails counts as one without WeChat', async () => {
  kit.registerApp.mockRejectedValueOnce(new Error('No such method'));
  await expect(wechat.register('wx1', '')).rejects.toThrow();
  expect(await wechat.isInstalled()).toBe(false);
});
