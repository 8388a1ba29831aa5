import { Dimensions, useWindowDimensions } from 'react-native';

import { phoneColumn } from '#/platform/phoneColumn';

/** From this height on the parts of an exercise stand one below the other. */
const TALL = 520;
/** As wide as the smallest phone is high. */
const WIDE = 560;

/** Whether the window is low, as on a phone that lies. */
export const useIsLow = () => useWindowDimensions().height < TALL;

/** The window without a keyboard, which takes of its height alone. */
let whole = Dimensions.get('window');
Dimensions.addEventListener('change', ({ window }) => {
  if (window.width !== whole.width || window.height > whole.height) whole = window;
});

/** Whether it has room for two columns, and more of it beside an article than below. */
export function isLying() {
  const { width, height } = phoneColumn.size();
  return width >= WIDE && (height < TALL || width >= 1.25 * whole.height);
}
