import { act, fireEvent, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { NavigationService } from '#/navigation/NavigationService';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { StoreManager } from '#/store/StoreManager';
import { Text } from '../ui/Text';
import { ErrorBoundary } from './ErrorBoundary';
import { reportedConfig } from './reportedConfig';

const reducer = new DynamicReducer('screens.example', createReducer({}, {}));

/** Fails for as long as the stack is where it was. */
function Screen() {
  if (NavigationService.getCurrentScreenRouterName() !== 'screens.default') return <Text>fine</Text>;
  reducer.register();
  throw new RangeError('too far');
}

test('an error while drawing is reported, and both buttons lead back', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const post = vi.spyOn(ApiClient, 'post').mockImplementation(() => {});
  for (const [button, routes] of [
    ['Refuse', ['navigators.main']],
    ['Feedback', ['navigators.main', 'screens.me.feedbackSuggestion']],
  ] as const) {
    StoreManager.store = undefined;
    const { getByText, unmount } = render(
      <ErrorBoundary>
        <Screen />
      </ErrorBoundary>,
    );
    getByText('RangeError:too far');
    expect(post.mock.lastCall?.slice(0, 2)).toEqual([
      '/web/admin/error/details/add',
      {
        errorMessage: 'RangeError:too far',
        errorPage: expect.stringContaining('Screen'),
        errorTrace: expect.stringContaining('too far'),
      },
    ]);
    await act(async () => void fireEvent.click(getByText(button)));
    const { appNav, screens } = StoreManager.getStore().getState();
    expect(appNav.routes.map(({ routeName }) => routeName)).toEqual(routes);
    expect(screens).toEqual({});
    unmount();
  }
});

test('a crash report carries the settings without their secrets', () => {
  const { INITIAL_URL, LATEST_APPS, APP_CLIENT_SECRET } = AppConfig;
  AppConfig.updateAppConfig({
    APP_CLIENT_SECRET: 'secret 1',
    ALI_YUN_TOKEN: 'secret 2',
    SPEECH_RECOGNIZE_XUN_FEI_KEY: 'secret 3',
    INITIAL_URL: 'app://x?token=secret4',
    LATEST_APPS: { IOS_APP: { LATEST_VERSION: '9.1' } },
  });
  const { CONFIG } = reportedConfig().APP_CONFIG;
  expect(CONFIG).not.toContain('secret');
  expect(JSON.parse(CONFIG)).toMatchObject({
    APP_CLIENT_VERSION: '2.0.4',
    LATEST_APPS: { IOS_APP: { LATEST_VERSION: '9.1' } },
  });
  AppConfig.updateAppConfig({ INITIAL_URL, LATEST_APPS, APP_CLIENT_SECRET });
});
