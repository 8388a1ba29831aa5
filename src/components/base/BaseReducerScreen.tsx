import type { ApiError } from '#/common/callbacks';
import { Logger } from '#/common/Logger';
import { ToastHelper } from '#/components/ui/ToastHelper';
import type { ToastPlace } from '#/components/ui/ToastHost';
import type { ExecutedAction, StepEvent } from '#/store/AsyncActionReducers';
import type { DynamicReducer } from '#/store/DynamicReducer';
import type { Step } from '#/store/step';
import { BaseView } from './BaseView';
import type { ScreenProps } from './screenProps';

/** What a screen does when one of its steps has ended, by the step's start type. */
export type ActionHandlers<P> = Record<
  string,
  {
    done?: (action: ExecutedAction, props: P) => void;
    error?: (action: ExecutedAction, props: P) => void;
  }
>;

type Message = { message?: string };
/** A step, or its start type. */
type StepName = string | Pick<Step, 'ASYNC'>;

const startTypeOf = (step: StepName) => (typeof step === 'string' ? step : step.ASYNC);

/** An entry of `actionHandlers` whose actions know their types: `...on(save, { done: ({ data }) => … })`. */
export const on = <Data, Kept>(
  { ASYNC }: Step<Data, Kept>,
  ends: {
    done?: (action: { data: Data } & Kept) => void;
    error?: (action: { error: ApiError } & Kept) => void;
  },
) => ({ [ASYNC]: ends }) as ActionHandlers<unknown>;

/** Keeps a screen's slice while the screen lives, and tells the screen how its steps end. */
export class BaseReducerScreen<P extends ScreenProps = ScreenProps, S = unknown> extends BaseView<P, S> {
  /** The last event of the slice that this screen has heard of. */
  private heard: StepEvent | undefined;
  /** The step whose end is being handled now. */
  private ending: string | undefined;
  /** The error that this screen shows: the step that failed, if any, and what takes the message away. */
  private shownError: { step?: string; takeAway: () => void } | undefined;

  private messagePlace: ToastPlace = 'top';
  protected isGone = false;

  constructor(props: P) {
    super(props);
    Logger.log(`Lifecycle: ${this.viewName} is created.`);
    Logger.log(`Lifecycle: register reducer for ${this.viewName}`);
    this.heard = props.localState.events?.at(-1);
    this.reducer.prepare();
  }

  // biome-ignore lint/suspicious/noExplicitAny: a screen's slice is its own matter
  get reducer(): DynamicReducer<any> {
    return this.props.slice;
  }

  get actionHandlers(): ActionHandlers<P> {
    return {};
  }

  /** Whether the screen works with answers that wait on the device. */
  get supportOffline() {
    return false;
  }

  componentHandleError?(error: unknown, props: P): void;

  override componentDidMount() {
    super.componentDidMount();
    this.isGone = false;
    this.reducer.register();
    Logger.log(`Lifecycle: ${this.viewName} is mounted.`);
  }

  /**
   * Steps are taken from the slice's list, not found by comparing two drawings: several may end between them, and
   * an answer from the cache ends a step in the turn in which it began. A list that doesn't hold the last event heard
   * of is all new.
   */
  override componentDidUpdate(previous: P, _previousState?: unknown) {
    if (previous.navigation.isShown && !this.props.navigation.isShown) this.takeErrorAway();
    const { events = [] } = this.props.localState;
    const news = events.slice(events.indexOf(this.heard as StepEvent) + 1);
    this.heard = events.at(-1) ?? this.heard;
    for (const event of news) this.hear(event);
    const { error } = this.props.localState as { error?: unknown };
    if (error && !(previous.localState as { error?: unknown }).error)
      this.componentHandleError?.(error, this.props);
  }

  protected hear({ kind, action }: StepEvent) {
    const { step = action.type } = this.shownError ?? {};
    if (kind === 'begun' && step === action.type) this.takeErrorAway();
    this.ending = action.type;
    if (kind === 'done') this.componentHandleActionDone(action, this.props);
    if (kind === 'error') this.componentHandleActionError(action, this.props);
    this.ending = undefined;
  }

  override componentWillUnmount() {
    this.isGone = true;
    this.takeErrorAway();
    Logger.log(`Lifecycle: unregister reducer for ${this.viewName}`);
    this.reducer.unregister();
    Logger.log(`Lifecycle: ${this.viewName} is destroyed.`);
  }

  componentHandleActionDone(action: ExecutedAction, props: P) {
    if (action.type) this.actionHandlers[action.type]?.done?.(action, props);
  }

  /** A step that the screen lists without `error` fails silently; one that it doesn't list shows a toast. */
  componentHandleActionError(action: ExecutedAction, props: P) {
    if (!action.type) return;
    const handlers = this.actionHandlers[action.type];
    if (handlers) handlers.error?.(action, props);
    else this.displayError(action.error);
  }

  getExecutedAction(step: StepName): ExecutedAction | null {
    return this.props.localState.executedActions?.[startTypeOf(step)] ?? null;
  }

  /** Of several steps the one that has begun or ended last. */
  protected latestOf(steps: StepName[]): ExecutedAction | null {
    const actions = steps.map((step) => this.getExecutedAction(step));
    return actions.reduce((one, other) => ((other?.place ?? 0) > (one?.place ?? 0) ? other : one), null);
  }

  isActionExecuting(step: StepName) {
    return this.getExecutedAction(step)?.isExecuting ?? false;
  }

  isActionDone(step: StepName) {
    return this.getExecutedAction(step)?.isDone ?? false;
  }

  /** What the service has answered to a step. */
  answerTo<Data>(step: Step<Data>): Data | undefined {
    return this.getExecutedAction(step)?.data as Data | undefined;
  }

  /**
   * The message belongs to the screen: it goes when the step that failed begins again (for a form's own check: any
   * step), when somebody types, and when the screen is left. What shall outlive the screen is said with `ToastHelper`.
   * Once the screen has gone, it soon leaves the rows of another one free.
   */
  displayError(
    error: ApiError | Message | null | undefined,
    onClose?: () => void,
    step: StepName | undefined = this.ending,
  ) {
    if (!error) return;
    const takeAway = ToastHelper.danger({
      text: error.message,
      position: this.messagePlace,
      duration: this.isGone ? 5_000 : 15_000,
      onClose,
      // One that leads somewhere when it closes isn't lost by a touch, nor is one while somebody writes elsewhere.
      untilTyping: !onClose && !this.isGone && this.props.navigation.isShown,
    });
    this.shownError = { step: step && startTypeOf(step), takeAway };
  }

  /** Where errors hide nothing that is pressed. */
  protected placeMessages = (place: ToastPlace) => {
    this.messagePlace = place;
  };

  protected takeErrorAway() {
    this.shownError?.takeAway();
    this.shownError = undefined;
  }

  displayInfo(info: Message | null | undefined, onClose?: () => void) {
    if (info) ToastHelper.success({ text: info.message, position: 'top', duration: 5_000, onClose });
  }
}
