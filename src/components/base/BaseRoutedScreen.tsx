import type { ReactNode } from 'react';

import { isGuest, isLoggedIn } from '#/common/utils/users';
import { isDeepEqual } from '#/common/utils/values';
import { toastHost } from '#/components/ui/ToastHost';
import { upgradeCheck } from '#/components/ui/upgradeCheck';
import { NavigationService } from '#/navigation/NavigationService';
import type { ApiError } from '#/services/apiClient/types';
import type { ExecutedAction } from '#/store/AsyncActionReducers';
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
  static isGuest = isGuest;
  static isLoggedIn = isLoggedIn;
  isGuest = isGuest;
  isLoggedIn = isLoggedIn;

  override get viewName() {
    return this.routeName;
  }

  /** The screen's one name: route, texts, slice and prefix of its action types. */
  get routeName(): string {
    return notImplemented();
  }

  get callUpHandlers(): CallUpHandlers {
    return {};
  }

  /** The steps whose failure replaces the screen by the load-error page. */
  get loadScreenActionTypes() {
    return [`${this.routeName}.loadScreenViewAsync`, `${this.routeName}.refreshScreenAsync`];
  }

  refreshScreen() {
    const { loadScreenViewAsync = notImplemented } = this.props as { loadScreenViewAsync?: () => void };
    loadScreenViewAsync();
  }

  /** Shows a failure in the screen's own words; the text of `key` may name the `reason` and the `code`. */
  displayAsyncActionError(error: ApiError, key: string) {
    const { message: reason, code } = error;
    this.displayError({ ...error, message: this.props.t(key, { reason, code }) });
  }

  override componentDidUpdate(previous: P) {
    super.componentDidUpdate(previous);
    this.componentHandleCallUp(previous, this.props, false);
  }

  /** Any answer may announce a newer version of the app. */
  override componentHandleActionDone(action: ExecutedAction, props: P) {
    const { latestApps } = (action.data ?? {}) as { latestApps?: unknown };
    if (latestApps) upgradeCheck(latestApps);
    super.componentHandleActionDone(action, props);
  }

  componentHandleCallUp(previous: P, props: P, isInitial: boolean) {
    const passed = (of: P) => NavigationService.getNavParams<{ callUpParam: CallUpParam }>(of).callUpParam;
    const own = (of: P) => NavigationService.getRefreshParams(of)?.callUpParam;
    const changed = (read: (of: P) => unknown) =>
      isDeepEqual(read(props), read(previous)) ? undefined : asCallUp(read(props));
    const param = isInitial ? asCallUp(passed(props)) : (changed(passed) ?? changed(own));
    if (param && typeof param.callUpType === 'number') this.callUpHandlers[param.callUpType]?.(param);
  }

  renderScreen(): ReactNode {
    return notImplemented();
  }

  private reload = () => {
    // What was said of the load before doesn't hold any more.
    toastHost.hide();
    this.refreshScreen();
  };

  /** A page that is already shown stays when a later check of it fails. */
  override render() {
    const { action } = this.props.localState;
    if (action?.error && !action.isDone && this.loadScreenActionTypes.includes(action.type))
      return <LoadScreenErrorHandler screenID={this.routeName} error={action.error} onReload={this.reload} />;
    return this.renderScreen();
  }
}
