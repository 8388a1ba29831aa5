import { Component } from 'react';
import { Provider } from 'react-redux';

import { ErrorBoundary } from '#/components/base/ErrorBoundary';
import { RootHost } from '#/components/ui/RootHost';
import { AppNavigation } from '#/navigation/AppNavigation';
import { orientation } from '#/platform/orientation';
import { SafeAreaProvider } from '#/platform/safeArea';
import { StoreManager } from '#/store/StoreManager';

/** Everything that every screen needs, around the navigation. */
export class AppRoot extends Component {
  private _store = StoreManager.getStore();

  override componentDidMount() {
    orientation.portrait();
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
