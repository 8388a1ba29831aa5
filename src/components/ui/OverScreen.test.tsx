import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { BottomPopExplanationInstance } from '#/components/chinese/BottomPopExplanationInstance';
import { BottomPopInputInstance } from '#/components/typing/BottomPopInputInstance';
import { back, navigate, reset } from '#/navigation/router';
import { StoreManager } from '#/store/StoreManager';
import { actionSheet } from './ActionSheet';
import { BottomInputRoot } from './BottomInputRoot';
import { RootHost } from './RootHost';

const tea = { chars: ['茶'], syllables: ['cha2'] };

test.each([
  ['The dictionary', () => BottomPopExplanationInstance.handleWordExplanationSheet(tea)],
  ['The sheet for answers', () => BottomPopInputInstance.show({ value: 'tea' })],
  ['A list of things to do', () => actionSheet.show({ options: [{ text: 'Copy' }] })],
])('%s hides with the screen over which it was opened, and goes with it', (_, open) => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  const { dispatch } = StoreManager.getStore();
  const go = (way: Parameters<typeof dispatch>[0]) => {
    act(() => void dispatch(way));
    act(() => vi.advanceTimersByTime(1000));
    return screen.queryAllByRole('dialog').length;
  };
  render(
    <RootHost>
      <BottomInputRoot />
    </RootHost>,
  );
  act(open);
  expect(go(navigate('screens.me.about'))).toBe(0);
  // The one that covers it may want the same sheet.
  act(open);
  fireEvent.keyUp(window, { key: 'Escape' });
  expect(go(back())).toBe(0);
  act(open);
  expect(go(navigate('screens.me.about'))).toBe(0);
  expect(go(back())).toBe(1);
  expect(go(reset('screens.me.about'))).toBe(0);
  expect(go(reset('navigators.main'))).toBe(0);
  act(open);
  expect(go(navigate('screens.homework.newlist'))).toBe(0);
  expect(go(navigate('screens.homework.default'))).toBe(1);
  go(reset('screens.default'));
  expect(go(reset('navigators.main'))).toBe(0);
});
