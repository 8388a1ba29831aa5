import { useEffect, useState } from 'react';
import { Image } from 'react-native';

export type Size = { width: number; height: number };

/** A late one couldn't be had at first. An `Image` that was there already doesn't try again: it has to be made anew. */
type PictureSize = Size & { isLate: boolean };

/** Of the pictures that have come. One that is shown again, or by another part of the page, has its size at once. */
const sizes = new Map<string, PictureSize>();
const late = new Set<string>();

/** How soon a picture that couldn't be had is asked for again. Each pause is twice the last, up to the longest. */
const PAUSE = { first: 2000, longest: 60_000 };

/** How large the picture at an address is, in pixels. Unknown until it has come. */
export function usePictureSize(url: string | undefined): PictureSize | undefined {
  const [, showNews] = useState<Size>();
  useEffect(() => {
    if (!url) return;
    let again: ReturnType<typeof setTimeout>;
    let hasLeft = false;
    const ask = (pause: number) => {
      const known = sizes.get(url);
      if (known) return showNews(known);
      Image.getSize(
        url,
        (width, height) => {
          if (width > 0 && height > 0) sizes.set(url, { width, height, isLate: late.has(url) });
          showNews(sizes.get(url));
        },
        () => {
          late.add(url);
          if (!hasLeft) again = setTimeout(ask, pause, Math.min(2 * pause, PAUSE.longest));
        },
      );
    };
    ask(PAUSE.first);
    return () => {
      hasLeft = true;
      clearTimeout(again);
    };
  }, [url]);
  return url ? sizes.get(url) : undefined;
}
