import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { Button } from '#/components/ui/Button';
import { TextInput } from '#/components/ui/TextInput';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import { SafeAreaView } from '#/platform/safeArea';
import { dashboard } from './reducer';

const { admin } = NamespaceRegistry.screens;

type Props = PropsOf<typeof dashboard>;

/** For trying things out; nothing leads here. */
class DashboardScreenView extends BaseAuthorizedScreen<Props, { email: string; password: string }> {
  override state = { email: '', password: '' };

  override renderScreen() {
    const { email, password } = this.state;
    return (
      <SafeAreaView style={styles.page}>
        <Button title="Register" onPress={() => showAlert('Register clicked')} />
        <TextInput
          accessibilityLabel="Email"
          style={styles.input}
          value={email}
          onChangeText={(text) => this.setState({ email: text })}
        />
        <TextInput
          accessibilityLabel="Password"
          secureTextEntry
          style={styles.input}
          value={password}
          onChangeText={(text) => this.setState({ password: text })}
        />
        <Button title="Logout" onPress={() => this.props.logoutAsync()} />
        <Button
          title="Manage Users"
          onPress={() => NavigationService.navigateToPage(this, admin.manageUsers)}
        />
      </SafeAreaView>
    );
  }
}

export const DashboardScreen = connectScreen(DashboardScreenView, dashboard);

const styles = StyleSheet.create({
  page: { flex: 1, gap: AppSizes.paddingSml, padding: AppSizes.padding },
  input: { height: 40, paddingHorizontal: 10, borderWidth: 1, borderColor: AppColors.outline },
});
