import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { AccountColumn, AccountPage } from './AccountPage';

type Props = { title: string; onBack: () => void; children: ReactNode };

/** The page of an account form. */
export const FormPage = ({ title, onBack, children }: Props) => (
  <AccountPage>
    <AppHeader
      title={title}
      onBack={onBack}
      androidStatusBarColor={AppColors.sky}
      backgroundColor={AppColors.sky}
      bottomColor="transparent"
    />
    <AccountColumn style={styles.content}>{children}</AccountColumn>
  </AccountPage>
);

const styles = StyleSheet.create({
  content: { paddingTop: AppSizes.paddingSml, paddingHorizontal: AppSizes.padding },
});
