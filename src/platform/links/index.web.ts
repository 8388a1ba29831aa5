import { onHappening } from '#/platform/standIns';
import type { Links } from './types';

export const links = {
  /** The page's own address: a link to the app is opened in a browser by adding its query there. */
  initialUrl: async () => location.href,
  onUrl: (listener) => onHappening('link', listener),
  canOpen: async (url) => URL.canParse(url),
  open: async (url) => {
    window.open(url, '_blank', 'noopener');
  },
} satisfies Links;
