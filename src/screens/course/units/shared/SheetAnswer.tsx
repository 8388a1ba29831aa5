import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors, AppSizes } from '#/common/theme';
import { BottomPopInput } from '#/components/typing/BottomPopInput';
import { INKS, lookOf } from './Piece';
import { Sign } from './Sign';

type Props = Omit<ComponentProps<typeof BottomPopInput>, 'defaultValue' | 'style'> & {
  answer: string;
  mark?: 'yes' | 'no';
};

/** An answer of one's own, as long as it needs to be. Pressed, it is written in the sheet from below. */
export const SheetAnswer = ({ answer, mark, ...props }: Props) => (
  <View style={[styles.answer, mark && lookOf(mark)]}>
    <BottomPopInput
      // In more than one row the return key begins a new line.
      initialRowCount={2}
      {...props}
      defaultValue={answer}
      showPencilIconInline={!mark && !props.disabled}
      showPlaceHolder={!props.disabled}
      style={[UnitStyles.defFont, styles.text, mark && INKS[mark]]}
    />
    {mark && <Sign mark={mark} size={16} />}
  </View>
);

const styles = StyleSheet.create({
  answer: {
    marginTop: AppSizes.paddingSml,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: AppColors.outline,
    backgroundColor: AppColors.cardBackground,
  },
  text: { minHeight: AppSizes.touch, padding: 10 },
});
