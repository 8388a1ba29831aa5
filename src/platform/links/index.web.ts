import { onHappening } from '#/platform/standIns';
import type { Links } from './types';

export const links = {
  /** The page's own address: a link to the app is opened in a browser by adding its query there. */
  initialUrl: async () => location.href,
  onUrl: (listener) => {
    const stop = onHappening('link', listener);
    // Only what stands behind "#" can be typed without a start of the whole page. The query before it is old.
    const tell = () => listener(location.origin + location.pathname + location.hash);
    addEventListener('hashchange', tell);
    return () => {
      stop();
      removeEventListener('hashchange', tell);
    };
  },
  canOpen: async (url) => URL.canParse(url),
  open: async (url) => {
    window.open(url, '_blank', 'noopener');
  },
} satisfies Links;
