import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef, type ReactNode } from 'react';
import { Animated, Image } from 'react-native';
import { expect, test, vi } from 'vitest';

import { orientation } from '#/platform/orientation';
import { phoneColumn } from '#/platform/phoneColumn';
import { system } from '#/platform/system';
import { WebView } from '#/platform/webView';
import { layOut } from '../../../test/layOut';
import { keepTouches } from '../../../test/phone/packages/webView';
import { frame, say } from '../../../test/strokePage';
import { AutoHeightWebView } from './AutoHeightWebView';
import { AutoHeightPageScript, autoWidthHtmlFN } from './articlePage';
import { CollapsiblePanel, type CollapsiblePanelHandle } from './CollapsiblePanel';
import { fitInto, IN_FULL, pinch } from './pinching';
import { RootHost } from './RootHost';
import { ZoomableImage } from './ZoomableImage';

test('a page fades in once and is as high as it says, up to a limit', () => {
  const fade = vi.spyOn(Animated, 'timing');
  const { container } = render(
    <AutoHeightWebView source={{ html: autoWidthHtmlFN('<p>你好</p>') }} maxHeight={300} />,
  );
  const frame = container.querySelector('iframe') as HTMLIFrameElement;
  const tell = (message: unknown, source: MessageEventSource | null = frame.contentWindow) =>
    act(() => void dispatchEvent(new MessageEvent('message', { source, data: { message } })));
  const getHeight = () => frame.parentElement?.closest<HTMLElement>('[style*=height]')?.style.height;
  const heights = [
    ['120.7', '120px'],
    ['', '120px'],
    ['high', '120px'],
    ['800', '300px'],
    ['0', '0px'],
  ].map(([message, height]) => {
    tell(message);
    return [getHeight(), height];
  });
  for (const [shown, wanted] of heights) expect(shown).toBe(wanted);
  tell('200', window); // some other page
  expect(getHeight()).toBe('0px');
  expect(fade).toHaveBeenCalledOnce();
});

test.skipIf(system.isBrowser || system.os === 'ios')(
  'a finger scrolls the exercise also where it begins on an article, but not on one that scrolls or was enlarged, nor on a board',
  () => {
    const { rerender } = render(<AutoHeightWebView source={{ html: '<p>你好</p>' }} maxHeight={300} />);
    say('120');
    expect(keepTouches()).toBe(false);
    say('800');
    expect(keepTouches()).toBe(true);
    say('120');
    const fingers = [{ identifier: 0 }, { identifier: 1 }];
    fireEvent.touchStart(frame(), { touches: fingers.slice(1), changedTouches: fingers });
    expect(keepTouches()).toBe(false);
    fireEvent.touchStart(frame(), { touches: fingers, changedTouches: fingers });
    expect(keepTouches()).toBe(true);
    rerender(<WebView source={{ html: '<canvas></canvas>' }} scrollEnabled={false} />);
    expect(keepTouches()).toBe(true);
  },
);

test('a page tells its height at 0, 1, 3, 6, 10 and 15 seconds, and anew when it has changed or a picture has come', () => {
  vi.useFakeTimers();
  const told: string[] = [];
  vi.stubGlobal('ReactNativeWebView', { postMessage: (text: string) => told.push(text) });
  let height = 100;
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockImplementation(() => height);
  document.body.innerHTML = '<p>你好<img></p>';
  const listeners = [window, document].map((target) => ({
    target,
    heard: vi.spyOn(target, 'addEventListener').mock.calls,
  }));
  // biome-ignore lint/security/noGlobalEval: as a web view does it
  globalThis.eval(AutoHeightPageScript(true, 'width="device-width"'));
  expect(document.querySelector('#zel-auto-wrapper > p')?.textContent).toBe('你好');
  expect(document.querySelector('meta[name=viewport]')?.getAttribute('content')).toBe('width="device-width"');
  const times = [1, 2, 3, 4, 5].map((seconds) => {
    vi.advanceTimersByTime(seconds * 1000);
    return told.length;
  });
  expect(times).toEqual([2, 3, 4, 5, 6]);
  vi.advanceTimersByTime(60_000);
  expect(told).toEqual(Array(6).fill('100'));
  height = 250;
  dispatchEvent(new Event('resize'));
  dispatchEvent(new Event('resize'));
  vi.advanceTimersByTime(66);
  expect(told.slice(6)).toEqual(['250']);
  vi.advanceTimersByTime(60_000);
  height = 400;
  document.querySelector('img')?.dispatchEvent(new Event('load'));
  expect(told.at(-1)).toBe('400');
  document.body.replaceChildren();
  // Window and document outlive the page, and other tests change them and load pictures in them.
  for (const { target, heard } of listeners)
    for (const [event, listener, options] of heard) target.removeEventListener(event, listener, options);
});

test('a picture is seen in full, grows around the fingers and never leaves an edge empty', () => {
  const upright = { width: 400, height: 800 };
  const fitted = fitInto(upright, { width: 1000, height: 500 });
  expect(fitted).toEqual({ width: 400, height: 200 });
  expect(fitInto({ width: 800, height: 400 }, { width: 1000, height: 500 })).toEqual({
    width: 800,
    height: 400,
  });

  const grown = pinch(IN_FULL, { x: 100, y: 0, spread: 50 }, { x: 100, y: 0, spread: 100 }, fitted, upright);
  expect(grown).toEqual({ scale: 2, x: -100, y: 0 });
  const moved = pinch(grown, { x: 0, y: 0 }, { x: 900, y: 50 }, fitted, upright);
  expect(moved).toEqual({ scale: 2, x: 200, y: 0 });
  const { scale } = pinch(grown, { x: 0, y: 0, spread: 100 }, { x: 0, y: 0, spread: 10 }, fitted, upright);
  expect(scale).toBe(1);
});

test.each([
  ['whole', { width: 750, height: 5000 }, 750],
  ['only as large as it is seen where it could take all memory', { width: 7500, height: 50_000 }, 120],
])('an opened picture is read %s', (_, size, width) => {
  vi.spyOn(phoneColumn, 'size').mockReturnValue({ width: 400, height: 800 });
  vi.spyOn(Image, 'getSize').mockImplementation((_url, done) => void done(size.width, size.height));
  render(
    <RootHost>
      <ZoomableImage source={{ uri: `https://school.test/${width}.png` }} />
    </RootHost>,
  );
  fireEvent.click(screen.getByRole('button', { name: 'Enlarge the picture' }));
  const box = screen.getByRole('dialog').querySelector('img')?.parentElement?.style;
  const scales = [...(box?.transform ?? '').matchAll(/scale\(([^)]+)/g)].map(([, scale]) => Number(scale));
  expect(box?.width).toBe(`${width}px`);
  expect(scales.reduce((all, scale) => all * scale, width)).toBeCloseTo(120);
});

test('a picture that can’t be had is asked for ever more seldom while it is shown, and drawn anew once it comes', () => {
  vi.useFakeTimers();
  const getSize = vi.spyOn(Image, 'getSize');
  getSize.mockImplementation((_url, _done, fail) => fail?.(new Error('No network')));
  const show = (name: string) =>
    render(
      <RootHost>
        <ZoomableImage source={{ uri: `https://school.test/${name}` }} />
      </RootHost>,
    );
  const triesAfter = (seconds: number) => {
    act(() => vi.advanceTimersByTime(1000 * seconds));
    return getSize.mock.calls.length;
  };
  const { container, unmount } = show('late.png');
  const failed = container.querySelector('img');
  expect([0, 2, 2, 2, 4, 4].map(triesAfter)).toEqual([1, 2, 2, 3, 3, 4]);
  getSize.mockImplementation((_url, done) => void done(400, 200));
  // Whoever enlarges it has it at once.
  fireEvent.click(screen.getByRole('button', { name: 'Enlarge the picture' }));
  expect([16, 60].map(triesAfter)).toEqual([5, 5]);
  expect(container.querySelector('img')).not.toBe(failed);
  unmount();

  getSize.mockImplementation((_url, _done, fail) => fail?.(new Error('Not found')));
  show('lost.png').unmount();
  expect(triesAfter(60)).toBe(6);
});

test.each([
  ['the back key', () => fireEvent.keyUp(window, { key: 'Escape' })],
  ['its button', () => fireEvent.click(screen.getByRole('button', { name: 'Back' }))],
  ['leaving the screen', (unmount: () => void) => unmount()],
])('the phone may be turned while a picture is open, until %s', async (_, leave) => {
  vi.useFakeTimers();
  vi.spyOn(Image, 'getSize').mockImplementation(() => {});
  const locks = [vi.spyOn(orientation, 'unlock'), vi.spyOn(orientation, 'portrait')];
  const { unmount } = render(
    <RootHost>
      <ZoomableImage source={{ uri: 'https://school.test/map.png' }} />
    </RootHost>,
  );
  fireEvent.click(screen.getByRole('button', { name: 'Enlarge the picture' }));
  expect(locks.map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  leave(unmount);
  await act(() => vi.advanceTimersByTimeAsync(300));
  expect(locks.map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test.each([
  { name: 'fits', height: 100, toggle: null, canExpand: false, staysOpen: true },
  { name: 'is too high', height: 500, toggle: 'Expand', canExpand: true, staysOpen: false },
  {
    name: 'is too high, but stays open',
    height: 500,
    expanded: true,
    toggle: 'Collapse',
    canExpand: true,
    staysOpen: false,
  },
  { name: 'may not fold', height: 500, maxHeight: 0, toggle: null, canExpand: false, staysOpen: true },
])('a panel whose content $name', ({ height, maxHeight = 200, expanded, toggle, canExpand, staysOpen }) => {
  const panel = createRef<CollapsiblePanelHandle>();
  render(
    <CollapsiblePanel ref={panel} maxHeight={maxHeight} expanded={expanded}>
      <p>你好</p>
    </CollapsiblePanel>,
  );
  layOut(screen.getByText('你好').parentElement, height);
  const shown = screen.queryByRole('button');
  expect([shown?.textContent?.replace(/\p{Co}/u, '') ?? null, panel.current?.canExpand]).toEqual([
    toggle,
    canExpand,
  ]);
  act(() => panel.current?.toggleExpand(false));
  expect(panel.current?.expanded).toBe(staysOpen);
  if (!shown) return;
  fireEvent.click(shown);
  expect(panel.current?.expanded).toBe(true);
  layOut(screen.getByText('你好').parentElement, height + 1); // a picture has come
  expect(panel.current?.expanded).toBe(Boolean(expanded));
});

test.each([
  ['is folded then', 500, false],
  ['stays open when it fits', 100, true],
])('what comes after its panel was folded %s', (_, height, isOpen) => {
  const panel = createRef<CollapsiblePanelHandle>();
  const draw = (picture: ReactNode) => (
    <CollapsiblePanel ref={panel} maxHeight={200} expanded>
      {picture}
    </CollapsiblePanel>
  );
  const { rerender } = render(draw(null));
  act(() => panel.current?.toggleExpand(false));
  rerender(draw(<p>你好</p>));
  layOut(screen.getByText('你好').parentElement, height);
  expect(panel.current?.expanded).toBe(isOpen);
});
