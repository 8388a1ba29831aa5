import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import type { CourseUnitResult } from '#/services/study/types';
import { aidsOf, mayShowAnswer, switchAid } from '../units/runner/aids';
import { BasePagesScreen } from '../units/runner/BasePagesScreen';
import { unitOnScreen } from '../units/runner/pages';
import type { RunnerPageProps } from '../units/runner/RunnerPage';
import type { RunnerProps } from '../units/types';
import { courseUnit } from './reducer';

const { completeStudyTask } = courseUnit.steps;

/** A study task, from the exercise at which the student stopped. */
class CourseUnitScreenView extends BasePagesScreen<PropsOf<typeof courseUnit>> {
  override load() {
    const { units, startIndex } = this.params;
    this.props.loadScreenViewAsync({ units, startIndex });
  }

  override get actionHandlers() {
    return on(completeStudyTask, {
      done: () => {
        showAlert('', this.props.t('endOfTaskAlert'));
        NavigationService.goBack();
      },
      error: ({ error }) => this.displayError(error),
    });
  }

  protected override get isHandedIn() {
    return this.isActionExecuting(completeStudyTask);
  }

  protected override finish(unitResults: CourseUnitResult[]) {
    const { courseId, studyTaskId } = this.params;
    if (unitResults.length > 0) this.props.completeStudyTaskAsync({ courseId, studyTaskId, unitResults });
    else this.discard();
  }

  protected override discard() {
    NavigationService.goBack();
  }

  protected override headerOf(place: string): Partial<RunnerPageProps> {
    const { localState, updateSettings } = this.props;
    const { settings, answerIconVisible } = localState;
    const unitType = unitOnScreen(localState)?.unitType ?? '';
    return {
      counter: place,
      aids: aidsOf({ unitType, pinyin: true, translation: true }, settings, answerIconVisible),
      onSwitch: (aid) => updateSettings({ settings: switchAid(settings, aid) }),
    };
  }

  protected override get unitProps(): Omit<RunnerProps, 'data'> {
    const { settings, answerIconVisible } = this.props.localState;
    return {
      settings,
      onResultGenerated: (...given) => {
        if (mayShowAnswer(...given) && !answerIconVisible) this.props.toggleAnswerIcon();
      },
    };
  }
}

export const CourseUnitScreen = connectScreen(CourseUnitScreenView, courseUnit);
