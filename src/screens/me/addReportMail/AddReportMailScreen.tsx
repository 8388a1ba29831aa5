import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { EmailField, FormBlock } from '#/components/form/FormField';
import { AppHeader } from '#/components/ui/AppHeader';
import { HeaderButton } from '#/components/ui/Header';
import { Page } from '#/components/ui/Page';
import { NavigationService } from '#/navigation/NavigationService';

const { editReportMail } = NamespaceRegistry.screens.me;

/** Takes an address and keeps it to itself: it only leads to the editor. Nothing leads here. */
export function AddReportMailScreen() {
  const [email, setEmail] = useState('');
  return (
    <Page>
      <AppHeader
        title="Add Mail"
        onBack={NavigationService.goBack}
        right={
          <HeaderButton
            title="Save"
            color={AppColors.ground.success}
            onPress={() => NavigationService.navigateToPage(null, editReportMail)}
          />
        }
      />
      <View style={styles.content}>
        <FormBlock>
          <EmailField label="Please input your email..." last value={email} onChangeText={setEmail} />
        </FormBlock>
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ content: { padding: AppSizes.padding } });
