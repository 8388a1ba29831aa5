import { Logger } from '#/common/Logger';
import { ToastHelper } from '#/components/ui/ToastHelper';
import type { ApiError } from '#/services/apiClient/types';
import type { ExecutedAction, StepState } from '#/store/AsyncActionReducers';
import type { DynamicReducer } from '#/store/DynamicReducer';
import { BaseView, notImplemented } from './BaseView';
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

/** Keeps a screen's slice while the screen lives, and tells the screen how its steps end. */
export class BaseReducerScreen<P extends ScreenProps = ScreenProps, S = unknown> extends BaseView<P, S> {
  /** The number of the last finished step that this screen has handled. */
  private handled: number;

  constructor(props: P) {
    super(props);
    Logger.log(`Lifecycle: ${this.viewName} is created.`);
    Logger.log(`Lifecycle: register reducer for ${this.viewName}`);
    this.handled = props.localState.finished?.at(-1)?.serial ?? 0;
    this.reducer.register();
  }

  // biome-ignore lint/suspicious/noExplicitAny: a screen's slice is its own matter
  get reducer(): DynamicReducer<any> {
    return notImplemented();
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
    Logger.log(`Lifecycle: ${this.viewName} is mounted.`);
  }

  /**
   * Steps are taken from the slice's list, not found by comparing two drawings: several may end between them, and
   * an answer from the cache ends a step in the turn in which it began.
   */
  override componentDidUpdate(previous: P) {
    for (const { serial, outcome, action } of this.props.localState.finished ?? []) {
      if (serial <= this.handled) continue;
      this.handled = serial;
      if (outcome === 'done') this.componentHandleActionDone(action, this.props);
      else this.componentHandleActionError(action, this.props);
    }
    const { error } = this.props.localState as { error?: unknown };
    if (error && !(previous.localState as { error?: unknown }).error)
      this.componentHandleError?.(error, this.props);
  }

  override componentWillUnmount() {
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

  getExecutedAction(startType: string): ExecutedAction | null {
    return (this.props.localState as StepState).executedActions?.[startType] ?? null;
  }

  isActionExecuting(startType: string) {
    return this.getExecutedAction(startType)?.isExecuting ?? false;
  }

  isActionDone(startType: string) {
    return this.getExecutedAction(startType)?.isDone ?? false;
  }

  displayError(error: ApiError | Message | null | undefined, onClose?: () => void) {
    if (error) ToastHelper.danger({ text: error.message, position: 'top', duration: 15_000, onClose });
  }

  displayInfo(info: Message | null | undefined, onClose?: () => void) {
    if (info) ToastHelper.success({ text: info.message, position: 'top', duration: 5_000, onClose });
  }
}
