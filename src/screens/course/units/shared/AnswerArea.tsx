import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { Touchable } from '#/components/ui/Touchable';
import { textSize } from '#/platform/textSize';
import { colors } from '../colors';
import { BlinkingCursor } from './BlinkingCursor';

type Props = {
  /** What is taken next comes here. */
  isCurrent: boolean;
  cursor?: Ref<View>;
  /** A tile comes flying into it, over what lies below. */
  isAbove: boolean;
  onPress: () => void;
  /** The tiles that lie in it. */
  children: ReactNode;
};

/** Where the parts of an answer are put together. */
export function AnswerArea({ isCurrent, cursor, isAbove, onPress, children }: Props) {
  const scale = textSize.useScale();
  return (
    <View style={[styles.area, isCurrent && UnitStyles.blockSelectCurrent, isAbove && styles.above]}>
      {/* Beside the tiles, not around them: else they couldn't be reached. Who hears the page presses the number. */}
      <Touchable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onPress} />
      {children}
      {isCurrent && (
        <View ref={cursor} style={styles.cursor}>
          <BlinkingCursor height={24 * scale} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: {
    ...StyleSheet.flatten(UnitStyles.flexRowWrap),
    minHeight: 54,
    paddingLeft: 8,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: colors.area,
    backgroundColor: colors.area,
  },
  above: { zIndex: 1 },
  cursor: { marginVertical: 14, pointerEvents: 'none' },
});
