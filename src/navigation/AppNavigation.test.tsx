import '#/assemble';

import { act, fireEvent, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';

import type { Callbacks } from '#/common/callbacks';
import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { soundTurn } from '#/components/media/soundTurn';
import { defineScreen } from '#/store/defineScreen';
import { StoreManager } from '#/store/StoreManager';
import { AppNavigation } from './AppNavigation';
import { NavigationService } from './NavigationService';

const { room, load, Room } = vi.hoisted(() => ({
  room: 'screens.plazzo.roomSetting' as const,
  load: vi.fn<(...given: [undefined, ...Callbacks]) => void>(),
  Room: { current: (): unknown => null },
}));
vi.mock('./routes', () => ({ screenOf: (name: string) => (name === room ? Room.current : () => null) }));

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
  Room.current = connectScreen(RoomView, definition) as never;
  StoreManager.store = undefined;
  render(
    <Provider store={StoreManager.getStore()}>
      <AppNavigation />
    </Provider>,
  );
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

test('no sound goes on when another screen covers its own, or when that is left', () => {
  StoreManager.store = undefined;
  Room.current = () => null;
  render(
    <Provider store={StoreManager.getStore()}>
      <AppNavigation />
    </Provider>,
  );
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
