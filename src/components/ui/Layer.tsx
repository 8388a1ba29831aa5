import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Modal, StyleSheet, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { phoneColumn } from '#/platform/phoneColumn';

import { MOTION, moveTo } from './motion';
import { ToastOutlet } from './ToastHost';

export type LayerProps = {
  visible: boolean;
  /** The back key was pressed while this was the uppermost layer. */
  onBack: () => void;
  /** The layer is on the screen. */
  onShow?: () => void;
  /** How it comes and goes; "none" also suits a content that moves by itself. */
  animationType?: 'none' | 'slide' | 'fade';
  children: ReactNode;
};

/** A layer over the whole screen. The back key reaches the uppermost one and nothing below it. */
export function Layer({ visible, onBack, onShow, animationType = 'fade', children }: LayerProps) {
  const moves = animationType !== 'none';
  const [shown] = useState(() => new Animated.Value(0));
  // A layer that fades out is still there, though nothing in it can be touched.
  const [present, setPresent] = useState(visible);
  if (visible && !present) setPresent(true);

  useEffect(() => {
    if (!present || !moves) return;
    moveTo(shown, visible ? 1 : 0).start();
    if (visible) return;
    const timer = setTimeout(() => setPresent(false), MOTION);
    return () => clearTimeout(timer);
  }, [visible, present, moves, shown]);

  // Away from the tree while it rests: the browser lays the one that came last on top.
  if (!visible && !(moves && present)) return null;

  const motion = {
    none: {},
    fade: { opacity: shown },
    slide: {
      transform: [
        { translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [AppSizes.screen.height, 0] }) },
      ],
    },
  };
  return (
    <Modal
      visible
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      onShow={onShow}
      onRequestClose={() => visible && onBack()}
    >
      <View style={[styles.fill, phoneColumn.column]}>
        <Animated.View
          style={[styles.fill, motion[animationType], { pointerEvents: visible ? 'auto' : 'none' }]}
        >
          {children}
        </Animated.View>
        <ToastOutlet />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
