import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, StyleHelper } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { NavigationService } from '#/navigation/NavigationService';
import type { Route } from '#/navigation/router';
import { FooterButton } from '../FooterButton';
import { adminDefault } from './reducer';

const { admin } = NamespaceRegistry.screens;

type Props = PropsOf<typeof adminDefault> & { firstRoute?: Route };

/** Where an administrator begins. */
class AdminDefaultScreenView extends BaseAuthorizedScreen<Props> {
  /** The entries work without the load. */
  override get loadScreenActionTypes() {
    return [];
  }

  override componentDidMount() {
    super.componentDidMount();
    this.props.loadScreenViewAsync();
  }

  private leave = NavigationService.goBack;

  override renderScreen() {
    const { t, navigation, firstRoute, logoutSuperAdmin } = this.props;
    return (
      <Page>
        <AppHeader
          {...StyleHelper.userHeaderStyle}
          title={t('siteManager')}
          color={AppColors.textWhite}
          onBack={firstRoute?.key === navigation.state.key ? undefined : this.leave}
        />
        <ScrollView style={styles.content}>
          <ListGroup>
            <ListRow
              left="people-outline"
              title={t('memberManagement')}
              note={t('memberManagementNote')}
              onPress={() => NavigationService.navigateToPage(this, admin.manageUsers)}
              last
            />
          </ListGroup>
        </ScrollView>
        <FooterButton title={t('logout')} onPress={() => logoutSuperAdmin()} />
      </Page>
    );
  }
}

export const AdminDefaultScreen = connectScreen(AdminDefaultScreenView, adminDefault, ({ appNav }) => ({
  firstRoute: appNav.routes[0],
}));

const styles = StyleSheet.create({ content: { flex: 1 } });
