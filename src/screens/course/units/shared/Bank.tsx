import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { ScrollView } from '#/components/ui/ScrollView';
import { phoneColumn } from '#/platform/phoneColumn';

type Props = {
  /** How much of the window it takes at most. Where the text below it needs the room, it is lower. */
  share: number;
  /** Nothing can be taken any more. */
  isClosed: boolean;
  children: ReactNode;
};

/** What belongs into a text or into areas, in view above them. */
export const Bank = ({ share, isClosed, children }: Props) => (
  <View style={styles.bank}>
    <ScrollView style={{ maxHeight: share * phoneColumn.size().height }}>
      <ReadonlyCover readonly={isClosed} style={UnitStyles.flexRowWrap}>
        {children}
      </ReadonlyCover>
    </ScrollView>
    <View style={UnitStyles.dividingLine} />
  </View>
);

const styles = StyleSheet.create({
  bank: { flexShrink: 1, paddingTop: AppSizes.paddingXs, paddingHorizontal: AppSizes.edge },
});
