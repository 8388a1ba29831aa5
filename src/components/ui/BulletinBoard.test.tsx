import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';

import { Logger } from '#/common/Logger';
import { AppSizes } from '#/common/theme';
import { BulletinBoard, type BulletinBoardProps, sheetHeight } from './BulletinBoard';
import { RootHost } from './RootHost';

const optionList = ['a', 'b', 'c', 'd', 'e'].map((text) => ({ text }));
const byDefault = 0.4 * AppSizes.screen.height;

test.each<[string, BulletinBoardProps, number]>([
  ['three rows and the button', { optionList, maxItemPerRow: 2 }, 360],
  ['without a button', { optionList, maxItemPerRow: 2, bottomButton: '' }, 315],
  ['a drawn bottom', { optionList, maxItemPerRow: 2, bottomButton: () => null }, 315],
  ['a title', { optionList, title: 'Share', topHeight: 30 }, 285],
  ['a fixed height', { optionList, boardHeight: 200 }, 200],
  ['content', { optionList, children: 'content' }, byDefault],
  ['neither options nor height', {}, byDefault],
  ['no option and no button', { optionList: [], bottomButton: '' }, byDefault],
])('the height of a sheet with %s', (_, props, height) => {
  expect(sheetHeight({ ...BulletinBoard.defaultProps, ...props })).toBe(height);
});

test('an option runs once and closes the board, even if it throws', async () => {
  const failure = new Error('failed');
  const action = vi.fn(() => {
    throw failure;
  });
  const log = vi.spyOn(Logger, 'log').mockReturnValue();
  const board = createRef<BulletinBoard>();
  render(<BulletinBoard ref={board} optionList={[{ text: 'Copy', action }]} />, { wrapper: RootHost });
  board.current?.show();
  const option = await screen.findByText('Copy');
  fireEvent.click(option);
  fireEvent.click(option);
  await waitFor(() => expect(action).toHaveBeenCalledOnce());
  await waitFor(() => expect(screen.queryByText('Copy')).toBeNull());
  expect(log).toHaveBeenCalledWith(failure);
});
