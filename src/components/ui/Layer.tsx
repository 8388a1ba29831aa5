import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Modal, StyleSheet } from 'react-native';

import { MOTION, moveTo } from './motion';
import { ToastOutlet } from './ToastHost';

type Props = {
  visible: boolean;
  /** The back key was pressed while this was the uppermost layer. */
  onBack: () => void;
  /** The layer is on the screen. */
  onShow?: () => void;
  /** Appear and go at once, because the content moves by itself. */
  still?: boolean;
  children: ReactNode;
};

/** A layer over the whole screen. It fades in and out, and the back key reaches it before all below. */
export function Layer({ visible, onBack, onShow, still = false, children }: Props) {
  const [leaving, setLeaving] = useState(false);
  const [opacity] = useState(() => new Animated.Value(still ? 1 : 0));
  const wasVisible = useRef(false);

  useEffect(() => {
    if (still || visible === wasVisible.current) return;
    wasVisible.current = visible;
    moveTo(opacity, visible ? 1 : 0).start();
    if (visible) return;
    setLeaving(true);
    const timer = setTimeout(() => setLeaving(false), MOTION);
    return () => {
      clearTimeout(timer);
      setLeaving(false);
    };
  }, [visible, still, opacity]);

  return (
    <Modal
      visible={visible || leaving}
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      onShow={onShow}
      onRequestClose={onBack}
    >
      <Animated.View style={[styles.fill, { opacity, pointerEvents: visible ? 'auto' : 'none' }]}>
        {children}
      </Animated.View>
      <ToastOutlet />
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
