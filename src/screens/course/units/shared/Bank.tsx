import { Children, type ReactNode, type Ref, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors, AppSizes } from '#/common/theme';
import { KeyboardAwareScrollView } from '#/components/typing/KeyboardAwareScrollView';
import { MoreBelow } from '#/components/ui/MoreBelow';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { useMoreBelow } from '#/components/ui/useMoreBelow';
import { Icon } from '#/platform/icons';
import { phoneColumn } from '#/platform/phoneColumn';
import { textSize } from '#/platform/textSize';
import { useCoveredEnd } from './ExerciseFrame';

type Props = {
  ref?: Ref<KeyboardAwareScrollView>;
  /** How much of the window it takes at most. Where the text below it needs the room, it is lower. */
  share: number;
  /** Nothing can be taken any more: one row is enough, and the answers have the room. */
  isClosed: boolean;
  children: ReactNode;
};

/** The height of one row at least, with what surrounds it. */
const ROW = 78;
/** The line below the rows, and the padding above them. */
const AROUND = 18;

/**
 * What belongs into a text or into areas, in view above them. As long as more lies below, its end fades and an arrow
 * interrupts the line: what ends with a whole row has nothing to fade. One row stays in view however low the window is.
 */
export const Bank = (props: Props) => (
  // Once it is closed it begins anew: the one row would be cut where the rows had been scrolled to.
  <Rows key={String(props.isClosed)} {...props} />
);

function Rows({ ref, share, isClosed, children }: Props) {
  const row = ROW * textSize.useScale();
  const { hasMore, watch } = useMoreBelow();
  const [length, setLength] = useState(0);
  // While an answer is changed the way on goes and comes again: nothing moves for that.
  const isDone = useRef(false);
  isDone.current = useCoveredEnd() > 0 || isDone.current;
  if (Children.toArray(children).length === 0) return null;
  return (
    <View style={[styles.bank, isDone.current && styles.done, { minHeight: Math.min(row, length + AROUND) }]}>
      <View style={styles.rows}>
        <KeyboardAwareScrollView
          innerRef={ref}
          style={{ maxHeight: isClosed ? row - AROUND : share * phoneColumn.size().height }}
          {...watch}
          onContentSizeChange={(width, all) => {
            watch.onContentSizeChange(width, all);
            setLength(all);
          }}
        >
          <ReadonlyCover readonly={isClosed} style={UnitStyles.flexRowWrap}>
            {children}
          </ReadonlyCover>
        </KeyboardAwareScrollView>
        {hasMore && <MoreBelow height={20} />}
      </View>
      <View style={[UnitStyles.dividingLine, styles.line]}>
        {hasMore && <Icon name="chevron-down" size={18} color={AppColors.textQuiet} style={styles.more} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bank: {
    flexShrink: 1000,
    // Phones would let one that is higher than the page push the text out of it.
    maxHeight: '80%',
    paddingTop: AppSizes.paddingXs,
    paddingHorizontal: AppSizes.edge,
  },
  // The way on covers the end of the answers.
  done: { maxHeight: '50%' },
  rows: { flexShrink: 1 },
  line: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  // Phones would make it as low as the line.
  more: { height: 18, paddingHorizontal: 8, backgroundColor: AppColors.cardBackground },
});
