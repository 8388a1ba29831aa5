import { act, fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import type { Callbacks } from '#/common/callbacks';
import { NavigationService } from '#/navigation/NavigationService';
import { navigate, reset } from '#/navigation/router';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { defineScreen } from '#/store/defineScreen';
import { SessionActionTypes } from '#/store/session/actionTypes';
import { openScreen, Refusal } from '../../../test/openScreen';
import { Text } from '../ui/Text';
import { TextInput } from '../ui/TextInput';
import { BaseAuthorizedScreen } from './BaseAuthorizedScreen';
import { on } from './BaseReducerScreen';
import { connectScreen } from './connectScreen';
import type { PropsOf } from './screenProps';

const ask =
  (path: string) =>
  (_: undefined, ...ends: Callbacks<unknown>) =>
    ApiClient.post(path, {}, ...ends);
const example = defineScreen(
  'screens.example',
  {},
  {
    steps: {
      loadScreenView: { call: ask('/load') },
      save: { call: ask('/save') },
      rename: { call: ask('/rename') },
    },
  },
);
const { loadScreenView, save } = example.steps;

const handler = vi.fn();
class Example extends BaseAuthorizedScreen<PropsOf<typeof example>> {
  override keepsContent = false;
  override load() {
    this.props.loadScreenViewAsync();
  }
  override get actionHandlers() {
    return {
      ...on(save, { done: () => handler('saved'), error: () => handler('not saved') }),
      ...on(loadScreenView, { done: () => handler('loaded') }),
    };
  }
  override renderScreen() {
    return (
      <>
        <Text>content</Text>
        <TextInput accessibilityLabel="name" />
      </>
    );
  }
}
const ExampleScreen = connectScreen(Example, example);

const open = (answers = {}) =>
  openScreen<Example>(ExampleScreen, { answers: { '/load': 1, '/save': 2, '/rename': 3, ...answers } });
const refuse = (code: number, message?: string) => () => {
  throw new Refusal(code, message);
};

beforeEach(() => handler.mockClear());

test('each end of a step reaches its handler once, however many come together', async () => {
  const { screen, settle, store } = await open();
  expect(handler.mock.calls).toEqual([['loaded']]);
  act(() => {
    screen.props.saveAsync();
    // an answer from the cache comes in the same turn, and a fresh one later
    store.dispatch({ type: save.SUCCESS, parentType: save.ASYNC, data: 1 });
    store.dispatch({ type: loadScreenView.ASYNC });
    store.dispatch({ type: loadScreenView.SUCCESS, parentType: loadScreenView.ASYNC });
  });
  await settle();
  expect(handler.mock.calls).toEqual([['loaded'], ['saved'], ['loaded']]);
});

test('a failure without a handler is shown, one that is listed without `error` is not', async () => {
  const { screen, settle, findByText, queryByText } = await open({ '/rename': refuse(7, 'No such name') });
  screen.props.renameAsync();
  await settle();
  await findByText('No such name');
  expect(queryByText('content')).not.toBeNull();
});

test('a failed load gives the page that explains it, and its button loads again', async () => {
  let fails = true;
  const opened = await open({ '/load': () => (fails ? refuse(-101, 'Server not available')() : 1) });
  await opened.findByText('Page load failed. Reason: Server not available Code: -101');
  expect(opened.queryByText('Server not available')).toBeNull();
  // Whatever else ends meanwhile, there is nothing to show yet.
  opened.screen.props.saveAsync();
  await opened.settle();
  expect(opened.queryByText('content')).toBeNull();
  fails = false;
  opened.getByText('Reload').click();
  await opened.settle();
  opened.getByText('content');
});

test('a screen may keep what is there when it loads again in vain', async () => {
  let fails = true;
  const opened = await open({ '/load': () => (fails ? refuse(-101, 'Server not available')() : 1) });
  opened.screen.keepsContent = true;
  const load = async () => {
    act(() => opened.screen.refreshScreen());
    await opened.settle();
  };
  await load();
  opened.getByText('Reload');
  fails = false;
  await load();
  fails = true;
  await load();
  opened.getByText('content');
  opened.getByText('Server not available');
});

test('an error goes when its step begins again, by a tap, when somebody types, and when the screen is left', async () => {
  const { screen, settle, getByText, queryByText, getByLabelText, cover } = await open({
    '/rename': refuse(7, 'No'),
  });
  const leave = vi.fn();
  const fail = async () => {
    screen.props.renameAsync();
    await settle();
    expect(queryByText('No')).not.toBeNull();
  };
  await fail();
  act(() => screen.props.saveAsync());
  expect(queryByText('No')).not.toBeNull();
  act(() => screen.props.renameAsync());
  expect(queryByText('No')).toBeNull();
  await settle();

  fireEvent.change(getByLabelText('name'), { target: { value: 'a' } });
  expect(queryByText('No')).toBeNull();

  await fail();
  fireEvent.click(getByText('No'));
  expect(queryByText('No')).toBeNull();

  await fail();
  await cover(true);
  expect(queryByText('No')).toBeNull();

  // One that leads somewhere isn't lost by a touch, and leads nowhere once the screen is left.
  await cover(false);
  act(() => screen.displayError({ message: 'No' }, leave));
  fireEvent.change(getByLabelText('name'), { target: { value: 'b' } });
  expect(queryByText('No')).not.toBeNull();
  await cover(true);
  expect(queryByText('No')).toBeNull();
  expect(leave).not.toHaveBeenCalled();

  // Who writes to somebody meanwhile has to hear of it, too.
  await fail();
  fireEvent.change(getByLabelText('name'), { target: { value: 'c' } });
  expect(queryByText('No')).not.toBeNull();
});

test('of two calls of one step each tells how it ends', async () => {
  const { screen, settle } = await open();
  act(() => {
    screen.props.saveAsync();
    screen.props.saveAsync();
  });
  await settle();
  expect(handler.mock.calls).toEqual([['loaded'], ['saved'], ['saved']]);
});

test('a page that is shown stays when a later check fails', async () => {
  const { store, settle, getByText } = await open();
  act(() => {
    store.dispatch({
      type: loadScreenView.FAILURE,
      parentType: loadScreenView.ASYNC,
      error: { code: 1, message: 'lost' },
    });
  });
  await settle();
  getByText('content');
});

test('what was sent doesn’t stay in the store when it is refused', async () => {
  const { screen, store, settle } = await open();
  const trace = { url: '/save', params: { password: 'digest' } };
  store.dispatch({ type: save.FAILURE, parentType: save.ASYNC, error: { code: 1, message: 'No', trace } });
  await settle();
  expect(screen.getExecutedAction(save)?.error?.message).toBe('No');
  expect(JSON.stringify(store.getState())).not.toContain('digest');
});

test('a screen sends whoever is no longer signed in to the start, with no way back', async () => {
  const { store, settle } = await open();
  store.dispatch(reset('navigators.main'));
  store.dispatch(navigate('screens.conversation.chat'));
  await settle();
  const routes = () => store.getState().appNav.routes.map(({ routeName }) => routeName);
  expect(routes()).toEqual(['navigators.main', 'screens.conversation.chat']);
  act(() => {
    store.dispatch({ type: SessionActionTypes.LOGOUT_SUCCESS });
  });
  await settle();
  expect(routes()).toEqual(['screens.default']);
});

test('an answer leads nobody away from what lies over the screen', async () => {
  const { screen, store, settle, cover } = await open();
  const routes = () => store.getState().appNav.routes.map(({ routeName }) => routeName);
  handler.mockImplementationOnce(() => NavigationService.navigateToPage(null, 'screens.me.about'));
  await cover(true);
  act(() => screen.props.saveAsync());
  await settle();
  expect(handler).toHaveBeenCalledTimes(2);
  expect(routes()).toEqual(['screens.default']);
  // Whoever is seen goes where he likes meanwhile.
  NavigationService.navigateToPage(null, 'screens.me.language');
  NavigationService.goBack();
  await cover(false);
  expect(routes()).toEqual(['screens.default', 'screens.me.about']);
});

test('a slice lives from the first instance of its screen to the last', async () => {
  const first = await open();
  const slices = () => Object.keys(first.store.getState().screens);
  example.reducer.register();
  first.unmount();
  expect(slices()).toEqual(['screens.example']);
  example.reducer.unregister();
  expect(slices()).toEqual([]);
});
