import type { UnknownAction } from 'redux';

import type { ApiError } from '#/common/callbacks';
import { Logger } from '#/common/Logger';

/** What a slice knows of one asynchronous step: the fields of its start action and how it went. */
export type ExecutedAction<Data = unknown> = {
  type: string;
  isExecuting: boolean;
  isDone: boolean;
  error: ApiError | null;
  data?: Data;
  /** How many calls of the step are under way. */
  running?: number;
  /** Whether it has ever been answered. */
  isKnown?: boolean;
  /** Its place in the order in which the steps changed: the highest changed last. */
  place?: number;
  // biome-ignore lint/suspicious/noExplicitAny: the start action's own fields
  [field: string]: any;
};

/** How a step went on, with the fields of its own start: it may have begun again meanwhile. */
export type StepEvent = { kind: 'begun' | 'done' | 'error'; action: ExecutedAction };

/** The fields that the three reducers keep in a slice. */
export type StepState = {
  executedActions?: Record<string, ExecutedAction>;
  /** The entry that changed last. */
  action?: ExecutedAction;
  /** What has happened of late, the latest last. A screen sees several changes of the store as one. */
  events?: StepEvent[];
};

/** Puts fields of an answer into the slice, after the step itself has been noted. */
// biome-ignore lint/suspicious/noExplicitAny: a post-step knows the shape of its own slice and action
export type PostReducer = (state: any, action: any) => any;

export type StepAction = UnknownAction & {
  parentType?: string;
  data?: unknown;
  error?: ApiError;
  postReducer?: PostReducer;
  /** The call has answered before, from the cache. */
  isRepeated?: boolean;
};

/** Far more than can happen between two drawings of a screen. */
const KEPT = 30;

/** What an action tells of its step. The fresh answer that follows one from the cache tells nothing new. */
function kindOf(entry: ExecutedAction, before?: ExecutedAction, isRepeated?: boolean) {
  if (entry.isExecuting) return 'begun';
  if (!before) return undefined;
  const { running = 0 } = before;
  if (entry.error) return running > 0 || !before.error ? 'error' : undefined;
  return entry.isDone && !isRepeated && (running > 0 || !before.isDone) ? 'done' : undefined;
}

function note<S extends StepState>(state: S, action: StepAction, changed: ExecutedAction): S {
  const { type, parentType, postReducer, isRepeated, ...fields } = action;
  const before = state.executedActions?.[changed.type];
  const kind = kindOf(changed, before, isRepeated);
  // The same step may be under way several times.
  const running = Math.max(0, (before?.running ?? 0) + (kind === 'begun' ? 1 : isRepeated ? 0 : -1));
  const isKnown = changed.isDone || before?.isKnown;
  const entry = { ...changed, running, isKnown, place: (state.action?.place ?? 0) + 1 };
  const events = kind
    ? [...(state.events ?? []).slice(1 - KEPT), { kind, action: { ...entry, ...fields } } as const]
    : state.events;
  const next = {
    ...state,
    executedActions: { ...state.executedActions, [entry.type]: entry },
    action: entry,
    events,
  };
  // A post-step may set the slice up anew; the screen hears of the step all the same.
  return postReducer ? { ...postReducer(next, action), events } : next;
}

function previous(state: StepState, { parentType }: StepAction): ExecutedAction {
  if (!parentType)
    Logger.throw(
      'action.parentType should be not null or undefined. Please check your settings for your async action.',
    );
  const type = parentType ?? '';
  return { isDone: false, error: null, ...state.executedActions?.[type], type, isExecuting: false };
}

/** The post-step isn't kept: it knows all that the step was called with, such as a password. */
export const actionReducer = <S extends StepState>(state: S, action: StepAction): S => {
  const { postReducer: _, ...kept } = action;
  return note(state, action, { ...kept, isExecuting: true, isDone: false, error: null });
};

/** What a screen began that has gone isn't done for the one that was opened after it. */
export const successReducer = <S extends StepState>(state: S, action: StepAction): S =>
  note(state, action, {
    ...previous(state, action),
    isDone: state.executedActions?.[action.parentType ?? ''] !== undefined,
    error: null,
    data: action.data,
  });

/** What was sent isn't kept: a refused sign-in would leave the password's digest behind. */
export const failureReducer = <S extends StepState>(state: S, { error, ...action }: StepAction): S =>
  note(state, action, {
    ...previous(state, action),
    error: error?.trace ? { ...error, trace: undefined } : (error ?? null),
  });
