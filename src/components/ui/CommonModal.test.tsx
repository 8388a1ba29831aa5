import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import '#/translations';
import { showAlert } from '#/platform/alert';
import { CommonModal } from './CommonModal';
import { ScreenIsShown } from './Layer';
import { RootHost } from './RootHost';
import { Text } from './Text';

function mount() {
  const held: { dialog: CommonModal | null } = { dialog: null };
  const childRef = (dialog: CommonModal | null) => {
    held.dialog = dialog;
  };
  const tree = (title: string, isShown = true) => (
    <RootHost>
      <ScreenIsShown value={isShown}>
        <Text>{title}</Text>
        <CommonModal childRef={childRef} />
      </ScreenIsShown>
    </RootHost>
  );
  const { rerender } = render(tree('screen'));
  return {
    held,
    redraw: () => rerender(tree('drawn again')),
    cover: (isCovered: boolean) => rerender(tree('screen', !isCovered)),
    show: async (options: Parameters<CommonModal['show']>[0]) => {
      act(() => held.dialog?.show(options));
      await screen.findByRole('dialog');
    },
  };
}

const gone = () => waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
/** The screen beside the dialog's box takes a press, but no keyboard's focus. */
const tapOutside = () => {
  const [backdrop] = screen.getByRole('dialog').querySelectorAll('[tabindex="-1"]');
  if (backdrop) fireEvent.click(backdrop);
};

test('what one show leaves out stays as the show before it set it', async () => {
  const { held, show } = mount();
  const onConfirmButtonPress = vi.fn();
  await show({ body: 'first', showConfirmButton: true, onConfirmButtonPress });
  act(() => held.dialog?.hide());
  await gone();

  await show({ body: 'second' });
  fireEvent.click(screen.getByRole('button', { name: 'Ok' }));
  expect(onConfirmButtonPress).toHaveBeenCalledOnce();
  expect(screen.getByText('second')).toBeTruthy();

  await show({ onConfirmButtonPress: null });
  fireEvent.click(screen.getByRole('button', { name: 'Ok' }));
  await gone();
  expect(onConfirmButtonPress).toHaveBeenCalledOnce();
});

test('a tap beside it closes it for good, whatever its screen draws', async () => {
  const { show, redraw } = mount();
  const tapOutsideCloseCallBack = vi.fn();
  await show({ body: 'text', tapOutsideCloseCallBack });
  fireEvent.click(screen.getByText('text'));
  expect(tapOutsideCloseCallBack).not.toHaveBeenCalled();

  tapOutside();
  expect(tapOutsideCloseCallBack).toHaveBeenCalledOnce();
  await gone();
  redraw();
  expect(screen.queryByText('text')).toBeNull();

  await show({});
  expect(screen.getByText('text')).toBeTruthy();
});

test('a dialog goes with its screen when another one covers that, and comes back with it', async () => {
  const { show, cover } = mount();
  await show({ body: 'text' });
  cover(true);
  await gone();
  cover(false);
  await screen.findByText('text');
});

test('the back key closes the uppermost layer first', async () => {
  const { show } = mount();
  await show({ body: 'below' });
  act(() => showAlert('above'));
  await screen.findByText('above');

  fireEvent.keyUp(document.body, { key: 'Escape' });
  await waitFor(() => expect(screen.queryByText('above')).toBeNull());
  expect(screen.getByText('below')).toBeTruthy();

  fireEvent.keyUp(document.body, { key: 'Escape' });
  await waitFor(() => expect(screen.queryByText('below')).toBeNull());
});

test('a dialog has a name and the focus, and gives the focus back', async () => {
  const { show } = mount();
  await show({ body: 'Your homework was handed in.' });
  const below = screen.getByRole('dialog', { name: 'Your homework was handed in.' });
  expect(document.activeElement).toBe(below);

  act(() => showAlert('', 'Need a camera'));
  const above = await screen.findByRole('dialog', { name: 'Need a camera' });
  expect(document.activeElement).toBe(above);

  fireEvent.keyUp(document.body, { key: 'Escape' });
  await waitFor(() => expect(document.activeElement).toBe(below));
});
