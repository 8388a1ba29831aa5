import { StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { Gradient } from '#/platform/gradient';

/** On a white page, the end of what is cut off fades: there is more. */
export const MoreBelow = ({ height = 32 }: { height?: number }) => (
  <Gradient colors={[CLEAR, AppColors.cardBackground]} style={[styles.end, { height }]} />
);

const CLEAR = 'rgba(255,255,255,0)';

const styles = StyleSheet.create({
  end: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
});
