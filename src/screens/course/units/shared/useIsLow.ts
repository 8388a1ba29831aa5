import { useWindowDimensions } from 'react-native';

import { phoneColumn } from '#/platform/phoneColumn';

/** From this height on the parts of an exercise stand one below the other. */
const TALL = 520;
/** As wide as the smallest phone is high. */
const WIDE = 560;

/** Whether the window is low, as on a phone that lies. */
export const useIsLow = () => useWindowDimensions().height < TALL;

/** Whether it is low and has room for two columns. */
export function isLying() {
  const { width, height } = phoneColumn.size();
  return height < TALL && width >= WIDE;
}
