import '#/assemble';

import { act, render } from '@testing-library/react';
import type { ComponentType, Ref } from 'react';
import { Provider } from 'react-redux';
import { vi } from 'vitest';

import type { ApiError } from '#/common/callbacks';
import { hostState } from '#/common/hostState';
import { BaseReducerScreen } from '#/components/base/BaseReducerScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { BottomInputRoot } from '#/components/ui/BottomInputRoot';
import { ScreenIsShown } from '#/components/ui/Layer';
import { RootHost } from '#/components/ui/RootHost';
import type { Navigation } from '#/navigation/NavigationService';
import type { RouteName } from '#/navigation/routeNames';
import type { RouteParams } from '#/navigation/router';
import { ApiClient } from '#/services/apiClient/ApiClient';
import type { OnOffline } from '#/services/apiClient/types';
import { DynamicReducer } from '#/store/DynamicReducer';
import { StoreManager } from '#/store/StoreManager';

// biome-ignore lint/suspicious/noExplicitAny: a test knows what its screen sends
type Sent = any;

/**
 * What the service answers on a path: the data itself, or a function of the fields. Throw a `Refusal` to refuse or
 * `noNetwork` to be out of reach, return a promise to answer later.
 */
export type Answers = Record<string, unknown | ((fields: Sent) => unknown)>;

export class Refusal {
  constructor(
    readonly code: number,
    readonly message = 'Refused.',
    readonly data?: unknown,
  ) {}
}

export const noNetwork = new Refusal(-102, 'Network not available');

type Options = {
  answers?: Answers;
  /** Null for nobody. */
  userId?: string | null;
  /** What the opener of the screen passes. */
  navParams?: RouteParams;
  routeName?: RouteName;
};

/** Mounts a screen as the app does, in a store of its own, before a service that answers what it is told. */
export async function openScreen<S = Sent>(
  Screen: ComponentType<{ navigation: Navigation; ref?: Ref<S> }>,
  { answers = {}, userId = 'student', navParams, routeName = 'screens.example' }: Options = {},
) {
  DynamicReducer.dropAll();
  StoreManager.store = undefined;
  const store = StoreManager.getStore();
  Object.assign(store.getState().session, { userId });

  const calls: { path: string; fields: Sent }[] = [];
  /** How many calls will be answered in a moment. */
  let due = 0;
  const answer = (
    path: string,
    fields?: object | null,
    onSuccess?: (data: Sent) => void,
    onFailure?: (error: ApiError) => void,
    onOffline?: OnOffline,
  ) => {
    calls.push({ path, fields });
    due += 1;
    const refuse = (error: unknown) => {
      if (!(error instanceof Refusal)) throw error;
      const { code, message, data } = error;
      if (onOffline && error === noNetwork) onOffline({ problem: 'NETWORK_ERROR' });
      else onFailure?.({ code, message, data });
    };
    setTimeout(() => {
      due -= 1;
      const told = answers[path];
      try {
        if (!(path in answers)) throw new Refusal(404, `The test says nothing of ${path}.`);
        const data = typeof told === 'function' ? told(fields) : told;
        if (data instanceof Promise) void data.then(onSuccess, refuse);
        else onSuccess?.(structuredClone(data));
      } catch (error) {
        refuse(error);
      }
    });
  };
  for (const method of ['get', 'post', 'forceGet', 'forcePost'] as const)
    vi.spyOn(ApiClient, method).mockImplementation((path, fields, ...ends) =>
      answer(path, fields, ends[0], ends[1]),
    );
  for (const method of ['getWithOffline', 'postWithOffline'] as const)
    vi.spyOn(ApiClient, method).mockImplementation(
      async (...[path, fields, done, failed, offline = () => {}]) =>
        answer(path, fields, done, failed, offline),
    );

  const done = vi.spyOn(BaseReducerScreen.prototype, 'componentHandleActionDone');
  const failed = vi.spyOn(BaseReducerScreen.prototype, 'componentHandleActionError');

  let screen: S | null = null;
  const keep = (instance: S | null) => {
    screen = instance;
  };
  // As in the app, a screen that changes its own parameters is drawn again with them.
  const route = hostState<{ params?: RouteParams; isShown: boolean }>({
    params: navParams && { navParams },
    isShown: true,
  });
  const setParams = vi.fn((changes: RouteParams) => {
    const { params, isShown } = route.get();
    route.set({ params: { ...params, ...changes }, isShown });
  });
  const navigate = vi.fn();
  const Opened = () => {
    const { params, isShown } = route.use();
    const state = { key: 'opened', routeName, params };
    return (
      <ScreenIsShown value={isShown}>
        <Screen navigation={{ state, isShown, setParams, navigate }} ref={keep} />
      </ScreenIsShown>
    );
  };
  const view = render(
    <Provider store={store}>
      <RootHost>
        <BottomInputRoot>
          <Opened />
        </BottomInputRoot>
      </RootHost>
    </Provider>,
  );
  /** Lets everything happen that is due now: answers, and what the screen makes of them. */
  const settle = async () => {
    let before: unknown;
    // A screen that looks for something again and again never comes to rest.
    for (let turn = 0; turn < 10 && (due > 0 || store.getState() !== before); turn += 1) {
      before = store.getState();
      // A busy computer may be late with what was due before: the second timer stands behind it.
      await act(() => new Promise<void>((ready) => void setTimeout(() => setTimeout(ready), 5)));
    }
    // One that doesn't call `super.componentDidUpdate` hears nothing of its steps, and nobody would notice.
    const { heard, props } = (screen ?? {}) as { heard?: unknown; props?: ScreenProps };
    if (props?.localState && heard !== props.localState.events?.at(-1))
      throw new Error(`${routeName} hasn't heard of its last step: does it call super.componentDidUpdate?`);
  };
  await settle();
  return {
    ...view,
    store,
    settle,
    /** The calls that the service has received. */
    calls,
    /** Somebody navigates to the open screen with other parameters. */
    changeParams: (changed: RouteParams) => {
      setParams({ navParams: changed });
      return settle();
    },
    /** Another screen or tab covers this one, or uncovers it. */
    cover: (isCovered: boolean) => {
      route.set({ ...route.get(), isShown: !isCovered });
      return settle();
    },
    /** The screen's own object. */
    get screen() {
      return screen as S;
    },
    /** The steps whose end the screen has been told of, as "done" or "failed" and the step's start type. */
    get handled() {
      return [
        ...done.mock.calls.map(([{ type }], i) => ({
          told: `done ${type}`,
          at: done.mock.invocationCallOrder[i],
        })),
        ...failed.mock.calls.map(([{ type }], i) => ({
          told: `failed ${type}`,
          at: failed.mock.invocationCallOrder[i],
        })),
      ]
        .sort((a, b) => (a.at ?? 0) - (b.at ?? 0))
        .map(({ told }) => told);
    },
  };
}
