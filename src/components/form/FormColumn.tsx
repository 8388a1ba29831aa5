import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { AppSizes } from '#/common/theme';
import { KeyboardAvoidingView } from '#/components/ui/KeyboardAvoidingView';
import { ScrollView } from '#/components/ui/ScrollView';

type Props = { style?: StyleProp<ViewStyle>; children: ReactNode };

/** The content of a page with a form: it makes room for the keyboard and stays narrow in a wide window. */
export const FormColumn = ({ style, children }: Props) => (
  <KeyboardAvoidingView style={styles.fill}>
    <ScrollView contentContainerStyle={[styles.column, style]} showsVerticalScrollIndicator={false}>
      {children}
    </ScrollView>
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: {
    flexGrow: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: AppSizes.column,
    paddingBottom: AppSizes.padding,
  },
});
