import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { AutoWidthInput } from '#/components/blanks/AutoWidthInput';
import { INKS, lookOf } from './Piece';
import { Sign } from './Sign';

type Props = ComponentProps<typeof AutoWidthInput> & { mark?: 'yes' | 'no' };

/** A text field of an exercise. `value` is what is to be drawn, so that the right answer can be shown in it, too. */
export const AnswerField = ({ mark, style, ...props }: Props) => (
  <View style={styles.place}>
    <AutoWidthInput {...props} style={[styles.field, style, mark && [lookOf(mark), INKS[mark]]]} />
    {mark && <Sign mark={mark} size={16} />}
  </View>
);

const styles = StyleSheet.create({
  place: { maxWidth: '100%' },
  field: {
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: AppColors.outline,
    backgroundColor: AppColors.cardBackground,
  },
});
