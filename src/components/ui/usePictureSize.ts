import { useEffect, useState } from 'react';
import { Image } from 'react-native';

type Size = { width: number; height: number };

/** How large the picture at an address is, in pixels. Unknown until it has come, and when it can't be had. */
export function usePictureSize(url: string | undefined): Size | undefined {
  const [known, setKnown] = useState<Size & { url: string }>();
  useEffect(() => {
    if (!url) return;
    Image.getSize(
      url,
      (width, height) => width > 0 && height > 0 && setKnown({ url, width, height }),
      () => {},
    );
  }, [url]);
  // A size that comes late belongs to the picture before.
  return known?.url === url ? known : undefined;
}
