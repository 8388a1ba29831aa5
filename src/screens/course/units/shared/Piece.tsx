import { type ReactNode, useRef } from 'react';
import { Animated, StyleSheet, type TextStyle, type View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors } from '#/common/theme';
import { Covered } from '#/components/ui/ReadonlyCover';
import { Touchable, type TouchableProps } from '#/components/ui/Touchable';
import type { Mark } from '../base/BaseUnit';
import { colors } from '../colors';
import { useClearOfWayOn } from './ExerciseFrame';
import { useFadeIn } from './movements';
import { nameOf, Sign, type SignPlace } from './Sign';

/** The colour of what is written on a piece. */
export type Ink = Pick<TextStyle, 'color'>;

export type PieceProps = Omit<TouchableProps, 'children'> & {
  mark?: Mark;
  /** Where a right or wrong one has its tick or cross. */
  sign?: SignPlace | 'none';
  /** It is the whole answer, and stays in view once it has been chosen. */
  isAnswer?: boolean;
  /** A mark changes the frame alone: what is shown needs its ground. */
  keepsGround?: boolean;
  /** What it shows, in the ink that tells right from wrong. */
  children?: ((ink: Ink) => ReactNode) | null;
};

export const INKS: Record<Mark, Ink> = {
  picked: UnitStyles.itemDefColor,
  yes: { color: colors.right },
  no: { color: colors.wrong },
};

/** Something that is pressed to answer. It is pressed as a whole: words on it open no dictionary. */
export function Piece({
  mark,
  sign = 'corner',
  isAnswer = false,
  keepsGround = false,
  style,
  onPress,
  children,
  ...props
}: PieceProps) {
  const view = useRef<View>(null);
  const notePress = useClearOfWayOn(view, isAnswer && mark !== undefined);
  const { settled, opacity } = useFadeIn(mark);
  // A name of its own hides that of the tick or the cross.
  const name = props.accessibilityLabel;
  return (
    <Touchable
      ref={view}
      {...props}
      onPress={
        onPress &&
        ((event) => {
          notePress();
          onPress(event);
        })
      }
      accessibilityLabel={name && mark && mark !== 'picked' ? `${name}, ${nameOf(mark)}` : name}
      style={[styles.piece, style, settled && lookOf(settled, keepsGround)]}
    >
      {mark && mark !== settled && (
        <Animated.View
          style={[
            styles.coming,
            lookOf(mark, keepsGround),
            { opacity, borderRadius: StyleSheet.flatten(style)?.borderRadius },
          ]}
        />
      )}
      <Covered value={true}>{children?.(INKS[mark ?? 'picked'])}</Covered>
      {mark && mark !== 'picked' && sign !== 'none' && <Sign mark={mark} place={sign} opacity={opacity} />}
    </Touchable>
  );
}

/** Frames grow inwards, so a mark moves nothing. */
const frame = (width: number, color: string) => ({
  borderColor: color,
  boxShadow: `inset 0 0 0 ${width - 1}px ${color}`,
});
const frames = StyleSheet.create({
  picked: frame(3, colors.picked),
  yes: frame(2, colors.right),
  no: frame(2, colors.wrong),
});
const grounds = StyleSheet.create({
  picked: { backgroundColor: colors.pickedGround },
  yes: { backgroundColor: colors.rightGround },
  no: { backgroundColor: AppColors.cardBackground },
});

/** The frame and, unless it keeps its own, the ground of what is marked. */
export const lookOf = (mark: Mark, keepsGround = false) => [frames[mark], !keepsGround && grounds[mark]];

const styles = StyleSheet.create({
  piece: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  /** Over the border that is there. */
  coming: { position: 'absolute', top: -1, bottom: -1, left: -1, right: -1, borderWidth: 1 },
});
