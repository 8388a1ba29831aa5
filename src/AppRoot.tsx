import { Component } from 'react';
import { Provider } from 'react-redux';

import { ErrorBoundary } from '#/components/base/ErrorBoundary';
import { RootHost } from '#/components/ui/RootHost';
import { AppNavigation } from '#/navigation/AppNavigation';
import { orientation } from '#/platform/orientation';
import { SafeAreaProvider } from '#/platform/safeArea';
import { BackgroundService } from '#/services/backgroundTask/BackgroundService';
import { StoreManager } from '#/store/StoreManager';
import { watchConnection } from '#/store/session/watchConnection';

/** Everything that every screen needs, around the navigation. */
export class AppRoot extends Component {
  private _store = StoreManager.getStore();
  private stopWatchingConnection?: () => void;

  override componentDidMount() {
    orientation.portrait();
    this.stopWatchingConnection = watchConnection();
    BackgroundService.startProcessing();
  }

  override componentWillUnmount() {
    BackgroundService.stopProcessing();
    this.stopWatchingConnection?.();
  }

  override render() {
    return (
      <ErrorBoundary>
        <SafeAreaProvider>
          <Provider store={this._store}>
            <RootHost>
              <AppNavigation />
            </RootHost>
          </Provider>
        </SafeAreaProvider>
      </ErrorBoundary>
    );
  }
}
