import type { ComponentProps, ReactNode } from 'react';

import type { ApiError } from '#/common/callbacks';
import { isGuest, isLoggedIn } from '#/common/utils/users';
import { isDeepEqual } from '#/common/utils/values';
import { upgradeCheck } from '#/components/ui/upgradeCheck';
import { NavigationService } from '#/navigation/NavigationService';
import type { ParamsOf } from '#/navigation/params';
import type { ExecutedAction, StepEvent } from '#/store/AsyncActionReducers';
import { StoreManager } from '#/store/StoreManager';
import type { TextKey } from '#/translations/keys';
import { BaseReducerScreen } from './BaseReducerScreen';
import { notImplemented } from './BaseView';
import { LoadScreenErrorHandler } from './LoadScreenErrorHandler';
import type { ScreenProps } from './screenProps';

/** What a link from outside the app hands to the screen that it opens. */
export type CallUpParam = { fromCallUpApp: boolean; callUpType: number } & Record<string, unknown>;
type CallUpHandlers = Record<number, (param: CallUpParam) => void>;

const asCallUp = (param: unknown): CallUpParam | undefined => {
  const { fromCallUpApp, callUpType } = (param ?? {}) as Partial<CallUpParam>;
  return fromCallUpApp && callUpType ? (param as CallUpParam) : undefined;
};

/** A screen of the stack: shows the load-error page, deals with links from outside. */
export class BaseRoutedScreen<P extends ScreenProps = ScreenProps, S = unknown> extends BaseReducerScreen<
  P,
  S
> {
  /** Whether what is there stays when a later load fails, and a toast tells of it in place of the load-error page. */
  keepsContent = false;
  static isGuest = isGuest;
  static isLoggedIn = isLoggedIn;
  isGuest = isGuest;
  isLoggedIn = isLoggedIn;

  override get viewName() {
    return this.routeName;
  }

  get routeName(): string {
    return this.props.routeName;
  }

  /** What the screen was opened with. */
  get params(): ParamsOf<P['routeName']> {
    return NavigationService.getNavParams<P['routeName']>(this.props);
  }

  changeParams(changes: Partial<ParamsOf<P['routeName']>>) {
    this.props.navigation.setParams({ navParams: { ...this.params, ...changes } });
  }

  /** Whether the opener wants something that is done once, such as `reload`. Asking takes the wish back. */
  takeWish(name: keyof ParamsOf<P['routeName']>): boolean {
    const isWanted = Boolean(this.params[name]);
    if (isWanted) this.changeParams({ [name]: false } as Partial<ParamsOf<P['routeName']>>);
    return isWanted;
  }

  get callUpHandlers(): CallUpHandlers {
    return {};
  }

  /** The steps whose failure replaces the screen by the load-error page. */
  get loadScreenActionTypes() {
    return [`${this.routeName}.loadScreenViewAsync`, `${this.routeName}.refreshScreenAsync`];
  }

  /** Fetches what the screen shows: when it opens, and for the load-error page's "Reload". */
  load?(): void;

  /**
   * What the phone's back key and the swipe back do in place of leaving: the same as the screen's cross, or nothing.
   * The load-error page can always be left.
   */
  onBack?(): void;

  /** Whether there is something to draw: a load has been answered, though another may be under way or have failed. */
  get isLoaded() {
    return this.loadScreenActionTypes.some((type) => this.getExecutedAction(type)?.isKnown);
  }

  refreshScreen() {
    if (this.load) return this.load();
    const { loadScreenViewAsync = notImplemented } = this.props as { loadScreenViewAsync?: () => void };
    loadScreenViewAsync();
  }

  /** The load that failed, until one begins again. A page that is shown stays when a later check fails. */
  private get failedLoad(): ExecutedAction | undefined {
    if (this.keepsContent && this.isLoaded) return undefined;
    const last = this.latestOf(this.loadScreenActionTypes);
    return last?.error && !last.isDone ? last : undefined;
  }

  /** Shows a failure in the screen's own words; the text of `key` may name the `reason` and the `code`. */
  displayAsyncActionError(error: ApiError, key: TextKey<P['routeName']>) {
    const { message: reason, code } = error;
    this.displayError({ ...error, message: this.props.t(key, { reason, code }) });
  }

  override componentDidMount() {
    super.componentDidMount();
    if (this.onBack) this.props.navigation.setParams({ onBack: this.goBack });
    this.load?.();
  }

  override componentWillUnmount() {
    clearTimeout(this.delay);
    // Inside another screen it may go while the route stays.
    if (this.onBack) this.props.navigation.setParams({ onBack: undefined });
    super.componentWillUnmount();
  }

  private goBack = () => {
    if (this.failedLoad) NavigationService.goBack();
    else this.onBack?.();
  };

  /** What leads away once the screen is seen. Of several answers the latest one counts. */
  private due: (() => void) | undefined;
  private delay: ReturnType<typeof setTimeout> | undefined;

  /**
   * Something may lie over the screen when the service answers, such as a chat that a notice has opened: that stays.
   * Where the answer leads waits until the screen is seen; all else that is done with it happens at once.
   */
  protected override hear(event: StepEvent) {
    if (this.props.navigation.isShown) return super.hear(event);
    const goOn = NavigationService.keepBack(() => super.hear(event));
    if (goOn) this.due = goOn;
  }

  /** The same for what leads away later than the answer, or with a word that belongs to it. */
  protected onceSeen(act: () => void, delay = 0) {
    if (this.isGone) return;
    if (delay > 0) this.delay = setTimeout(() => this.onceSeen(act), delay);
    else if (this.props.navigation.isShown) act();
    else this.due = act;
  }

  /**
   * Passed with a call whose outcome the student wants to know wherever he is: once the screen has gone, its handlers
   * still tell it, but lead nowhere.
   */
  tellAnywhere = (action: ExecutedAction) => {
    const { userId } = StoreManager.getStore().getState().session;
    if (!this.isGone || userId !== this.props.userId) return;
    const handle = action.error ? this.componentHandleActionError : this.componentHandleActionDone;
    NavigationService.keepBack(() => handle.call(this, action, this.props));
  };

  override componentDidUpdate(previous: P, previousState?: unknown) {
    super.componentDidUpdate(previous, previousState);
    this.componentHandleCallUp(previous, this.props, false);
    const { due } = this;
    if (!due || !this.props.navigation.isShown) return;
    this.due = undefined;
    due();
  }

  /** Any answer may announce a newer version of the app. */
  override componentHandleActionDone(action: ExecutedAction, props: P) {
    const { latestApps } = (action.data ?? {}) as { latestApps?: unknown };
    if (latestApps) upgradeCheck(latestApps);
    super.componentHandleActionDone(action, props);
  }

  /** The load-error page says it already. Where it doesn't come, nobody would know. */
  override componentHandleActionError(action: ExecutedAction, props: P) {
    const isLoad = this.loadScreenActionTypes.includes(action.type);
    if (!isLoad || this.actionHandlers[action.type]?.error) super.componentHandleActionError(action, props);
    else if (this.keepsContent && this.isLoaded) this.displayError(action.error);
    else if (this.failedLoad?.type !== action.type) super.componentHandleActionError(action, props);
  }

  componentHandleCallUp(previous: P, props: P, isInitial: boolean) {
    const passed = (of: P) => (NavigationService.getNavParams(of) as { callUpParam?: unknown }).callUpParam;
    const own = (of: P) => NavigationService.getRefreshParams(of)?.callUpParam;
    const changed = (read: (of: P) => unknown) =>
      isDeepEqual(read(props), read(previous)) ? undefined : asCallUp(read(props));
    const param = isInitial ? asCallUp(passed(props)) : (changed(passed) ?? changed(own));
    if (param && typeof param.callUpType === 'number') this.callUpHandlers[param.callUpType]?.(param);
  }

  /** How the load-error page is left. */
  protected get wayOut(): Pick<
    ComponentProps<typeof LoadScreenErrorHandler>,
    'onBack' | 'closes' | 'children'
  > {
    return { onBack: NavigationService.liesOverAnother(this.props) ? this.goBack : undefined };
  }

  renderScreen(): ReactNode {
    return notImplemented();
  }

  private drawn: ReactNode;
  private wasShown = false;

  /** What changes while the screen lies under another one is drawn when it is seen again, all at once. */
  override render() {
    const { isShown } = this.props.navigation;
    if (isShown || !this.wasShown) this.drawn = this.draw();
    this.wasShown ||= isShown;
    return this.drawn;
  }

  private draw() {
    const { error } = this.failedLoad ?? {};
    if (!error) return this.renderScreen();
    return (
      <LoadScreenErrorHandler
        screenID={this.routeName}
        error={error}
        onReload={() => this.refreshScreen()}
        {...this.wayOut}
      />
    );
  }
}
