import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { HillsPicture } from '#/images/HillsPicture';

/** The ground of the sign-in screen and its neighbours. */
export const SkyPage = ({ children }: { children: ReactNode }) => (
  <View style={styles.page}>
    <HillsPicture />
    {children}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.sky } });
