import type { Callbacks } from '#/services/apiClient/types';
import { actionReducer, failureReducer, type PostReducer, successReducer } from './AsyncActionReducers';
import type { Handlers } from './createReducer';
import type { AppThunk } from './types';

/** The three action types of one piece of work with the service: its start and its two ends. */
export type StepTypes = { ASYNC: string; SUCCESS: string; FAILURE: string };

/** The action types of a screen's steps, from its namespace and the steps' verbs. */
export const stepTypes = <V extends string>(namespace: string, ...verbs: V[]) =>
  Object.fromEntries(
    verbs.map((verb) => [
      verb,
      {
        ASYNC: `${namespace}.${verb}Async`,
        SUCCESS: `${namespace}.${verb}Success`,
        FAILURE: `${namespace}.${verb}Failure`,
      },
    ]),
  ) as Record<V, StepTypes>;

/** The entries of a screen's reducer that note how its steps go. */
// biome-ignore lint/suspicious/noExplicitAny: the slice's own type is known where the table is used
export const stepHandlers = (...steps: StepTypes[]): Handlers<any> =>
  Object.fromEntries(
    steps.flatMap(({ ASYNC, SUCCESS, FAILURE }) => [
      [ASYNC, actionReducer],
      [SUCCESS, successReducer],
      [FAILURE, failureReducer],
    ]),
  );

/** How an API object offers a call. An answer may come twice: from the cache at once, and fresh later. */
type ApiCall<Fields, Data> = (fields: Fields, ...ends: Callbacks<Data>) => void;

type PostReducers = { start?: PostReducer; success?: PostReducer; failure?: PostReducer };

/** Makes the thunk of a step: tells the store of the start, calls the service, tells the store of the end. */
export const stepThunk =
  <Fields extends object | undefined, Data>(
    { ASYNC, SUCCESS, FAILURE }: StepTypes,
    call: ApiCall<Fields, Data>,
    post: PostReducers = {},
  ) =>
  (...[fields]: undefined extends Fields ? [fields?: Fields] : [fields: Fields]): AppThunk =>
  (dispatch) => {
    dispatch({ ...fields, type: ASYNC, postReducer: post.start });
    call(
      fields as Fields,
      (data) => dispatch({ type: SUCCESS, parentType: ASYNC, data, postReducer: post.success }),
      (error) => dispatch({ type: FAILURE, parentType: ASYNC, error, postReducer: post.failure }),
    );
  };
