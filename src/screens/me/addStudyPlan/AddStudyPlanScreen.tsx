import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { FormPage } from '#/components/form/FormPage';
import { NavigationService } from '#/navigation/NavigationService';
import { momentOf } from '../common/planForm';
import { AddStudyPlanForm, type StudyPlanForm } from './AddStudyPlanForm';
import { addStudyPlan } from './reducer';

const { saveStudyPlan } = addStudyPlan.steps;

/** How often, how long and until when somebody means to study. */
class AddStudyPlanScreenView extends BaseAuthorizedScreen<PropsOf<typeof addStudyPlan>> {
  override get actionHandlers() {
    return on(saveStudyPlan, {
      done: NavigationService.goBack,
      error: ({ error }) => this.displayAsyncActionError(error, 'saveStudyPlanFailure'),
    });
  }

  private _handleSave = ({ deadline, ...plan }: StudyPlanForm) => {
    const { userId, saveStudyPlanAsync } = this.props;
    const { id } = this.params;
    saveStudyPlanAsync({ id, userId: userId ?? '', ...plan, deadline: momentOf(deadline) });
  };

  override renderScreen() {
    const { t } = this.props;
    return (
      <FormPage
        saysBelow
        opensWithMessage={this.params.wanted}
        title={t('addStudyPlan')}
        onBack={NavigationService.goBack}
      >
        <AddStudyPlanForm t={t} isSaving={this.isActionExecuting(saveStudyPlan)} onSave={this._handleSave} />
      </FormPage>
    );
  }
}

export const AddStudyPlanScreen = connectScreen(AddStudyPlanScreenView, addStudyPlan);
