import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { navigate, reset } from '#/navigation/router';
import { alerts } from '#/platform/alert/alerts';
import { appLife } from '#/platform/appLife';
import { push } from '#/platform/push';
import { happen } from '#/platform/standIns';
import { system } from '#/platform/system';
import { StoreManager } from '#/store/StoreManager';
import { SessionHelper } from '#/store/session/SessionHelper';
import { NotificationHelper } from './NotificationHelper';

const MAIN = 'navigators.main';
const getTop = () => {
  const route = NavigationService.getCurrentScreenRouterOBJ();
  return [route?.routeName, NavigationService.getNavParams({ navigation: { state: route ?? undefined } })];
};
const getTab = () => {
  const { routes, index } = StoreManager.getStore().getState().mainNav;
  return routes[index];
};
const dispatched = () => vi.mocked(StoreManager.getStore().dispatch).mock.calls.map(([action]) => action);
const tap = (type: number, extraData?: unknown) =>
  happen('notice', { additionalData: { type, extraData }, opened: true });

beforeEach(() => {
  vi.useFakeTimers();
  StoreManager.store = undefined;
  StoreManager.getStore().dispatch(reset(MAIN));
  SessionHelper.set('userId', 'student');
  vi.spyOn(StoreManager.getStore(), 'dispatch');
});
afterEach(() => {
  NotificationHelper.unsubscribe(() => {});
  system.os = 'android';
});

test.each([
  ['android', 1],
  ['ios', 0],
] as const)('receives notices on %s while subscribed', async (os, pusherType) => {
  system.os = os;
  const [onSubscribed, onUnsubscribed] = [vi.fn(), vi.fn()];
  const notice = { notificationID: os, additionalData: { type: 6, extraData: ['1', '2'] } };
  NotificationHelper.unsubscribe(onUnsubscribed);
  happen('notice', notice);
  expect(onUnsubscribed).not.toHaveBeenCalled();

  NotificationHelper.subscribe(onSubscribed);
  NotificationHelper.subscribe(onSubscribed);
  await vi.advanceTimersByTimeAsync(0);
  expect(onSubscribed.mock.calls).toEqual([[pusherType, expect.stringMatching(/./), '', os]]);
  expect(dispatched()).toEqual([]);
  happen('notice', notice);
  if (os === 'ios') happen('notice', notice);
  // What the lists couldn't read.
  for (const extraData of ['1', { id: '1' }]) happen('notice', { additionalData: { type: 6, extraData } });
  happen('notice', { additionalData: { type: 3, extraData: ['1'] } });
  expect(dispatched()).toEqual([{ type: 'notification.receivedRemoveFromClass', data: ['1', '2'] }]);
  tap(4);
  expect(getTop()).toEqual(['screens.me.myClass', {}]);

  const [, deviceId] = onSubscribed.mock.calls[0] ?? [];
  const clear = vi.spyOn(os === 'ios' ? push.oneSignal : push.jPush, 'clearNotices');
  NotificationHelper.unsubscribe(onUnsubscribed);
  expect(onUnsubscribed.mock.calls).toEqual([[pusherType, deviceId]]);
  expect(clear).toHaveBeenCalledOnce();
});

test('opens the screen of a tapped notice, and none for what it can’t', () => {
  NotificationHelper.subscribe(() => {});
  for (const [type, extraData] of [
    [0],
    [0, {}],
    [0, { id: { $ne: null } }],
    [5, { userHomeworkId: '1' }],
    [6, ['1']],
    [1],
    [99],
  ] as const) {
    tap(type, extraData);
    expect(getTop()[0]).toBe(MAIN);
  }
  NotificationHelper.jPushListeners.receiveNotificationListener({
    notificationEventType: 'notificationOpened',
    extras: { type: '0', extraData: '{"id":' },
  });
  expect(getTop()[0]).toBe(MAIN);
  // Nothing is lost of a review that has its result, nor of homework below the tabs.
  for (const names of [
    [MAIN, 'screens.review.review', 'screens.review.completeReview'],
    ['screens.homework.homeworkunit', MAIN],
  ] as const) {
    StoreManager.getStore().dispatch(reset(names[0]));
    for (const name of names.slice(1)) StoreManager.getStore().dispatch(navigate(name));
    tap(3, {});
    expect(getTab()).toMatchObject({
      routeName: 'screens.homework.newlist',
      params: { navParams: { activeTab: 0 } },
    });
  }
  tap(0, { id: 'c1' });
  expect(getTop()).toEqual(['screens.conversation.chat', { conversationId: 'c1' }]);
});

test.each(['screens.plazzo.room', 'screens.homework.homeworkunit'] as const)(
  'asks before a notice leads out of %s',
  (routeName) => {
    const ask = vi.spyOn(alerts, 'show');
    NotificationHelper.subscribe(() => {});
    StoreManager.getStore().dispatch(navigate(routeName));
    tap(0, { id: 'c1' });
    expect(ask).not.toHaveBeenCalled();
    tap(3, {});
    expect(getTop()[0]).toBe('screens.conversation.chat');
    alerts.answer(ask.mock.lastCall?.[0].buttons.at(-1));
    expect(getTop()[0]).toBe(MAIN);
  },
);

test('opens the screen only once the app is in front', () => {
  NotificationHelper.subscribe(() => {});
  const state = vi.spyOn(appLife, 'state').mockReturnValue('background');
  tap(2, { replyCount: 1 });
  vi.advanceTimersByTime(5_000);
  expect(getTop()[0]).toBe(MAIN);
  state.mockReturnValue('active');
  vi.advanceTimersByTime(500);
  expect(getTop()).toEqual(['screens.homework.homeworkhistory', { type: 1 }]);
});

test('waits for the phone’s registration as long as the subscription lasts', () => {
  let registerID = '';
  vi.spyOn(push.jPush, 'getRegistrationID').mockImplementation((callback) => callback({ registerID }));
  const [first, second] = [vi.fn(), vi.fn()];
  NotificationHelper.subscribe(first);
  vi.advanceTimersByTime(3_000);
  NotificationHelper.unsubscribe(() => {});
  NotificationHelper.subscribe(second);
  registerID = 'phone';
  vi.advanceTimersByTime(1_000);
  expect(first).not.toHaveBeenCalled();
  expect(second.mock.calls).toEqual([[1, 'phone', '', 'android']]);
});

test('opens the notice that started the app, which JPush hands over while it initialises, after the start', () => {
  vi.spyOn(push.jPush, 'init').mockImplementation(() => tap(4));
  StoreManager.getStore().dispatch(reset('screens.default'));
  NotificationHelper.subscribe(() => {});
  expect(getTop()[0]).toBe('screens.default');
  StoreManager.getStore().dispatch(reset(MAIN));
  expect(getTop()[0]).toBe('screens.me.myClass');
});
