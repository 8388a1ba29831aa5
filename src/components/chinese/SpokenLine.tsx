import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { ScalableText } from '#/components/ui/ScalableText';
import { texts } from './colors';

/** A line of a dialogue beside the letter of who speaks it: A on the left, B on the right. */
export const SpokenLine = ({ role, children }: { role: 'a' | 'b'; children: ReactNode }) => (
  <View style={[styles.line, role === 'b' && styles.mirrored]}>
    <View style={UnitStyles.Avatar}>
      <ScalableText style={texts.role}>{role.toUpperCase()}</ScalableText>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 10, marginVertical: 10 },
  mirrored: { flexDirection: 'row-reverse' },
});
