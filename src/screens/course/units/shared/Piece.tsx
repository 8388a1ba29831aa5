import type { ReactNode } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors } from '#/common/theme';
import { Covered } from '#/components/ui/ReadonlyCover';
import { Touchable, type TouchableProps } from '#/components/ui/Touchable';
import type { Mark } from '../base/BaseUnit';
import { colors } from '../colors';
import { Sign } from './Sign';

/** The colour of what is written on a piece. */
export type Ink = Pick<TextStyle, 'color'>;

export type PieceProps = Omit<TouchableProps, 'children'> & {
  mark?: Mark;
  /** Whether a right or wrong one also has its tick or cross. */
  hasSign?: boolean;
  /** What it shows, in the ink that tells right from wrong. */
  children?: ((ink: Ink) => ReactNode) | null;
};

const INKS: Record<Mark, Ink> = {
  picked: UnitStyles.itemDefColor,
  yes: { color: colors.right },
  no: { color: colors.wrong },
};

/** Something that is pressed to answer. It is pressed as a whole: words on it open no dictionary. */
export const Piece = ({ mark, hasSign = true, style, children, ...props }: PieceProps) => (
  <Touchable {...props} style={[styles.piece, style, mark && frames[mark]]}>
    <Covered value={true}>{children?.(INKS[mark ?? 'picked'])}</Covered>
    {hasSign && mark && mark !== 'picked' && <Sign mark={mark} />}
  </Touchable>
);

const styles = StyleSheet.create({
  piece: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
});

/** Frames grow inwards, so a mark moves nothing. */
const frame = (width: number, color: string, backgroundColor: string) => ({
  borderColor: color,
  boxShadow: `inset 0 0 0 ${width - 1}px ${color}`,
  backgroundColor,
});
const frames = StyleSheet.create({
  picked: frame(3, colors.picked, colors.pickedGround),
  yes: frame(2, colors.right, colors.rightGround),
  no: frame(2, colors.wrong, AppColors.cardBackground),
});
