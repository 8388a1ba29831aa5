import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, StyleHelper } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { NavigationService } from '#/navigation/NavigationService';
import { FooterButton } from '../FooterButton';
import * as module from './reducer';

const { admin } = NamespaceRegistry.screens;

type Props = ScreenProps<typeof module.INITIAL_STATE, typeof module.Actions>;

/** Where an administrator begins. */
class AdminDefaultScreenView extends BaseAuthorizedScreen<Props> {
  override get routeName() {
    return admin.default;
  }

  override get reducer() {
    return module.reducer;
  }

  /** The entries work without the load. */
  override get loadScreenActionTypes() {
    return [];
  }

  override componentDidMount() {
    super.componentDidMount();
    this.props.loadScreenViewAsync();
  }

  override renderScreen() {
    const { t, logoutSuperAdmin } = this.props;
    return (
      <Page>
        <AppHeader {...StyleHelper.userHeaderStyle} title={t('siteManager')} color={AppColors.textWhite} />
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

export const AdminDefaultScreen = connectScreen(AdminDefaultScreenView, module);

const styles = StyleSheet.create({ content: { flex: 1 } });
