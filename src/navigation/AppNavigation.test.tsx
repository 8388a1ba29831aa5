import '#/assemble';

import { act, fireEvent, render, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import type { Callbacks } from '#/common/callbacks';
import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { soundTurn } from '#/components/media/soundTurn';
import { RootHost } from '#/components/ui/RootHost';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { showAlert } from '#/platform/alert';
import { areUpdatesHeld } from '#/platform/updates/holds';
import { defineScreen } from '#/store/defineScreen';
import { StoreManager } from '#/store/StoreManager';
import { AppNavigation } from './AppNavigation';
import { NavigationService } from './NavigationService';
import { reset, setParams } from './router';

const { room, load, Room } = vi.hoisted(() => ({
  room: 'screens.plazzo.roomSetting' as const,
  load: vi.fn<(...given: [undefined, ...Callbacks]) => void>(),
  Room: { current: (): unknown => null },
}));
vi.mock('./routes', () => ({ screenOf: (name: string) => (name === room ? Room.current : () => null) }));

/** With a screen in the room's place. */
const openApp = (screen: typeof Room.current = () => null) => {
  Room.current = screen;
  StoreManager.store = undefined;
  render(
    <Provider store={StoreManager.getStore()}>
      <AppNavigation />
    </Provider>,
  );
};

test('the back key leaves a screen, unless that wants it for itself and has something to lose', () => {
  const definition = defineScreen(room, {}, { steps: { loadScreenView: { call: load } } });
  const closes = vi.fn();
  class RoomView extends BaseRoutedScreen<PropsOf<typeof definition>> {
    override load() {
      this.props.loadScreenViewAsync();
    }
    override onBack() {
      closes();
    }
    override renderScreen() {
      return null;
    }
  }
  openApp(connectScreen(RoomView, definition) as never);
  const pressBack = () => {
    fireEvent.keyUp(window, { key: 'Escape' });
    return NavigationService.getCurrentScreenRouterName();
  };

  act(() => NavigationService.navigateToPage(null, room));
  expect(pressBack()).toBe(room);
  expect(closes).toHaveBeenCalledTimes(1);

  act(() => load.mock.lastCall?.[2]({ code: -101, message: 'Server not available' }));
  expect(pressBack()).toBe('screens.default');
  expect(pressBack()).toBe('screens.default');
  expect(closes).toHaveBeenCalledTimes(1);

  act(() => NavigationService.navigateToPage(null, 'screens.me.about'));
  expect(pressBack()).toBe('screens.default');
});

test('back on a screen, also from below a dialog, the focus is where it was', async () => {
  StoreManager.store = undefined;
  Room.current = () => <Touchable accessibilityLabel="open" onPress={() => {}} />;
  const { getByRole } = render(
    <RootHost>
      <Provider store={StoreManager.getStore()}>
        <AppNavigation />
      </Provider>
    </RootHost>,
  );
  act(() => NavigationService.navigateToPage(null, room));
  const button = getByRole('button', { name: 'open' });
  const leave = () => {
    button.focus();
    act(() => NavigationService.navigateToPage(null, 'screens.me.about'));
    // Browsers do so with what isn't seen any more.
    button.blur();
  };
  leave();
  act(() => NavigationService.goBack());
  expect(document.activeElement).toBe(button);

  leave();
  act(() => void showAlert('', 'Leave?'));
  act(() => NavigationService.goBack());
  fireEvent.keyUp(document.body, { key: 'Escape' });
  await waitFor(() => expect(document.activeElement).toBe(button));
});

test('a new version waits while anything lies over the tabs', () => {
  openApp();
  act(() => void StoreManager.getStore().dispatch(reset('navigators.main')));
  expect(areUpdatesHeld()).toBe(false);
  act(() => NavigationService.navigateToPage(null, room));
  expect(areUpdatesHeld()).toBe(true);
  act(() => NavigationService.goBack());
  expect(areUpdatesHeld()).toBe(false);
});

test('no sound goes on when another screen covers its own, or when that is left', () => {
  openApp();
  const silence = vi.fn();
  for (const leave of [
    () => NavigationService.navigateToPage(null, room),
    () => NavigationService.navigateByAction(null, 'back'),
  ]) {
    soundTurn.take(silence);
    act(leave);
    expect(silence).toHaveBeenCalledTimes(1);
    silence.mockClear();
  }
});

test('the next screen is drawn ahead, begins when it is shown, and leaves nothing when it never is', () => {
  const definition = defineScreen(room, {}, { steps: { loadScreenView: { call: load } } });
  class RoomView extends BaseRoutedScreen<PropsOf<typeof definition>> {
    override load() {
      this.props.loadScreenViewAsync();
    }
    override renderScreen() {
      return <Text>{AppConfig.SITE_BASE}</Text>;
    }
  }
  Room.current = connectScreen(RoomView, definition) as never;
  load.mockClear();
  StoreManager.store = undefined;
  const store = StoreManager.getStore();
  const { getByText } = render(
    <Provider store={store}>
      <AppNavigation />
    </Provider>,
  );
  const slices = () => Object.keys(store.getState().screens);
  const [first] = store.getState().appNav.routes;
  AppConfig.updateAppConfig({ SITE_BASE: 'before' });
  act(() => void store.dispatch(setParams(first?.key ?? '', { next: room })));
  expect(slices()).toEqual([room]);
  act(() => NavigationService.navigateToPage(null, 'screens.me.about'));
  expect(slices()).toEqual([]);

  act(() => NavigationService.goBack());
  const drawn = getByText('before');
  expect(drawn.closest('[style*="none"]')).not.toBeNull();
  expect(load).not.toHaveBeenCalled();
  AppConfig.updateAppConfig({ SITE_BASE: 'after' });
  act(() => void store.dispatch(reset(room)));
  expect(getByText('after')).toBe(drawn);
  expect(drawn.closest('[style*="none"]')).toBeNull();
  expect(load).toHaveBeenCalledOnce();
  expect(slices()).toEqual([room]);
});
