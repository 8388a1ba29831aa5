import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors, AppSizes } from '#/common/theme';
import { ChineseText } from '#/components/chinese/ChineseText';
import { WordSign } from '#/components/chinese/WordSign';
import { BottomPopInput } from '#/components/typing/BottomPopInput';
import type { Ending } from '#/components/typing/ending';
import { actionSheet } from '#/components/ui/ActionSheet';
import { CheckBox } from '#/components/ui/CheckBox';
import { Covered } from '#/components/ui/ReadonlyCover';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { colors } from '../colors';
import { INKS, lookOf } from '../shared/Piece';

/** What a cell asks for, by its `type`. */
export const CELL = { TICK: 0, TRUE_FALSE: 1, CHOICE: 2, TEXT: 3 } as const;

/** A tick, the place of a choice, or a text; null where nothing has been given yet. */
export type CellValue = boolean | number | string | null;
export type Cell = { type: number; answer: CellValue; choices?: string[] };

/** In every language. */
const TRUE_FALSE = ['False', 'True'];
const SIGNS = [
  { name: 'close', color: colors.wrong },
  { name: 'checkmark', color: colors.right },
] as const;

type Props = {
  cell: Cell;
  value: CellValue;
  mark?: 'yes' | 'no';
  /** For a screen reader: the headings of its row and its column. */
  label: string;
  onAnswer: (value: CellValue, ending: Ending) => void;
};

function Choices({ cell, value, label, onAnswer }: Props) {
  const isCovered = useContext(Covered);
  const isTrueFalse = cell.type === CELL.TRUE_FALSE;
  const choices = isTrueFalse ? TRUE_FALSE : (cell.choices ?? []);
  const chosen = typeof value === 'number' ? choices[value] : undefined;
  const sign = isTrueFalse && typeof value === 'number' && SIGNS[value];
  const open = () =>
    actionSheet.show({
      options: choices.map((text, i) => ({ text, onPress: () => onAnswer(i, 'sent') })),
      cancelText: 'Cancel',
      isChinese: !isTrueFalse,
    });
  return (
    <Touchable
      accessibilityLabel={[label, chosen].filter(Boolean).join(', ')}
      style={styles.filled}
      onPress={open}
    >
      {chosen === undefined && !isCovered && <Icon name="chevron-down" size={16} color={AppColors.outline} />}
      {sign && <Icon {...sign} size={22} />}
      {!isTrueFalse && chosen !== undefined && <ChineseText style={styles.text}>{chosen}</ChineseText>}
    </Touchable>
  );
}

function CellContent(props: Props) {
  const { cell, value, mark, label, onAnswer } = props;
  const isCovered = useContext(Covered);
  if (cell.type === CELL.TICK)
    return (
      <CheckBox
        accessibilityLabel={label}
        checked={value === true}
        style={styles.filled}
        onPress={() => onAnswer(!value, 'sent')}
      />
    );
  if (cell.type !== CELL.TEXT) return <Choices {...props} />;
  return (
    <BottomPopInput
      defaultValue={typeof value === 'string' ? value : ''}
      label={label}
      placeholder=""
      showPlaceHolder={false}
      showPencilIconInline={!mark && !isCovered}
      style={[UnitStyles.defFont, styles.written, mark && INKS[mark]]}
      expected={String(cell.answer)}
      closeCallback={(text, ending) => onAnswer(text || null, ending)}
    />
  );
}

/** A small question within a table. */
export const TableCell = (props: Props) => (
  <View style={[styles.cell, props.mark && lookOf(props.mark)]}>
    <CellContent {...props} />
    {props.mark && <WordSign kind={props.mark} style={styles.sign} />}
  </View>
);

const styles = StyleSheet.create({
  cell: { flex: 1, borderWidth: 1, borderColor: 'transparent' },
  filled: { flexGrow: 1, minHeight: AppSizes.touch, alignItems: 'center', justifyContent: 'center' },
  // Above each text there is room for the sign.
  text: { paddingVertical: 10, textAlign: 'center' },
  written: { flexGrow: 1, paddingVertical: 10, textAlign: 'center' },
  sign: { top: 1, right: 1 },
});
