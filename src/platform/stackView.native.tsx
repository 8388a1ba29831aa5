import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { ScreenStack, ScreenStackItem } from 'react-native-screens';

import { backKey } from './backKey';
import type { StackViewProps } from './stackView.types';

/** Draws the stack with the phone's own screens: its transitions and the swipe back. */
export function StackView({ children, onBack }: StackViewProps) {
  const below = children.length - 1;
  useEffect(
    () =>
      backKey.onPress(() => {
        if (below > 0) onBack();
        return below > 0;
      }),
    [below, onBack],
  );
  return (
    <ScreenStack style={StyleSheet.absoluteFill}>
      {children.map((screen) => (
        <ScreenStackItem
          key={screen.key}
          screenId={String(screen.key)}
          activityState={2}
          headerConfig={{ hidden: true }}
          style={StyleSheet.absoluteFill}
          onDismissed={() => onBack(String(screen.key))}
        >
          {screen}
        </ScreenStackItem>
      ))}
    </ScreenStack>
  );
}
