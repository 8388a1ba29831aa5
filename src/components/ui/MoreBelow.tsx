import { StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { Gradient } from '#/platform/gradient';

type Props = {
  height?: number;
  /** It lies above what it stands in, which is at the lower end of what is cut off. */
  above?: boolean;
};

/** On a white page, the end of what is cut off fades: there is more. */
export const MoreBelow = ({ height = 32, above = false }: Props) => (
  <Gradient
    colors={[CLEAR, AppColors.cardBackground]}
    style={[styles.end, above && styles.above, { height }]}
  />
);

const CLEAR = 'rgba(255,255,255,0)';

const styles = StyleSheet.create({
  end: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
  above: { bottom: '100%' },
});
