import { act, render } from '@testing-library/react';
import type { ComponentType, Ref } from 'react';
import { Provider } from 'react-redux';
import { vi } from 'vitest';

import { BaseReducerScreen } from '#/components/base/BaseReducerScreen';
import { RootHost } from '#/components/ui/RootHost';
import type { Navigation } from '#/navigation/NavigationService';
import type { RouteName } from '#/navigation/routeNames';
import type { RouteParams } from '#/navigation/router';
import { ApiClient } from '#/services/apiClient/ApiClient';
import type { ApiError } from '#/services/apiClient/types';
import { DynamicReducer } from '#/store/DynamicReducer';
import { StoreManager } from '#/store/StoreManager';

// biome-ignore lint/suspicious/noExplicitAny: a test knows what its screen sends
type Sent = any;

/** What the service answers on a path: the data itself, or a function of the fields. Throw a `Refusal` to refuse. */
export type Answers = Record<string, unknown | ((fields: Sent) => unknown)>;

export class Refusal {
  constructor(
    readonly code: number,
    readonly message = 'Refused.',
    readonly data?: unknown,
  ) {}
}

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
  const answer = (
    path: string,
    fields?: object | null,
    onSuccess?: (data: Sent) => void,
    onFailure?: (error: ApiError) => void,
  ) => {
    calls.push({ path, fields });
    setTimeout(() => {
      const told = answers[path];
      try {
        if (!(path in answers)) throw new Refusal(404, `The test says nothing of ${path}.`);
        onSuccess?.(structuredClone(typeof told === 'function' ? told(fields) : told));
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        const { code, message, data } = error;
        onFailure?.({ code, message, data });
      }
    });
  };
  for (const method of ['get', 'post', 'forceGet', 'forcePost'] as const)
    vi.spyOn(ApiClient, method).mockImplementation(answer);

  const done = vi.spyOn(BaseReducerScreen.prototype, 'componentHandleActionDone');
  const failed = vi.spyOn(BaseReducerScreen.prototype, 'componentHandleActionError');

  const state = { key: 'opened', routeName, params: navParams && { navParams } };
  const navigation: Navigation = { state, setParams: vi.fn(), navigate: vi.fn() };
  let screen: S | null = null;
  const view = render(
    <Provider store={store}>
      <RootHost>
        <Screen
          navigation={navigation}
          ref={(instance: S | null) => {
            screen = instance;
          }}
        />
      </RootHost>
    </Provider>,
  );
  /** Lets everything happen that is due now: answers, and what the screen makes of them. */
  const settle = () => act(() => new Promise<void>((ready) => void setTimeout(ready, 5)));
  await settle();
  return {
    ...view,
    store,
    settle,
    /** The calls that the service has received. */
    calls,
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
