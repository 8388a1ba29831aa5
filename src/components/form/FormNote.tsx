import { StyleSheet } from 'react-native';

import { AppSizes } from '#/common/theme';
import { Text } from '#/components/ui/Text';

/** A quiet line below the fields. */
export const FormNote = ({ text }: { text: string }) => (
  <Text look="note" style={styles.note}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  note: { marginTop: AppSizes.paddingSml, paddingHorizontal: AppSizes.paddingXs },
});
