import { StyleSheet, View, type ViewProps } from 'react-native';

/** Fills the screen with its children. A sheet that every screen may call up belongs after them, over all screens. */
export const BottomInputRoot = ({ children, ...props }: ViewProps) => (
  <View {...props} style={styles.fill}>
    {children}
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
