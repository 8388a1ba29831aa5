import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { LoadingPage } from '#/components/ui/LoadingPage';
import { Page } from '#/components/ui/Page';
import { NavigationService } from '#/navigation/NavigationService';
import { willPass } from '#/services/apiClient/answers';
import { study } from '#/services/study/steps';
import { NO_STUDY_PLAN } from '#/services/study/types';
import { wayToTask } from '../wayToTask';
import { studyTaskChoice } from './reducer';

const { me } = NamespaceRegistry.screens;
const { loadScreenView } = studyTaskChoice.steps;

/** A book has been chosen: its next study task begins when the student asks for it. */
class StudyTaskChoiceScreenView extends BaseAuthorizedScreen<PropsOf<typeof studyTaskChoice>> {
  /** Who comes back from the form for a plan isn't led there again. */
  private isBack = false;

  override get actionHandlers() {
    return {
      ...on(loadScreenView, {
        done: ({ data }) => NavigationService.goTo(wayToTask(this.params.id, data.studyTask)),
        error: ({ error }) => {
          if (error.code === NO_STUDY_PLAN && !this.isBack)
            NavigationService.navigateToPage(this, me.addStudyPlan);
        },
      }),
      ...on(study.saveStudyPlan, {
        done: this.goOn,
        // Only the answer may have got lost.
        error: ({ error }) => willPass(error) && this.goOn(),
      }),
    };
  }

  /** There is a plan now, and so there may be a task. The student may have found it himself meanwhile. */
  private goOn = () =>
    this.onceSeen(() => {
      if (this.isActionDone(loadScreenView)) return;
      this.refreshScreen();
      this.isBack = true;
    });

  override refreshScreen() {
    this.isBack = false;
    this.props.loadScreenViewAsync({ id: this.params.id });
  }

  override renderScreen() {
    if (this.isActionExecuting(loadScreenView)) return <LoadingPage />;
    return (
      <Page>
        <AppHeader title="Tovira" onBack={NavigationService.goBack} />
        <EmptyState text={`It’s recommended that you start learning from ${this.params.title}`}>
          <Button title="Add Study Task" onPress={() => this.refreshScreen()} />
        </EmptyState>
      </Page>
    );
  }
}

export const StudyTaskChoiceScreen = connectScreen(StudyTaskChoiceScreenView, studyTaskChoice);
