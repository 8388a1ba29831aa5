import { type ReactNode, useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { StoreManager } from '#/store/StoreManager';
import { ScreenIsShown } from './Layer';

const subscribe = (tell: () => void) => StoreManager.getStore().subscribe(tell);

/** All open screens and tabs, by the keys of their routes. The last one is seen. */
const openScreens = () => {
  const { appNav, mainNav } = StoreManager.getStore().getState();
  const tabs = [...mainNav.routes, ...mainNav.routes.slice(mainNav.index, mainNav.index + 1)];
  return appNav.routes
    .flatMap((route) => (route.routeName === NamespaceRegistry.navigators.main ? tabs : route))
    .map(({ key }) => key);
};

export const shownScreen = () => openScreens().at(-1);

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
  const isCovered = useSyncExternalStore(subscribe, () => isOpen && shownScreen() !== screen);
  const isLeft = useSyncExternalStore(
    subscribe,
    () => isOpen && !openScreens().some((key) => key === screen),
  );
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
