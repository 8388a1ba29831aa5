import type { ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { appShift } from '#/components/typing/keyboardRoom';
import { PYIMEHost } from '#/components/typing/PYIMEHost';
import { phoneColumn } from '#/platform/phoneColumn';
import { ActionSheetHost } from './ActionSheet';
import { AlertHost } from './AlertHost';
import { LayerHost } from './Layer';
import { ToastHost } from './ToastHost';

/**
 * Stands around all screens and holds what may appear over any of them: layers, toasts, the candidates for typed
 * pinyin, action sheets and alerts.
 */
export const RootHost = ({ children }: { children: ReactNode }) => (
  <View style={styles.fill}>
    <View style={[styles.fill, phoneColumn.column]}>
      <Animated.View style={[styles.fill, { transform: [{ translateY: appShift }] }]}>
        <LayerHost>{children}</LayerHost>
      </Animated.View>
      <ToastHost />
      <PYIMEHost />
    </View>
    <ActionSheetHost />
    <AlertHost />
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
