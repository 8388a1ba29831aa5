import { Children, type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { KeyboardAwareScrollView } from '#/components/typing/KeyboardAwareScrollView';
import { MoreBelow } from '#/components/ui/MoreBelow';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { useMoreBelow } from '#/components/ui/useMoreBelow';
import { phoneColumn } from '#/platform/phoneColumn';
import { textSize } from '#/platform/textSize';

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
 * What belongs into a text or into areas, in view above them. Its last row fades as long as more lies below. One row stays
 * in view however low the window is.
 */
export const Bank = (props: Props) => (
  // Once it is closed it begins anew: the one row would be cut where the rows had been scrolled to.
  <Rows key={String(props.isClosed)} {...props} />
);

function Rows({ ref, share, isClosed, children }: Props) {
  const row = ROW * textSize.useScale();
  const { hasMore, watch } = useMoreBelow();
  const [length, setLength] = useState(0);
  if (Children.toArray(children).length === 0) return null;
  return (
    <View style={[styles.bank, { minHeight: Math.min(row, length + AROUND) }]}>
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
      <View style={UnitStyles.dividingLine} />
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
  rows: { flexShrink: 1 },
});
