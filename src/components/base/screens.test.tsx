import { act } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { navigate } from '#/navigation/router';
import { ApiClient } from '#/services/apiClient/ApiClient';
import type { StepState } from '#/store/AsyncActionReducers';
import { stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { SessionActionTypes } from '#/store/session/actionTypes';
import { openScreen, Refusal } from '../../../test/openScreen';
import { Text } from '../ui/Text';
import { BaseAuthorizedScreen } from './BaseAuthorizedScreen';
import { connectScreen } from './connectScreen';
import type { ScreenProps } from './screenProps';

const name = 'screens.example';
const types = stepTypes(name, 'loadScreenView', 'save', 'rename');
const { loadScreenView, save, rename } = types;
const INITIAL_STATE: StepState = {};
const Actions = {
  loadScreenViewAsync: stepThunk(loadScreenView, (fields: { at?: string } | undefined, ok, fail) =>
    ApiClient.post('/load', fields, ok, fail),
  ),
  saveAsync: stepThunk(save, (_: undefined, ok, fail) => ApiClient.post('/save', {}, ok, fail)),
  renameAsync: stepThunk(rename, (_: undefined, ok, fail) => ApiClient.post('/rename', {}, ok, fail)),
};
const reducer = new DynamicReducer(name, createReducer(INITIAL_STATE, stepHandlers(...Object.values(types))));

const handler = vi.fn();
class Example extends BaseAuthorizedScreen<ScreenProps<StepState, typeof Actions>> {
  override get routeName() {
    return name;
  }
  override get reducer() {
    return reducer;
  }
  override get actionHandlers() {
    return {
      [save.ASYNC]: { done: () => handler('saved'), error: () => handler('not saved') },
      [loadScreenView.ASYNC]: { done: () => handler('loaded') },
    };
  }
  override componentDidMount() {
    super.componentDidMount();
    this.props.loadScreenViewAsync();
  }
  override renderScreen() {
    return <Text>content</Text>;
  }
}
const ExampleScreen = connectScreen(Example, { reducer, INITIAL_STATE, Actions });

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
  expect(opened.queryByText('content')).toBeNull();
  fails = false;
  opened.getByText('Reload').click();
  await opened.settle();
  opened.getByText('content');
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

test('a screen sends whoever is no longer signed in to the start', async () => {
  const { store, settle } = await open();
  store.dispatch(navigate('screens.conversation.chat'));
  await settle();
  const routes = () => store.getState().appNav.routes.map(({ routeName }) => routeName);
  expect(routes()).toEqual(['screens.default', 'screens.conversation.chat']);
  act(() => {
    store.dispatch({ type: SessionActionTypes.LOGOUT_SUCCESS });
  });
  await settle();
  expect(routes()).toEqual(['screens.default']);
});

test('a slice lives from the first instance of its screen to the last', async () => {
  const first = await open();
  const slices = () => Object.keys(first.store.getState().screens);
  reducer.register();
  first.unmount();
  expect(slices()).toEqual([name]);
  reducer.unregister();
  expect(slices()).toEqual([]);
});
