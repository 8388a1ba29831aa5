import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { Picture } from '../shared/Picture';

/** A picture, where there is one, and below it a text to go with it. */
export const Pictured = ({ path, children }: { path?: string | null; children: ReactNode }) => (
  <View style={styles.task}>
    <Picture path={path} resizeMode="contain" style={styles.picture} />
    <View>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  task: { gap: 30, marginTop: 15, marginBottom: 20 },
  picture: { ...StyleSheet.flatten(UnitStyles.onlyImageSize), alignSelf: 'center' },
});
