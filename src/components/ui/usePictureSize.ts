import { useEffect, useState } from 'react';
import { Image } from 'react-native';

export type Size = { width: number; height: number };

/** Of the pictures that have come. One that is shown again, or by another part of the page, has its size at once. */
const sizes = new Map<string, Size>();

/** How large the picture at an address is, in pixels. Unknown until it has come, and when it can't be had. */
export function usePictureSize(url: string | undefined): Size | undefined {
  const [, showNews] = useState<Size>();
  useEffect(() => {
    if (!url) return;
    const known = sizes.get(url);
    if (known) return showNews(known);
    Image.getSize(
      url,
      (width, height) => {
        if (width > 0 && height > 0) sizes.set(url, { width, height });
        showNews(sizes.get(url));
      },
      () => {},
    );
  }, [url]);
  return url ? sizes.get(url) : undefined;
}
