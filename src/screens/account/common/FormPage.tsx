import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { KeyboardAvoidingView } from '#/components/ui/KeyboardAvoidingView';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { HillsPicture } from '#/images/HillsPicture';
import { SpinnerButton } from './SpinnerButton';

type Props = { title: string; onBack: () => void; children: ReactNode };

/** The page of an account form, on the ground of the sign-in screen. */
export const FormPage = ({ title, onBack, children }: Props) => (
  <View style={styles.page}>
    <HillsPicture />
    <AppHeader
      title={title}
      onBack={onBack}
      noShadow
      androidStatusBarColor={GROUND}
      backgroundColor={GROUND}
      bottomColor="transparent"
    />
    <KeyboardAvoidingView style={styles.fill}>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        {children}
      </ScrollView>
    </KeyboardAvoidingView>
  </View>
);

/** A quiet line below the fields. */
export const FormNote = ({ text }: { text: string }) => <Text style={styles.note}>{text}</Text>;

/** Keeps its colour while it waits. */
export const SubmitButton = (props: ComponentProps<typeof SpinnerButton>) => (
  <SpinnerButton {...props} style={[styles.submit]} />
);

const GROUND = '#f3f7fb';
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: GROUND },
  fill: { flex: 1 },
  content: {
    flexGrow: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 460,
    paddingTop: 12,
    paddingHorizontal: AppSizes.padding,
    paddingBottom: AppSizes.padding,
  },
  submit: {
    minHeight: 50,
    marginTop: 16,
    marginBottom: 8,
    borderRadius: 12,
    backgroundColor: AppColors.action,
  },
  note: { marginTop: 12, paddingHorizontal: 4, color: '#5f6b78', fontSize: 14, lineHeight: 20 },
});
