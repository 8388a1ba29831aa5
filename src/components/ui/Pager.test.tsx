import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { Pager } from './Pager';

test('a window that becomes wider turns no page, and tears none', () => {
  vi.useFakeTimers();
  const turned: number[] = [];
  render(
    <Pager page={1} onPage={(page) => turned.push(page)}>
      <p>New</p>
      <p>History</p>
    </Pager>,
  );
  const content = screen.getByText('New').parentElement?.parentElement?.parentElement;
  const scroller = content?.parentElement as HTMLElement;
  const layOut = (view: unknown, width: number) => {
    const asking = view as { __reactLayoutHandler?: (event: object) => void };
    act(() => asking.__reactLayoutHandler?.({ nativeEvent: { layout: { width, height: 500 } } }));
  };
  const widths = { window: 500, page: 500 };
  let place = 0;
  /** No further than to the end. */
  const move = (left: number) => {
    place = Math.max(0, Math.min(left, 2 * widths.page - widths.window));
  };
  const tell = () => {
    fireEvent.scroll(scroller);
    act(() => vi.advanceTimersByTime(200));
  };
  Object.defineProperties(scroller, {
    offsetWidth: { get: () => widths.window },
    scrollWidth: { get: () => 2 * widths.page },
    scrollLeft: { get: () => place, set: move },
  });
  layOut(scroller.parentElement, 500);
  expect(place).toBe(500);

  widths.window = 900;
  move(place);
  layOut(scroller.parentElement, 900);
  tell();
  // On Android the pages themselves follow only now.
  widths.page = 900;
  layOut(content, 1800);
  tell();
  expect([place, turned]).toEqual([900, []]);
  move(0);
  tell();
  expect(turned).toEqual([0]);
});
