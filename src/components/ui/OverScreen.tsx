import { type ReactNode, useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react';

import { StoreManager } from '#/store/StoreManager';
import { ScreenIsShown } from './Layer';

const subscribe = (tell: () => void) => StoreManager.getStore().subscribe(tell);
const getStack = () => StoreManager.getStore().getState().appNav;

/** The screen that is seen, by the key of its route. */
export const shownScreen = () => {
  const { routes, index } = getStack();
  return routes[index]?.key;
};

type Props = {
  /** What was seen when the sheet was opened. */
  screen?: string;
  isOpen: boolean;
  /** Another screen covers it. Gives what is to be done when it is seen again. */
  onCover?: () => () => void;
  /** Its screen has gone. */
  onLeave: () => void;
  children: ReactNode;
};

/** For a sheet that belongs to the app: it hides with the screen over which it was opened, as that one's own layers do. */
export function OverScreen({ screen, isOpen, onCover, onLeave, children }: Props) {
  const { routes, index } = useSyncExternalStore(subscribe, getStack);
  const isCovered = isOpen && routes[index]?.key !== screen;
  const isLeft = isOpen && !routes.some(({ key }) => key === screen);
  /** One that is closing goes on doing so, whatever comes: what was chosen in it may have opened a screen. */
  const isShown = useRef(true);
  if (isOpen) isShown.current = !isCovered;

  const cover = useEffectEvent(() => onCover?.());
  const leave = useEffectEvent(onLeave);
  useEffect(() => (isCovered ? cover() : undefined), [isCovered]);
  useEffect(() => {
    if (isLeft) leave();
  }, [isLeft]);
  return <ScreenIsShown value={isShown.current}>{children}</ScreenIsShown>;
}
