import { createContext, type ReactNode, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { AppSizes } from '#/common/theme';
import { KeyboardAvoidingView } from '#/components/ui/KeyboardAvoidingView';
import { ScrollView } from '#/components/ui/ScrollView';

/** Brings the beginning of the form back. */
export const FormTop = createContext(() => {});

type Props = { style?: StyleProp<ViewStyle>; children: ReactNode };

/** The content of a page with a form: it makes room for the keyboard and stays narrow in a wide window. */
export function FormColumn({ style, children }: Props) {
  const view = useRef<ScrollView>(null);
  const [scrollUp] = useState(() => () => view.current?.scrollTo({ y: 0 }));
  return (
    <KeyboardAvoidingView style={styles.fill}>
      <ScrollView
        ref={view}
        contentContainerStyle={[styles.column, style]}
        showsVerticalScrollIndicator={false}
      >
        <FormTop value={scrollUp}>{children}</FormTop>
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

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
