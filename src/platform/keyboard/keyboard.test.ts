import { expect, test, vi } from 'vitest';

import { keyboard } from '#/platform/keyboard';
import { system } from '#/platform/system';

test.runIf(system.isBrowser)(
  'a keyboard that comes after the focus and lies over the page is told, too',
  () => {
    const viewport = Object.assign(new EventTarget(), { height: 844, scale: 1 });
    vi.stubGlobal('visualViewport', viewport);
    vi.spyOn(document.documentElement, 'clientHeight', 'get').mockReturnValue(844);
    const tops: number[] = [];
    const stop = keyboard.onShow(({ top }) => tops.push(top));
    const field = document.body.appendChild(document.createElement('input'));
    field.focus();
    // An enlarged window may end within a pixel.
    for (const height of [843.6, 508]) {
      viewport.height = height;
      viewport.dispatchEvent(new Event('resize'));
    }
    field.remove();
    viewport.dispatchEvent(new Event('resize'));
    expect(tops).toEqual([844, 508]);
    stop();
  },
);
