import { StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { Text } from './Text';

/** A short word on a coloured ground that tells how something stands. */
export const Badge = ({ text, color }: { text: string; color: string }) => (
  <Text look="caption" style={[styles.badge, { backgroundColor: color }]}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  badge: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
    overflow: 'hidden',
    color: AppColors.textWhite,
  },
});
