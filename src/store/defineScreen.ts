import type { ApiError, OnFailure, OnSuccess } from '#/common/callbacks';
import {
  actionReducer,
  type ExecutedAction,
  failureReducer,
  type StepState,
  successReducer,
} from './AsyncActionReducers';
import { createReducer, type Handlers } from './createReducer';
import { DynamicReducer } from './DynamicReducer';
import { type Step, step } from './step';
import type { AppThunk } from './types';

/** How the service is asked: with the fields of the call, then a callback for the answer and one for a failure. */
// biome-ignore lint/suspicious/noExplicitAny: each call has fields and an answer of its own
type Call = (fields: any, onSuccess: OnSuccess, onFailure: OnFailure) => void;
type FieldsOf<C extends Call> = Parameters<C>[0];
type DataOf<C extends Call> = Parameters<Parameters<C>[1]>[0];
/** What the actions of a step may tell of its call: nothing where it has no fields. */
type KeptOf<C extends Call> = FieldsOf<C> extends undefined ? unknown : Partial<FieldsOf<C>>;

type StepOptions<C extends Call, S> = {
  /** May answer twice: from the cache at once, and fresh later. */
  call: C;
  /** For a step that isn't named after this screen and the verb, or that several actions share. */
  as?: Step<DataOf<C>, FieldsOf<C>>;
  /** The fields that the step's actions carry. No other field of the call gets into the store. */
  keeps?: readonly (Exclude<keyof FieldsOf<C>, 'type' | 'data' | 'error'> & string)[];
  /** Whether a call makes those before it void, as a search does. So it is with the screen's own load anyway. */
  latest?: boolean;
  // What changes in the slice as the step begins and ends. `fields` are those of this very call.
  start?: (state: S, fields: FieldsOf<C>) => Partial<S>;
  success?: (state: S, data: DataOf<C>, fields: FieldsOf<C>) => Partial<S>;
  failure?: (state: S, error: ApiError, fields: FieldsOf<C>) => Partial<S>;
  /** What is dispatched after each answer. A step that goes on with the work takes `onEnd` over. */
  next?: (data: DataOf<C>, fields: FieldsOf<C>, onEnd?: OnEnd) => AppThunk<unknown> | { type: string };
};

// biome-ignore lint/suspicious/noExplicitAny: each change knows its own fields
type Changes<S> = Record<string, (state: S, fields: any) => Partial<S>>;

/** Written as a method, so that a listener may say what it expects of the action. What it doesn't say is unknown. */
type Listener<S> = { hear(state: S, action: Record<string, unknown>): Partial<S> }['hear'];

/** Hears how one call has ended, also when the slice has gone meanwhile. */
type OnEnd = (action: ExecutedAction) => void;

type Thunks<C extends Record<string, Call>> = {
  [V in keyof C & string as `${V}Async`]: undefined extends FieldsOf<C[V]>
    ? (fields?: FieldsOf<C[V]>, onEnd?: OnEnd) => AppThunk
    : (fields: FieldsOf<C[V]>, onEnd?: OnEnd) => AppThunk;
};
type Creators<M> = {
  [V in keyof M]: M[V] extends (state: never, fields: infer Fields) => unknown
    ? unknown extends Fields
      ? () => { type: string }
      : (fields: Fields & { type?: never }) => { type: string }
    : never;
};

type Options<S, C extends Record<string, Call>, M, A> = {
  /** Work with the service, each by its verb: `save` is called as `saveAsync`. */
  steps?: { [V in keyof C]: StepOptions<C[V], S> };
  /** Other changes of the slice, each called by its name. */
  changes?: M & Changes<S>;
  /** What other parts of the app do, by action type. */
  hears?: Record<string, Listener<NoInfer<S>>>;
  /** Steps of others that are noted in this slice, too, so that the screen learns how they end. */
  follows?: readonly Step[];
  /** Actions from elsewhere that the screen needs. */
  actions?: A;
};

const LOADS = ['loadScreenView', 'refreshScreen'];

/** Makes the action that runs a step: tells the store of the start, calls the service, tells the store of the end. */
function thunkOf<S>(
  { ASYNC, SUCCESS, FAILURE, keeps }: Step,
  { call, latest, start, success, failure, next }: StepOptions<Call, S>,
) {
  let calls = 0;
  return (fields?: Record<string, unknown>, onEnd?: OnEnd): AppThunk =>
    (dispatch) => {
      calls += 1;
      const number = calls;
      const isVoid = () => latest && number !== calls;
      let isRepeated = false;
      const ended = { type: ASYNC, isExecuting: false };
      const kept = Object.fromEntries(keeps.map((name) => [name, fields?.[name]]));
      const tell = (action: { type: string }, change?: (state: S) => Partial<S>) =>
        dispatch({
          ...kept,
          ...action,
          postReducer: change && ((state: S) => ({ ...state, ...change(state) })),
        });

      tell({ type: ASYNC }, start && ((state) => start(state, fields)));
      call(
        fields,
        (data) => {
          if (isVoid()) return;
          const action = { type: SUCCESS, parentType: ASYNC, data, isRepeated };
          isRepeated = true;
          tell(action, success && ((state) => success(state, data, fields)));
          if (!action.isRepeated) onEnd?.({ ...kept, ...ended, isDone: true, error: null, data });
          if (next) dispatch(next(data, fields, onEnd) as AppThunk);
        },
        (error) => {
          if (isVoid()) return;
          const action = { type: FAILURE, parentType: ASYNC, error, isRepeated };
          tell(action, failure && ((state) => failure(state, error, fields)));
          onEnd?.({ ...kept, ...ended, isDone: false, error });
        },
      );
    };
}

/**
 * All that a screen keeps in the store: its slice, its steps with the service and its actions. Whatever changes the
 * slice returns the changed fields only.
 */
export function defineScreen<
  Name extends string,
  S extends object,
  C extends Record<string, Call> = Record<never, Call>,
  M extends Changes<S> = Record<never, never>,
  A extends object = object,
>(
  name: Name,
  initial: S,
  { steps = {} as never, changes = {} as never, hears = {}, follows = [], actions }: Options<S, C, M, A> = {},
) {
  const INITIAL_STATE: S & StepState = initial;
  const types: Record<string, Step> = {};
  const creators: Record<string, unknown> = { ...actions };
  const handlers: Handlers<S & StepState> = {};
  /** What a step of others changes belongs to their slice. */
  const note = ({ ASYNC, SUCCESS, FAILURE }: Step, isOwn: boolean) => {
    const reducers = { [ASYNC]: actionReducer, [SUCCESS]: successReducer, [FAILURE]: failureReducer };
    for (const [type, reduce] of Object.entries(reducers))
      handlers[type] = isOwn ? reduce : (state, { postReducer: _, ...action }) => reduce(state, action);
  };
  const hear = (type: string, change: Changes<S>[string]) => {
    const noted = handlers[type];
    handlers[type] = (before, action) => {
      const state = noted ? noted(before, action) : before;
      return { ...state, ...change(state, action) };
    };
  };

  for (const [verb, options] of Object.entries<StepOptions<Call, S>>(steps)) {
    const { as = step(`${name}.${verb}`), keeps = [], latest = LOADS.includes(verb) } = options;
    const own = { ...as, keeps: [...as.keeps, ...keeps] };
    types[verb] = own;
    creators[`${verb}Async`] = thunkOf(own, { ...options, latest });
    note(own, true);
  }
  for (const each of follows) note(each, false);
  for (const [verb, change] of Object.entries<Changes<S>[string]>(changes)) {
    const type = `${name}.${verb}`;
    creators[verb] = (fields?: object) => ({ ...fields, type });
    hear(type, (state, { type: _, ...fields }) => change(state, fields));
  }
  for (const [type, change] of Object.entries(hears)) hear(type, change);

  return {
    /** Where several screens share the slice, each lays its own over it: `{ ...plan, routeName: parlova.level }`. */
    routeName: name,
    INITIAL_STATE,
    steps: types as { [V in keyof C]: Step<DataOf<C[V]>, KeptOf<C[V]>> },
    reducer: new DynamicReducer(name, createReducer(INITIAL_STATE, handlers)),
    Actions: creators as Thunks<C> & Creators<M> & A,
  };
}
