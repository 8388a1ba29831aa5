import type { ReactElement } from 'react';

export type StackViewProps = {
  /** One element per open screen, the top one last; each has a key of its own. One with `onBack` isn't left by a swipe. */
  children: ReactElement<{ onBack?: () => void }>[];
  /** The screen that will take the place of all others. Its work begins only then. */
  next?: ReactElement;
  /** The phone's own gesture has left the screen with this key. */
  onSwipeBack: (key: string) => void;
};
