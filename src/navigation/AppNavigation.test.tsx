import { act, fireEvent, render } from '@testing-library/react';
import { useEffect } from 'react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';

import { backKey } from '#/platform/backKey';
import { StoreManager } from '#/store/StoreManager';
import { AppNavigation } from './AppNavigation';
import { NavigationService } from './NavigationService';

const wantsKey = vi.fn();
const Screen = () => {
  useEffect(() => backKey.onPress(wantsKey), []);
  return null;
};
vi.mock('./routes', () => ({ screenOf: () => Screen }));

test('goes back with the back key, unless a screen wants the key for itself', () => {
  StoreManager.store = undefined;
  render(
    <Provider store={StoreManager.getStore()}>
      <AppNavigation />
    </Provider>,
  );
  act(() => NavigationService.navigateToPage(null, 'screens.plazzo.room'));
  for (const [isWanted, top] of [
    [true, 'screens.plazzo.room'],
    [false, 'screens.default'],
    [false, 'screens.default'],
  ] as const) {
    wantsKey.mockReturnValue(isWanted);
    fireEvent.keyUp(window, { key: 'Escape' });
    expect(NavigationService.getCurrentScreenRouterName()).toBe(top);
  }
});
