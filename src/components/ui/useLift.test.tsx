import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { View } from 'react-native';
import { expect, test, vi } from 'vitest';

import { KeyboardAwareScrollView } from '#/components/typing/KeyboardAwareScrollView';
import { IsBelowFold, keyboardRoom } from '#/components/typing/keyboardRoom';
import { system } from '#/platform/system';
import { noteTouch } from './SecondTap';

function open() {
  vi.useFakeTimers();
  const page = createRef<KeyboardAwareScrollView>();
  render(
    <IsBelowFold value>
      <KeyboardAwareScrollView innerRef={page} testID="page">
        <View />
      </KeyboardAwareScrollView>
    </IsBelowFold>,
  );
  const view = screen.getByTestId('page');
  return { page, view };
}

// Phones have none.
test.runIf(system.isBrowser)('what was to come into view leaves a page to who turns the wheel', () => {
  const { page, view } = open();
  vi.spyOn(view, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 300, 500));
  const next = { getBoundingClientRect: () => new DOMRect(0, 700 - view.scrollTop, 300, 40) };
  const show = (meanwhile = () => {}) => {
    view.scrollTop = 0;
    page.current?.show(next);
    meanwhile();
    // It looks where that stands, then it scrolls.
    for (let i = 0; i < 2; i++) act(() => vi.advanceTimersByTime(500));
    return view.scrollTop;
  };
  expect(show()).toBeGreaterThan(200);
  expect(show(() => fireEvent.wheel(view))).toBe(0);
});

test.runIf(system.isBrowser)('what has just come into view takes no press for half a second', () => {
  const { page, view } = open();
  vi.spyOn(view, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 300, 500));
  const after = (time: number) => {
    act(() => vi.advanceTimersByTime(time));
    const parts = [...(view.firstElementChild?.children ?? [])];
    return parts.filter((part) => getComputedStyle(part).pointerEvents !== 'none').length;
  };
  const show = (top: number) => {
    view.scrollTop = 0;
    noteTouch();
    page.current?.show({ getBoundingClientRect: () => new DOMRect(0, top - view.scrollTop, 300, 40) });
    after(200);
    fireEvent.scroll(view);
    return [after(400), after(200)];
  };
  // A cover lies over the page's own child.
  expect([show(15), show(700)]).toEqual([
    [1, 1],
    [2, 1],
  ]);
});

test.runIf(system.isBrowser)('below a title that makes room for the sheet, a page waits for that', () => {
  const { page, view } = open();
  let top = 300;
  vi.spyOn(view, 'getBoundingClientRect').mockImplementation(() => new DOMRect(0, top, 300, 700 - top));
  act(() => {
    keyboardRoom.setSheet(60);
    keyboardRoom.keyboardShown({ top: 400, height: 300 });
  });
  page.current?.show({ getBoundingClientRect: () => new DOMRect(0, top + 100 - view.scrollTop, 300, 40) });
  act(() => vi.advanceTimersByTime(300));
  top = 100;
  act(() => vi.advanceTimersByTime(1000));
  expect(view.scrollTop).toBe(0);
  act(() => {
    keyboardRoom.setSheet(0);
    keyboardRoom.keyboardHidden();
  });
});
