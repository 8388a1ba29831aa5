import { Component } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

/** Fills the screen with its children. The sheets that every screen may call up stand after them, over all screens. */
export class BottomInputRoot extends Component<ViewProps> {
  override render() {
    return <View {...this.props} style={styles.fill} />;
  }
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
