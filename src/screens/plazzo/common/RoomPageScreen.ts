import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { NavigationService } from '#/navigation/NavigationService';
import type { Step } from '#/store/step';

type Props = ScreenProps & { loadScreenViewAsync: () => void };

/** A screen about a room. Whatever fails, it stays as it is, and a toast tells of it. */
export class RoomPageScreen<P extends Props, S = unknown> extends BaseAuthorizedScreen<P, S> {
  override get loadScreenActionTypes() {
    return [];
  }

  override load() {
    this.props.loadScreenViewAsync();
  }

  /** For the handlers of an editor, which closes once the room has taken the change. */
  closeAfter(step: Step) {
    return on(step, {
      done: NavigationService.goBack,
      error: ({ error }) => this.displayError(error),
    });
  }
}
