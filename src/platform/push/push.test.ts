import { expect, test, vi } from 'vitest';

import { push } from '#/platform/push';
import { happen, type Notice } from '#/platform/standIns';
import { system } from '#/platform/system';

const notice: Notice = { notificationID: 'n1', additionalData: { type: 3, extraData: { homeworkId: 'h1' } } };

test('one notice reaches both services in the form of each', () => {
  const [received, opened, jPush] = [vi.fn(), vi.fn(), vi.fn()];
  const stops = [push.oneSignal.on('received', received), push.jPush.onNotification(jPush)];
  push.oneSignal.on('opened', opened);

  happen('notice', notice);
  happen('notice', { ...notice, opened: true });
  for (const stop of stops) stop();
  happen('notice', notice);

  const payload = { notificationID: 'n1', additionalData: notice.additionalData };
  expect(received.mock.calls).toEqual([[{ payload }]]);
  expect(opened.mock.calls).toEqual([[{ notification: { payload } }]]);
  const extras = { type: '3', extraData: '{"homeworkId":"h1"}' };
  expect(jPush.mock.calls).toEqual([
    [{ notificationEventType: 'notificationArrived', extras }],
    [{ notificationEventType: 'notificationOpened', extras }],
  ]);
});

test.runIf(system.isBrowser)(
  'a browser asks a real school for no notices, and makes up no device',
  async () => {
    const [line, named] = [vi.fn(class {}), vi.fn()];
    vi.stubGlobal('__DEV__', false);
    vi.stubGlobal('EventSource', line);
    push.jPush.resumePush();
    push.jPush.getRegistrationID(named);
    await new Promise((done) => setTimeout(done, 1));
    expect([line.mock.calls, named.mock.calls]).toEqual([[], []]);
  },
);
