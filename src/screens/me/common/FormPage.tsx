import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { AppSizes } from '#/common/theme';
import { FormColumn } from '#/components/form/FormColumn';
import { AppHeader } from '#/components/ui/AppHeader';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';

type Props = {
  title: string;
  onBack: () => void;
  /** Whether the load that comes before the form is still under way. */
  isLoading?: boolean;
  children: ReactNode;
};

/** The page of a form about the account. */
export const FormPage = ({ title, onBack, isLoading, children }: Props) => (
  <Page>
    <AppHeader title={title} onBack={onBack} />
    {isLoading ? <LoadingIndicator /> : <FormColumn style={styles.content}>{children}</FormColumn>}
  </Page>
);

const styles = StyleSheet.create({ content: { padding: AppSizes.padding } });
