import { type RefObject, useEffect, useState } from 'react';
import type { View } from 'react-native';

import { MOTION } from '#/common/motion';
import { keyboardRoom } from '#/components/typing/keyboardRoom';
import { keyboard } from '#/platform/keyboard';
import { MIN_BODY } from '../base/BaseStandardUnit';

/** By then what folds for the keyboard has folded, and the field in which one types hasn't come up yet. */
const FOLDED = MOTION + 50;

/** Whether the open keyboard leaves too little of a body to read and answer. What stands above it can make room. */
export function useTightness(body: RefObject<View | null>) {
  const [isTight, setTight] = useState(false);
  useEffect(() => {
    let folding: ReturnType<typeof setTimeout>;
    const measure = (end: number) =>
      body.current?.measureInWindow((_x, start) => setTight((is) => is || end - start < MIN_BODY));
    const stops = [
      keyboard.onShow(({ top }) => {
        clearTimeout(folding);
        folding = setTimeout(() => measure(top - keyboardRoom.bar.get()), FOLDED);
      }),
      keyboard.onHide(() => {
        clearTimeout(folding);
        setTight(false);
      }),
      () => clearTimeout(folding),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [body]);
  return isTight;
}
