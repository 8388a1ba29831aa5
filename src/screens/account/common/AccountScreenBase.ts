import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import type { ScreenProps } from '#/components/base/screenProps';

/** The base of the sign-in screen and its neighbours: they are shown whether or not somebody is signed in. */
export class AccountScreenBase<P extends ScreenProps = ScreenProps, S = unknown> extends BaseRoutedScreen<
  P,
  S
> {
  override componentDidMount() {
    super.componentDidMount();
    this._redirectIfUserAuthorized();
  }

  override componentDidUpdate(previous: P) {
    super.componentDidUpdate(previous);
    this._redirectIfUserAuthorized();
  }

  /** For a screen that has nothing to offer to a signed-in user. */
  _redirectIfUserAuthorized() {}
}
