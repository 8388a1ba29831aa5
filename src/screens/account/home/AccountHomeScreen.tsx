import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors } from '#/common/theme';
import { FormColumn } from '#/components/form/FormColumn';
import { SkyPage } from '#/components/form/SkyPage';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import { SiteLogo } from '#/images/SiteLogo';
import { NavigationService } from '#/navigation/NavigationService';
import { SocialRow } from '../common/SocialRow';

const { login, register, bindMail } = NamespaceRegistry.screens.account;
const goTo = (screen: typeof login | typeof register | typeof bindMail) => () =>
  NavigationService.navigateToPage(null, screen);

/** A draft of a first page for the account screens. Nothing leads here. */
export const AccountHomeScreen = () => (
  <SkyPage>
    <FormColumn style={styles.content}>
      <SiteLogo height={98} />
      <Text look="large" accessibilityRole="header" style={styles.title}>
        Quorvel
      </Text>
      <Button title="Login" style={styles.button} onPress={goTo(login)} />
      <Button
        kind="plain"
        title="Register"
        style={[styles.button, styles.outlined]}
        onPress={goTo(register)}
      />
      <SocialRow or="OR" onPress={goTo(bindMail)} />
    </FormColumn>
  </SkyPage>
);

const styles = StyleSheet.create({
  content: { paddingTop: 100, paddingHorizontal: 30 },
  title: {
    marginTop: 10,
    marginBottom: 40,
    textAlign: 'center',
    color: AppColors.headingPrimary,
  },
  button: { marginBottom: 15 },
  outlined: { borderWidth: 1, borderColor: AppColors.link },
});
