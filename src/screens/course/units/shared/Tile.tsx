import { type Ref, useImperativeHandle } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { textSize } from '#/platform/textSize';
import { colors } from '../colors';
import { type Spot, useFlight } from './movements';
import { Piece, type PieceProps } from './Piece';

export type TileProps = Omit<PieceProps, 'style'> & {
  /** Its place. */
  ref?: Ref<View>;
  /**
   * A free one can be taken and stands on an edge, a placed one lies flat. Where one is gone its place stays, as wide as
   * it was, and nothing can be read there.
   */
  state?: 'free' | 'placed' | 'gone';
  /** Where it was taken: it comes flying from there. */
  start?: Spot;
  /** At least, at the usual text size. */
  width?: number;
  height?: number;
  /** Of its place. */
  style?: StyleProp<ViewStyle>;
};

/** As large as a character with pinyin, so that nothing moves when a slot is filled. */
const SIDE = 40;

/** A piece of an answer that is moved, or the slot for one. An empty slot has no content. */
export function Tile({
  ref,
  state = 'placed',
  start,
  width = SIDE,
  height = SIDE,
  style,
  children,
  onPress,
  ...props
}: TileProps) {
  const { place, onTheWay } = useFlight(start);
  useImperativeHandle(ref, () => place.current as View, [place]);
  const scale = textSize.useScale();
  const isGone = state === 'gone';
  return (
    <View ref={place} style={[styles.place, { minWidth: width * scale, minHeight: height * scale }, style]}>
      <Animated.View style={[styles.filled, onTheWay]}>
        <Piece
          aria-hidden={isGone}
          tabIndex={isGone ? -1 : undefined}
          hitSlop={HIT}
          {...props}
          onPress={isGone ? null : onPress}
          style={[
            styles.filled,
            styles.tile,
            children && !isGone ? UnitStyles.blockSelect : UnitStyles.blockAnswer,
            state === 'free' && styles.free,
          ]}
        >
          {children && ((ink) => children(isGone ? UnitStyles.itemSelColor : ink))}
        </Piece>
      </Animated.View>
    </View>
  );
}

/** Up to the neighbours. */
const HIT = { top: 10, bottom: 10, left: 4, right: 16 };

const { marginRight, marginVertical, borderRadius } = StyleSheet.flatten(UnitStyles.blockItem);

const styles = StyleSheet.create({
  place: {
    // A long text breaks where its row ends.
    flexShrink: 1,
    marginRight,
    marginVertical,
    borderRadius,
    // Seen while its tile is on the way.
    backgroundColor: UnitStyles.blockAnswer.backgroundColor,
  },
  filled: { flexGrow: 1 },
  tile: { borderRadius, paddingHorizontal: 7 },
  free: { boxShadow: `0 2px 0 ${colors.tileEdge}` },
});
