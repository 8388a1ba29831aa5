import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { backKey } from './backKey';
import type { StackViewProps } from './stackView.types';

/** Draws every open screen, so that each keeps its state, and shows the one on top. */
export function StackView({ children, onBack }: StackViewProps) {
  const top = children.length - 1;
  useEffect(
    () =>
      backKey.onPress(() => {
        if (top > 0) onBack();
        return top > 0;
      }),
    [top, onBack],
  );
  return (
    <View style={StyleSheet.absoluteFill}>
      {children.map((screen, i) => (
        <View key={screen.key} style={[StyleSheet.absoluteFill, i !== top && styles.hidden]}>
          {screen}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
