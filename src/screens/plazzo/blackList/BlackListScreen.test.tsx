import { fireEvent } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { RoomService } from '#/services/rooms/RoomService';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { BlackListScreen } from './BlackListScreen';

test('nobody is passed over when people are taken off the list between two pages', async () => {
  let people = [...'ABCDEFGH'];
  let isCut = false;
  vi.spyOn(RoomService, 'removeBlacklist').mockImplementation(({ userid }, callback) => {
    people = people.filter((name) => name !== userid);
    callback({});
  });
  const { screen, settle, getAllByText, getByText, queryByText } = await openScreen(BlackListScreen, {
    routeName: 'screens.plazzo.blackList',
    answers: {
      '/mobile/app/loadscreenview': {},
      '/mobile/plazzo/getblacklist': ({ pageIndex }: { pageIndex: number }) => {
        if (isCut) throw new Refusal(1);
        const page = people.slice(3 * (pageIndex - 1), 3 * pageIndex);
        return { blackList: page.map((name) => ({ userId: name, name })), totalCount: people.length };
      },
    },
  });
  const shown = () => screen.props.localState.blacklist.map(({ name }: { name: string }) => name).join('');
  const next = async () => {
    screen.props.getBlacklistAsync({ pageIndex: screen.props.localState.blacklistPage + 1 });
    await settle();
    return shown();
  };
  const removeFirst = async () => {
    fireEvent.click(getAllByText('Remove')[0] as HTMLElement);
    await settle();
  };
  expect(shown()).toBe('ABC');
  await next();
  await removeFirst();
  await removeFirst();
  isCut = true;
  expect(await next()).toBe('CDEF');
  isCut = false;
  expect(await next()).toBe('CDEFGH');
  getByText('Black List (6)');
  expect(screen.props.localState.blacklistDone).toBe(true);

  while (people.length > 0) await removeFirst();
  getByText('Blacklist is empty');
  expect(queryByText('Clear')).toBeNull();
});
