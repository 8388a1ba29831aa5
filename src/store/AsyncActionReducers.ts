import type { UnknownAction } from 'redux';

import { Logger } from '#/common/Logger';
import type { ApiError } from '#/services/apiClient/types';

/** What a slice knows of one asynchronous step: the fields of its start action and how it went. */
export type ExecutedAction<Data = unknown> = {
  type: string;
  isExecuting: boolean;
  isDone: boolean;
  error: ApiError | null;
  data?: Data;
  // biome-ignore lint/suspicious/noExplicitAny: the start action's own fields
  [field: string]: any;
};

/** A step that has ended, numbered so that each screen can tell which ones it has handled. */
type FinishedAction = { serial: number; outcome: 'done' | 'error'; action: ExecutedAction };

/** The fields that the three reducers keep in a slice. */
export type StepState = {
  executedActions?: Record<string, ExecutedAction>;
  /** The entry that changed last. */
  action?: ExecutedAction;
  finished?: FinishedAction[];
};

/** Puts fields of an answer into the slice, after the step itself has been noted. */
// biome-ignore lint/suspicious/noExplicitAny: a post-step knows the shape of its own slice and action
export type PostReducer = (state: any, action: any) => any;

export type StepAction = UnknownAction & {
  parentType?: string;
  data?: unknown;
  error?: ApiError;
  postReducer?: PostReducer;
};

/** Far more than can end between two drawings of a screen. */
const KEPT = 30;

function note<S extends StepState>(state: S, action: StepAction, entry: ExecutedAction): S {
  const before = state.executedActions?.[entry.type];
  const outcome =
    before && (entry.isDone && !before.isDone ? 'done' : entry.error && !before.error ? 'error' : undefined);
  const finished = state.finished ?? [];
  const next = {
    ...state,
    executedActions: { ...state.executedActions, [entry.type]: entry },
    action: entry,
    finished: outcome
      ? [...finished.slice(1 - KEPT), { serial: (finished.at(-1)?.serial ?? 0) + 1, outcome, action: entry }]
      : finished,
  };
  return action.postReducer ? action.postReducer(next, action) : next;
}

function previous(state: StepState, { parentType }: StepAction): ExecutedAction {
  if (!parentType)
    Logger.throw(
      'action.parentType should be not null or undefined. Please check your settings for your async action.',
    );
  const type = parentType ?? '';
  return { isDone: false, error: null, ...state.executedActions?.[type], type, isExecuting: false };
}

export const actionReducer = <S extends StepState>(state: S, action: StepAction): S =>
  note(state, action, { ...action, isExecuting: true, isDone: false, error: null });

export const successReducer = <S extends StepState>(state: S, action: StepAction): S =>
  note(state, action, {
    ...previous(state, action),
    isDone: true,
    error: null,
    data: action.data,
    postReducer: action.postReducer,
  });

export const failureReducer = <S extends StepState>(state: S, action: StepAction): S =>
  note(state, action, {
    ...previous(state, action),
    error: action.error ?? null,
    postReducer: action.postReducer,
  });
