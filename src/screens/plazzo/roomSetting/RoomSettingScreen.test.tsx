/*
 * Drives the settings and password screens against a room service that answers at once. `update`
 * supplies the room's reply to a changed setting and records what was sent, while `leadTo` catches
 * navigation. Both are reset before each test, so a test sets its replies before it presses
 * anything.
 */
import { act, fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { RoomService } from '#/services/rooms/RoomService';
import { roomSteps } from '#/services/rooms/steps';
import type { RoomAck, RoomInfo } from '#/services/rooms/types';
import { openScreen } from '../../../../test/openScreen';
import { PasswdSettingScreen } from '../passwdSetting/PasswdSettingScreen';
import { RoomSettingScreen } from './RoomSettingScreen';

const answers = { '/mobile/app/loadscreenview': {} };
const leadTo = vi.fn();
const update = vi.fn<(fields: object) => RoomAck<RoomInfo>>();

beforeEach(() => {
  leadTo.mockReset();
  update.mockReset();
  vi.spyOn(NavigationService, 'navigateToPage').mockImplementation(leadTo);
  vi.spyOn(RoomService, 'updateSetting').mockImplementation((fields, callback) => callback(update(fields)));
});

const openSettings = (info: Partial<RoomInfo>) => {
  // This has to be in place before the screen opens, since the screen asks for the room while
  // loading.
  vi.spyOn(RoomService, 'roomInfo').mockImplementation((callback) => callback({ data: info as RoomInfo }));
  return openScreen(RoomSettingScreen, { answers, routeName: 'screens.plazzo.roomSetting' });
};

// `shown` is the text on the row and `edited` what the password page receives. The 32 characters
// are longer than a password may be, so the row shows dots and the page starts empty.
test.each([
  ['a digest, which the owner never sees', 'a'.repeat(32), '••••••', ''],
  ['a word', 'tea5', 'tea5', 'tea5'],
  ['nothing', null, 'Input password', ''],
])('the password may come as %s', async (_, password, shown, edited) => {
  const { getByText } = await openSettings({ needPassword: true, password } as RoomInfo);
  fireEvent.click(getByText(shown));
  expect(leadTo).toHaveBeenCalledWith(expect.anything(), 'screens.plazzo.passwdSetting', {
    password: edited,
  });
});

test('a new password goes without the blanks around it, which nobody sees', async () => {
  update.mockReturnValue({ error: 1, message: 'internalError' });
  const { getByLabelText, getByText, settle } = await openScreen(PasswdSettingScreen, {
    answers,
    navParams: { password: 'tea5' },
  });
  for (const value of ['tea5 ', ' tea 6 ']) {
    fireEvent.change(getByLabelText('Input password'), { target: { value } });
    fireEvent.click(getByText('Save'));
    await settle();
  }
  // The first value, trimmed, equals the password already held, so nothing is sent for it. The
  // second loses its outer blanks and keeps the inner one.
  expect(update.mock.calls).toEqual([[{ key: 'password', value: 'tea 6' }]]);
});

test('the switch shows what holds: it goes back when the room keeps its password', async () => {
  const { getByRole, getByText, settle, store } = await openSettings({
    needPassword: true,
    password: 'tea5',
  });
  const press = async () => {
    fireEvent.click(getByRole('switch'));
    await settle();
    return getByRole('switch').getAttribute('aria-checked');
  };
  // The press turns the switch off, and the refusal brings it back on.
  update.mockReturnValueOnce({ error: 1, message: 'notInRoom' });
  expect(await press()).toBe('true');
  getByText('Not in room');

  update.mockReturnValueOnce({ data: { needPassword: false } as RoomInfo });
  expect(await press()).toBe('false');
  expect(await press()).toBe('true');
  // Three presses make only two calls, as turning the switch on sends nothing yet.
  expect(update.mock.calls).toEqual([[{ key: 'password', value: '' }], [{ key: 'password', value: '' }]]);

  // An editor saves something while the switch runs ahead of the room.
  const data = { data: { needPassword: false, notice: 'Tea at five.' } };
  // The switch is on by now, though the room has no password. The saved notice brings new room
  // info, which sets the switch back to what the room holds.
  act(() => void store.dispatch({ type: roomSteps.setRoomNotice.SUCCESS, data }));
  getByText('Tea at five.');
  expect(getByRole('switch').getAttribute('aria-checked')).toBe('false');
});

test('the room is told as long as its settings are open', async () => {
  const heard: boolean[] = [];
  // Listening begins before the screen opens and ends after it has gone, because the events come
  // on mounting and unmounting.
  const stop = RoomService.events.on('onRoomSetting', (isOpen) => heard.push(isOpen));
  const { unmount } = await openSettings({});
  expect(heard).toEqual([true]);
  unmount();
  stop();
  expect(heard).toEqual([true, false]);
});
