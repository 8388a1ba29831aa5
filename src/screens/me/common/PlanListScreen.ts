import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { willPass } from '#/services/apiClient/answers';
import type { StepEvent } from '#/store/AsyncActionReducers';
import type { Step } from '#/store/step';

type Props = ScreenProps & { loadScreenViewAsync: () => void };

/** A list to which forms add something. It shows what has come of them, also of one that was left while it saved. */
export class PlanListScreen<P extends Props> extends BaseAuthorizedScreen<P> {
  /** Not after a change: a deleted plan could be deleted again, and a new one would seem to be lost. */
  override keepsContent = true;
  /** Whether there was a change since the latest load began, which may not know of it. */
  private hasChanged = false;

  override load = () => this.props.loadScreenViewAsync();

  override componentDidUpdate(before: P) {
    super.componentDidUpdate(before);
    if (this.props.navigation.isShown && !before.navigation.isShown) this.load();
  }

  protected override hear(event: StepEvent) {
    const { kind, action } = event;
    const isLoad = this.loadScreenActionTypes.includes(action.type);
    if (isLoad && kind === 'begun') this.hasChanged = false;
    if (kind === 'done') {
      if (isLoad) this.keepsContent = !this.hasChanged;
      else this.noteChange();
    }
    super.hear(event);
  }

  private noteChange() {
    this.hasChanged = true;
    this.keepsContent = false;
  }

  /** How a form's saving ends that was left before. One that is still there tells it itself. */
  protected follow(step: Step) {
    const { isShown } = this.props.navigation;
    return on(step, {
      done: () => isShown && this.load(),
      error: ({ error }) => {
        // Only the answer may have got lost.
        if (willPass(error)) this.noteChange();
        if (!isShown) return;
        this.displayError(error);
        this.load();
      },
    });
  }
}
