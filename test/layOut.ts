import { act } from '@testing-library/react';

/** Unit tests lay nothing out: a view that asks for its height is told what a browser would have found. */
export function layOut(view: Element | null, height: number) {
  const asking = view as unknown as { __reactLayoutHandler: (event: object) => void };
  act(() => asking.__reactLayoutHandler({ nativeEvent: { layout: { height } } }));
}
