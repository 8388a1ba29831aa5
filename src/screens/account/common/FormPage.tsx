import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Text } from '#/components/ui/Text';
import { AccountColumn, AccountPage, SKY } from './AccountPage';
import { SpinnerButton } from './SpinnerButton';

type Props = { title: string; onBack: () => void; children: ReactNode };

/** The page of an account form. */
export const FormPage = ({ title, onBack, children }: Props) => (
  <AccountPage>
    <AppHeader
      title={title}
      onBack={onBack}
      noShadow
      androidStatusBarColor={SKY}
      backgroundColor={SKY}
      bottomColor="transparent"
    />
    <AccountColumn style={styles.content}>{children}</AccountColumn>
  </AccountPage>
);

/** A quiet line below the fields. */
export const FormNote = ({ text }: { text: string }) => <Text style={styles.note}>{text}</Text>;

/** Keeps its colour while it waits. */
export const SubmitButton = ({ style, ...props }: ComponentProps<typeof SpinnerButton>) => (
  <SpinnerButton {...props} style={[styles.submit, style]} />
);

const styles = StyleSheet.create({
  content: { paddingTop: 12, paddingHorizontal: AppSizes.padding },
  submit: {
    minHeight: 50,
    marginTop: 16,
    marginBottom: 8,
    borderRadius: 12,
    backgroundColor: AppColors.action,
  },
  note: { marginTop: 12, paddingHorizontal: 4, color: '#5f6b78', fontSize: 14, lineHeight: 20 },
});
