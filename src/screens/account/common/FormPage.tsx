import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { FormColumn } from '#/components/form/FormColumn';
import { AppHeader } from '#/components/ui/AppHeader';
import { AccountPage } from './AccountPage';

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
    <FormColumn style={styles.content}>{children}</FormColumn>
  </AccountPage>
);

const styles = StyleSheet.create({
  content: { paddingTop: AppSizes.paddingSml, paddingHorizontal: AppSizes.padding },
});
