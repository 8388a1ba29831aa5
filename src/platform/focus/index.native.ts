import { AccessibilityInfo } from 'react-native';

import type { Focus } from './types';

export const focus = {
  /** The system does so by itself for what is hidden from screen readers. */
  setCovered: (_view, _isCovered) => {},
  enter: (view) => {
    if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
    return () => {};
  },
  untouched: {},
  offered: {},
  enterOffered: (_event) => {},
  startAtEnd: (_event) => {},
  onceLeft: (_event, leave) => leave(),
} satisfies Focus;
