import { leaveApp } from '#/navigation/enterApp';
import { BaseRoutedScreen } from './BaseRoutedScreen';
import type { ScreenProps } from './screenProps';

/** A screen for signed-in users: everybody else is sent to the start. */
export class BaseAuthorizedScreen<P extends ScreenProps = ScreenProps, S = unknown> extends BaseRoutedScreen<
  P,
  S
> {
  override componentDidUpdate(previous: P, previousState?: unknown) {
    super.componentDidUpdate(previous, previousState);
    if (previous.userId !== this.props.userId) this._redirectIfUserUnauthorized();
  }

  override componentDidMount() {
    super.componentDidMount();
    this._redirectIfUserUnauthorized();
  }

  _redirectIfUserUnauthorized() {
    if (!this.isLoggedIn(this.props.userId)) setTimeout(leaveApp, 0);
  }
}
