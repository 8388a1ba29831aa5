import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import type { CourseUnitResult } from '#/services/study/types';
import { allAids } from '../units/runner/aids';
import { BasePagesScreen } from '../units/runner/BasePagesScreen';
import { unitOnScreen } from '../units/runner/pages';
import { courseUnit } from './reducer';

const { completeStudyTask } = courseUnit.steps;

/** A study task, from the exercise at which the student stopped. */
class CourseUnitScreenView extends BasePagesScreen<PropsOf<typeof courseUnit>> {
  protected override handIn = completeStudyTask;

  override load() {
    const { units, startIndex } = this.params;
    this.props.loadScreenViewAsync({ units, startIndex });
  }

  override get actionHandlers() {
    return on(completeStudyTask, {
      done: () =>
        this.onceSeen(() => {
          showAlert('', this.props.t('endOfTaskAlert'));
          NavigationService.goBack();
        }),
      error: ({ error }) => this.displayError(error),
    });
  }

  protected override finish(unitResults: CourseUnitResult[]) {
    const { courseId, studyTaskId } = this.params;
    if (unitResults.length > 0) this.props.completeStudyTaskAsync({ courseId, studyTaskId, unitResults });
    else this.discard();
  }

  protected override discard() {
    NavigationService.goBack();
  }

  private get aids() {
    return allAids(unitOnScreen(this.props.localState)?.unitType ?? '', this.props);
  }

  protected override headerOf(place: string) {
    return { counter: place, ...this.aids.header };
  }

  protected override get unitProps() {
    return { mode: 0, ...this.aids.exercise } as const;
  }
}

export const CourseUnitScreen = connectScreen(CourseUnitScreenView, courseUnit);
