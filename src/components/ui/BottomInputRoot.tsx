import { StyleSheet, View, type ViewProps } from 'react-native';

import { ExplanationSheet } from '#/components/dictionary/ExplanationSheet';
import { BottomPopInputInstance } from '#/components/typing/BottomPopInputInstance';

/** Fills the screen with its children. The sheets that every screen may call up stand after them. */
export const BottomInputRoot = ({ children, ...props }: ViewProps) => (
  <View {...props} style={styles.fill}>
    {children}
    <BottomPopInputInstance />
    <ExplanationSheet />
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
