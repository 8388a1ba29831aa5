import { fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { type Answers, openScreen, Refusal } from '../../../../test/openScreen';
import { CreateRoomScreen } from './CreateRoomScreen';

const room = { roomId: 30, roomNo: 1300, ownerId: 'student' } as RoomInfo;
let answers: Answers;
const leadTo = vi.fn();

beforeEach(() => {
  answers = {
    '/mobile/app/loadscreenview': {},
    '/mobile/plazzo/sendsmscode': null,
    '/mobile/plazzo/createroom': room,
  };
  leadTo.mockReset();
  vi.spyOn(NavigationService, 'navigateToPage').mockImplementation(leadTo);
  vi.spyOn(RoomService, 'getMyRoom').mockResolvedValue(null);
});

const openForm = async () => {
  const view = await openScreen(CreateRoomScreen, { answers, routeName: 'screens.plazzo.createRoom' });
  const fill = (label: string, value: string) =>
    fireEvent.change(view.getByPlaceholderText(label), { target: { value } });
  const press = async (text: string) => {
    fireEvent.click(view.getByText(text));
    await view.settle();
  };
  return { ...view, fill, press };
};

test('nothing is sent without a number and a code; a refusal is told in plain words', async () => {
  const { fill, press, getByText, getByDisplayValue, queryByText, calls } = await openForm();
  const sent = () =>
    calls.filter(({ path }) => path.startsWith('/mobile/plazzo')).map(({ fields }) => fields);
  fill('Input phone number', '  ');
  for (const button of ['Get code', 'Apply now']) {
    await press(button);
    getByText('Please input phone number!');
  }
  // Arabic, Persian and Chinese keyboards have digits of their own.
  fill('Input phone number', ' ٥۵５ ');
  await press('Apply now');
  getByText('Please input verification code!');
  expect(sent()).toEqual([]);

  fill('Input verification code', ' ۱٢３ ');
  getByDisplayValue(/۱٢３/);
  answers['/mobile/plazzo/createroom'] = () => {
    throw new Refusal(1, 'Violation of UNIQUE KEY constraint 7.');
  };
  await press('Apply now');
  getByText('Phone already used!');
  expect(sent()).toEqual([{ countryCode: 'CHN', isoCode: '86', phone: '555', verifyCode: '123' }]);
  await press('Get code');
  getByText('60 s Retry');
  expect(queryByText('Phone already used!')).toBeNull();

  await press('Apply now');
  getByText('Phone already used!');
  fill('Input phone number', '556');
  expect(queryByText('Phone already used!')).toBeNull();
});

test('who comes back from the congratulation finds her room there, not the form', async () => {
  const reload = vi.fn();
  const stop = RoomService.events.on('reloadRooms', reload);
  const { fill, press, getByText, queryByText } = await openForm();
  fill('Input phone number', '555');
  fill('Input verification code', '123');
  await press('Apply now');
  stop();
  expect(leadTo).toHaveBeenCalledWith(expect.anything(), 'screens.plazzo.createRoomResult', { result: room });
  expect(reload).toHaveBeenCalledOnce();
  getByText('You already have room');
  expect(queryByText('Apply now')).toBeNull();
});

test('whether there is a room can be asked again', async () => {
  vi.mocked(RoomService.getMyRoom).mockRejectedValueOnce(new Error('cut off')).mockResolvedValueOnce(room);
  const { press, getByText } = await openForm();
  getByText('Loading error, please retry later!');
  await press('Retry');
  getByText('You already have room');
});
