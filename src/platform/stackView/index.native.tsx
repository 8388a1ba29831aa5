import { StyleSheet } from 'react-native';
import { ScreenStack, ScreenStackItem } from 'react-native-screens';

import type { StackViewProps } from './types';

/**
 * Draws the stack with the phone's own screens: its transitions and the swipe back. They can't hold one unseen, but the
 * code of the next one has run by now.
 */
export function StackView({ children, onSwipeBack }: StackViewProps) {
  return (
    <ScreenStack style={StyleSheet.absoluteFill}>
      {children.map((screen, i) => (
        <ScreenStackItem
          key={screen.key}
          screenId={String(screen.key)}
          activityState={2}
          headerConfig={{ hidden: true }}
          style={StyleSheet.absoluteFill}
          // Only a reset puts a new screen at the bottom. It is simply there: nothing was left and nothing lies behind.
          stackAnimation={i === 0 ? 'none' : 'default'}
          replaceAnimation="push"
          // Else iOS takes any stroke to the right for the way back, also on a writing board. The edge is enough.
          fullScreenSwipeEnabled={false}
          // Also told of a screen that the app itself has dropped; its key is gone by then, and nothing changes.
          onDismissed={() => onSwipeBack(String(screen.key))}
          preventNativeDismiss={!!screen.props.onBack}
          onNativeDismissCancelled={screen.props.onBack}
        >
          {screen}
        </ScreenStackItem>
      ))}
    </ScreenStack>
  );
}
