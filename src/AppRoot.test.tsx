import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { CommonUpgradeModal } from '#/components/ui/CommonUpgradeModal';
import { appLife } from '#/platform/appLife';
import type { AppState } from '#/platform/appLife/types';
import { system } from '#/platform/system';
import { StoreManager } from '#/store/StoreManager';
import { AppRoot } from './AppRoot';

// No screen takes part.
vi.mock('#/navigation/AppNavigation', () => ({ AppNavigation: () => null }));

test('has the lists loaded anew and looks for a newer version at each return to the foreground', () => {
  vi.useFakeTimers();
  StoreManager.store = undefined;
  const dispatch = vi.spyOn(StoreManager.getStore(), 'dispatch');
  const check = vi.spyOn(CommonUpgradeModal, 'checkIfNeedUpgrade').mockImplementation(() => {});
  let turn = (_state: AppState) => {};
  vi.spyOn(appLife, 'onChange').mockImplementation((listener) => {
    turn = listener;
    return () => {};
  });
  render(<AppRoot />);
  const countReturns = () =>
    dispatch.mock.calls.filter(
      ([action]) => 'type' in action && action.type === 'notification.appBecomeActive',
    ).length;

  turn('active');
  expect(countReturns()).toBe(0);
  for (const state of ['inactive', 'active', 'inactive', 'background', 'active'] as const) turn(state);
  expect(countReturns()).toBe(2);
  vi.advanceTimersByTime(200);
  expect(check).not.toHaveBeenCalled();

  const { LATEST_APPS } = AppConfig;
  AppConfig.LATEST_APPS = {
    [system.os === 'ios' ? 'IOS_APP' : 'ANDROID_APP']: {
      LATEST_VERSION: '9.0',
      DOWNLOAD_LINK: 'https://school.example/app',
    },
  };
  for (const state of ['background', 'active'] as const) turn(state);
  vi.advanceTimersByTime(200);
  AppConfig.LATEST_APPS = LATEST_APPS;
  expect(check.mock.calls).toEqual([['9.0', 'https://school.example/app']]);
});
