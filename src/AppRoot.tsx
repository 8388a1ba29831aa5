import './assemble';

import { Component } from 'react';
import { StatusBar } from 'react-native';
import { Provider } from 'react-redux';

import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import { allKept } from '#/common/utils/turns';
import { rest, TICK } from '#/common/utils/waiting';
import { ErrorBoundary } from '#/components/base/ErrorBoundary';
import { OpenElsewhere } from '#/components/base/OpenElsewhere';
import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { BottomInputRoot } from '#/components/ui/BottomInputRoot';
import { CommonUpgradeModal } from '#/components/ui/CommonUpgradeModal';
import { RootHost } from '#/components/ui/RootHost';
import { upgradeCheck } from '#/components/ui/upgradeCheck';
import { AppNavigation } from '#/navigation/AppNavigation';
import { onceStarted } from '#/navigation/afterStart';
import { fetchRest } from '#/navigation/areas';
import { appLife } from '#/platform/appLife';
import type { AppState } from '#/platform/appLife/types';
import { oneTab } from '#/platform/oneTab';
import { orientation } from '#/platform/orientation';
import { SafeAreaProvider } from '#/platform/safeArea';
import { system } from '#/platform/system';
import { timeZone } from '#/platform/timeZone';
import { updates } from '#/platform/updates';
import { watchForGallery } from '#/screens/gallery/watchForGallery';
import { CallUpLinkHandler } from '#/services/callUp/CallUpLinkHandler';
import { removeOldRecordings } from '#/services/homework/clearDevice';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { NotificationHelper } from '#/services/notification/NotificationHelper';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { StoreManager } from '#/store/StoreManager';
import { watchConnection } from '#/store/session/watchConnection';

/** Everything that every screen needs, around the navigation, and what the app does while it is open. */
export class AppRoot extends Component<object, { isOpenElsewhere: boolean }> {
  override state = { isOpenElsewhere: false };
  private _store = StoreManager.getStore();
  private currentState = appLife.state();
  private stops: (() => void)[] = [];

  override componentDidMount() {
    orientation.portrait();
    PYIMEManager.setIQKeyboardManagerEnabled(true);
    PYIMEManager.setScrollOffset(4);
    PYIMEManager.enableRadical(true);
    NotificationHelper.initialize();
    CallUpLinkHandler.initialize();
    BackgroundService.startProcessing();
    void oneTab.asked.then(this.handOver);
    this.stops = [
      watchConnection(),
      updates.watch(),
      appLife.onChange(this.handleAppStateChange),
      watchForGallery(),
      fetchRest(),
      onceStarted(() => void rest(TICK).then(removeOldRecordings).catch(Logger.log)),
    ];
  }

  override componentWillUnmount() {
    CallUpLinkHandler.uninitialize();
    BackgroundService.stopProcessing();
    for (const stop of this.stops) stop();
  }

  /** Another tab goes on, once all that was done in this one is written. */
  private handOver = async () => {
    await new Promise<void>((done) => this.setState({ isOpenElsewhere: true }, done));
    BackgroundService.stopProcessing();
    NotificationHelper.unsubscribe(() => {});
    await allKept();
    oneTab.leave();
  };

  private handleAppStateChange = (nextState: AppState) => {
    const hasReturned = this.currentState !== 'active' && nextState === 'active';
    this.currentState = nextState;
    if (!hasReturned) return;
    timeZone.readAgain();
    try {
      this._store.dispatch({ type: NotificationActionTypes.APP_BECOME_ACTIVE });
      if (AppConfig.LATEST_APPS) upgradeCheck(AppConfig.LATEST_APPS);
    } catch (error) {
      Logger.log(error);
    }
  };

  override render() {
    return (
      <ErrorBoundary>
        <SafeAreaProvider>
          <Provider store={this._store}>
            <RootHost>
              <BottomInputRoot>
                {this.state.isOpenElsewhere ? <OpenElsewhere /> : <AppNavigation />}
              </BottomInputRoot>
              {system.os === 'ios' && <StatusBar barStyle="dark-content" />}
              <CommonUpgradeModal />
            </RootHost>
          </Provider>
        </SafeAreaProvider>
      </ErrorBoundary>
    );
  }
}
