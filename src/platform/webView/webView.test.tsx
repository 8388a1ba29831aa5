import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { links } from '#/platform/links';
import { system } from '#/platform/system';
import { WebView } from '#/platform/webView';
import { leaveApp, returnToApp } from '../../../test/appLife';
import { loadFrame, takePagesAway } from '../../../test/phone/packages/webView';

const frame = () => screen.queryByTitle<HTMLIFrameElement>(/^\s*$/);

test("a page's script doesn't wait for its pictures", async () => {
  render(<WebView source={{ html: '<p>你好</p>' }} script="document.title = document.readyState" />);
  const page = frame()?.contentDocument;
  page?.open();
  page?.write(frame()?.srcdoc ?? '');
  page?.close();
  await expect.poll(() => page?.title).toBe('interactive');
});

test.skipIf(system.isBrowser)(
  'a page that the system has taken away is opened anew once the app is in front',
  () => {
    render(<WebView source={{ html: '<p>你好</p>' }} />);
    const first = frame();
    leaveApp();
    takePagesAway();
    expect(frame()).toBeNull();
    returnToApp();
    const second = frame();
    expect(second?.srcdoc).toContain('你好');
    expect(second).not.toBe(first);
    takePagesAway();
    expect(frame()).toBeTruthy();
  },
);

test.skipIf(system.isBrowser)(
  'a pressed link opens outside where the page has no address to come back to',
  () => {
    const open = vi.spyOn(links, 'open').mockResolvedValue();
    vi.spyOn(window, 'open').mockReturnValue(null);
    const press = (link: string) =>
      act(() => {
        dispatchEvent(new MessageEvent('message', { source: frame()?.contentWindow, data: { link } }));
      });
    const { rerender } = render(<WebView source={{ html: '<p>你好</p>' }} />);
    press('https://example.org/');
    press('mailto:teacher@example.org');
    press('about:blank#below');
    rerender(<WebView source={{ html: '<p>你好</p>' }} refuses={() => true} />);
    press('https://refused.test/');
    rerender(<WebView source={{ uri: 'https://terms.test/' }} />);
    press('https://terms.test/more');
    expect(open.mock.calls.flat()).toEqual(['https://example.org/', 'mailto:teacher@example.org']);
  },
);

test.skipIf(system.isBrowser)('a frame within a page, such as a film, loads there', () => {
  const open = vi.spyOn(links, 'open').mockResolvedValue();
  const refused = 'https://refused.test/';
  render(<WebView source={{ html: '<iframe></iframe>' }} refuses={(url) => url === refused} />);
  expect(loadFrame('https://film.test/')).toBe(true);
  expect(loadFrame(refused)).toBe(system.os === 'android');
  expect(open).not.toHaveBeenCalled();
});
