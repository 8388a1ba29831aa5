import { StyleSheet } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { colors } from '../colors';
import { Piece, type PieceProps } from './Piece';

type Props = PieceProps & {
  /**
   * A free one can be taken and stands on an edge, a placed one lies flat. Where one is gone its place stays, as wide as
   * it was, and nothing can be read there.
   */
  state?: 'free' | 'placed' | 'gone';
};

/** A piece of an answer that is moved, or the slot for one. An empty slot has no content. */
export const Tile = ({ state = 'placed', style, children, onPress, ...props }: Props) => (
  <Piece
    aria-hidden={state === 'gone'}
    hitSlop={HIT}
    {...props}
    onPress={state === 'gone' ? null : onPress}
    style={[
      UnitStyles.blockItem,
      styles.tile,
      children && state !== 'gone' ? UnitStyles.blockSelect : UnitStyles.blockAnswer,
      state === 'free' && styles.free,
      style,
    ]}
  >
    {children && ((ink) => children(state === 'gone' ? UnitStyles.itemSelColor : ink))}
  </Piece>
);

/** Up to the neighbours. */
const HIT = { top: 10, bottom: 10, left: 4, right: 16 };

const styles = StyleSheet.create({
  // As high as a word with pinyin, so that nothing moves when a slot is filled.
  tile: { minHeight: 40, paddingHorizontal: 7 },
  free: { boxShadow: `0 2px 0 ${colors.tileEdge}` },
});
