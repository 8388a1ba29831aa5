import { useRef, useState } from 'react';

import type { ScrollViewProps } from './ScrollView';

/** Room below the last row. */
const MARGIN = 8;

/** Whether more lies below what is seen of a scroll view, which gets `watch`. */
export function useMoreBelow() {
  const [hasMore, setMore] = useState(false);
  const seen = useRef({ offset: 0, height: 0, all: 0 });
  const look = (change: Partial<typeof seen.current>) => {
    const { offset, height, all } = Object.assign(seen.current, change);
    setMore(all - offset - height > MARGIN);
  };
  const watch = {
    onLayout: ({ nativeEvent }) => look({ height: nativeEvent.layout.height }),
    onContentSizeChange: (_, all) => look({ all }),
    onScroll: ({ nativeEvent }) => look({ offset: nativeEvent.contentOffset.y }),
  } satisfies ScrollViewProps;
  return { hasMore, watch };
}
