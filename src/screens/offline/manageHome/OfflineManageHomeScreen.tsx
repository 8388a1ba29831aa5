import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import type { RouteName } from '#/navigation/routeNames';
import { showAlert } from '#/platform/alert';
import { Icon, type IconName } from '#/platform/icons';
import { colors } from '../colors';
import { offlineHub } from './reducer';

const { navigators, screens } = NamespaceRegistry;
const { BACK, RESET } = NavigationActionKind;

/** From here the way back ends at the tabs, which are of no use without a network. */
const OVER_TABS: (RouteName | undefined)[] = [undefined, navigators.main, screens.offline.homeworkList];

type Props = PropsOf<typeof offlineHub> & { isConnected: boolean; below?: RouteName };

/** The way to everything that can be done without a network. */
class OfflineManageHomeScreenView extends BaseAuthorizedScreen<Props> {
  override get supportOffline() {
    return true;
  }

  private goOnline = () => NavigationService.navigateByAction(this, RESET, navigators.main, {});

  /** The list has no other way back than to here: between the two the student would go round in circles. */
  private leave = () => {
    if (this.props.below === screens.offline.homeworkList) this.goOnline();
    else NavigationService.navigateByAction(this, BACK);
  };

  private askToClear = () => {
    const { t } = this.props;
    showAlert(t('clearAllAlertTitle'), t('clearAllGameAlertContent'), [
      { text: t('cancel'), style: 'cancel' },
      { text: t('confirm'), style: 'destructive', onPress: this.clear },
    ]);
  };

  private clear = () =>
    this.props.clearDevice(
      () => {},
      ({ message }) => ToastHelper.danger(message),
    );

  override renderScreen() {
    const { t, isConnected, below } = this.props;
    return (
      <Page>
        <AppHeader
          title={t('title')}
          onBack={isConnected || !OVER_TABS.includes(below) ? this.leave : undefined}
        />
        <ScrollView>
          <View style={styles.rows}>
            <ListRow
              left={<Plate icon="list" />}
              title={t('viewGameData')}
              note={t('viewGameDataNote')}
              onPress={() => NavigationService.navigateToPage(this, screens.offline.homeworkList)}
            />
            {isConnected && (
              <>
                <ListRow
                  left={<Plate icon="cloud-download" />}
                  title={t('downloadGameData')}
                  note={t('downloadGameDataNote')}
                  onPress={() => NavigationService.navigateToPage(this, screens.offline.downloadHomework)}
                />
                <ListRow
                  left={<Plate icon="wifi" />}
                  title={t('backOnline')}
                  note={t('backToOnlinePage')}
                  onPress={this.goOnline}
                />
              </>
            )}
            <ListRow
              left={<Plate icon="pulse" />}
              title={t('backgroundTaskOverview')}
              note={t('backgroundTaskOverviewNote')}
              onPress={() => NavigationService.navigateToPage(this, screens.me.backgroundTaskOverview)}
              last
            />
          </View>
          <ListGroup>
            <ListRow
              left={<Plate icon="trash" danger />}
              title={t('clearAllGame')}
              note={t('clearAllGameNote')}
              onPress={this.askToClear}
              last
            />
          </ListGroup>
        </ScrollView>
      </Page>
    );
  }
}

const Plate = ({ icon, danger = false }: { icon: IconName; danger?: boolean }) => (
  <View style={[styles.plate, danger && styles.dangerPlate]}>
    <Icon name={icon} size={24} color={danger ? AppColors.ground.danger : AppColors.link} />
  </View>
);

export const OfflineManageHomeScreen = connectScreen(
  OfflineManageHomeScreenView,
  offlineHub,
  ({ session: { isConnected }, appNav: { routes } }) => ({ isConnected, below: routes.at(-2)?.routeName }),
);

const styles = StyleSheet.create({
  rows: { backgroundColor: AppColors.listItemBackground },
  plate: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: AppSizes.corner,
    backgroundColor: colors.plate.plain,
  },
  dangerPlate: { backgroundColor: colors.plate.danger },
});
