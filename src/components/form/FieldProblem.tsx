import { StyleSheet } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Text } from '#/components/ui/Text';

/** What is wrong with a field, right below it. */
export const FieldProblem = ({ text }: { text: string }) => (
  <Text look="note" accessibilityRole="alert" style={styles.problem}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  problem: {
    marginTop: AppSizes.paddingXs,
    paddingHorizontal: AppSizes.paddingXs,
    color: AppColors.ground.danger,
  },
});
