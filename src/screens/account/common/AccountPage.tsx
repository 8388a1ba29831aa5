import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { KeyboardAvoidingView } from '#/components/ui/KeyboardAvoidingView';
import { ScrollView } from '#/components/ui/ScrollView';
import { HillsPicture } from '#/images/HillsPicture';

/** The ground of the sign-in screen and its neighbours. */
export const AccountPage = ({ children }: { children: ReactNode }) => (
  <View style={styles.page}>
    <HillsPicture />
    {children}
  </View>
);

type ColumnProps = { style: StyleProp<ViewStyle>; children: ReactNode };

/** What stands on the page: it makes room for the keyboard and stays narrow in a wide window. */
export const AccountColumn = ({ style, children }: ColumnProps) => (
  <KeyboardAvoidingView style={styles.fill}>
    <ScrollView contentContainerStyle={[styles.column, style]} showsVerticalScrollIndicator={false}>
      {children}
    </ScrollView>
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.sky },
  fill: { flex: 1 },
  column: {
    flexGrow: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: AppSizes.column,
    paddingBottom: AppSizes.padding,
  },
});
