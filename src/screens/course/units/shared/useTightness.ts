import { type RefObject, useEffect, useState } from 'react';
import { Dimensions, type View } from 'react-native';

import { MOTION } from '#/common/motion';
import { keyboardRoom } from '#/components/typing/keyboardRoom';
import { MIN_BODY } from '../base/BaseStandardUnit';

/** By then what folds for the keyboard has folded, and the field in which one types hasn't come up yet. */
const FOLDED = MOTION + 50;
/** So long a body has to rest. On a slow phone it still moves by then. */
const STILL = 50;

/**
 * Whether the open keyboard, with the sheet upon it, leaves too little of a body to read and answer, or covers some of
 * what is at its top. What stands above it can make room.
 */
export function useTightness(body: RefObject<View | null>, top?: RefObject<View | null>) {
  const [isTight, setTight] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const look = (delay: number, before?: number) => {
      clearTimeout(timer);
      timer = setTimeout(() => {
        body.current?.measureInWindow((_x, start) => {
          const room = Math.max(MIN_BODY, top?.current?.getBoundingClientRect().height ?? 0);
          if (keyboardRoom.end() - start >= room) return;
          if (start === before) setTight(true);
          else look(STILL, start);
        });
      }, delay);
    };
    const change = () => {
      if (keyboardRoom.isOpen()) return look(FOLDED);
      clearTimeout(timer);
      setTight(false);
    };
    const stop = keyboardRoom.onChange(change);
    // Some browsers make the window smaller, a moment after somebody has begun to type.
    const resizing = Dimensions.addEventListener('change', change);
    return () => {
      stop();
      resizing.remove();
      clearTimeout(timer);
    };
  }, [body, top]);
  return isTight;
}
