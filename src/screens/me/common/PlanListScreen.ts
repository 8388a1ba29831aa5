import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import type { Step } from '#/store/step';

type Props = ScreenProps & { loadScreenViewAsync: () => void };

/** A list to which forms add something. It shows what has come of them, also of one that was left while it saved. */
export class PlanListScreen<P extends Props> extends BaseAuthorizedScreen<P> {
  override keepsContent = true;

  override load = () => this.props.loadScreenViewAsync();

  override componentDidUpdate(before: P) {
    super.componentDidUpdate(before);
    if (this.props.navigation.isShown && !before.navigation.isShown) this.load();
  }

  /** How a form's saving ends that was left before. One that is still there tells it itself. */
  protected follow(step: Step) {
    if (!this.props.navigation.isShown) return on(step, {});
    return on(step, {
      done: this.load,
      error: ({ error }) => {
        this.displayError(error);
        // Only the answer may have got lost.
        this.load();
      },
    });
  }
}
