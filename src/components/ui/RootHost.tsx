import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { phoneColumn } from '#/platform/phoneColumn';
import { ActionSheetHost } from './ActionSheet';
import { AlertHost } from './AlertHost';
import { LayerHost } from './Layer';
import { ToastHost } from './ToastHost';

/** Stands around all screens and holds what may appear over any of them: layers, action sheets, alerts and toasts. */
export const RootHost = ({ children }: { children: ReactNode }) => (
  <View style={styles.fill}>
    <View style={[styles.fill, phoneColumn.column]}>
      <LayerHost>{children}</LayerHost>
      <ToastHost />
    </View>
    <ActionSheetHost />
    <AlertHost />
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
