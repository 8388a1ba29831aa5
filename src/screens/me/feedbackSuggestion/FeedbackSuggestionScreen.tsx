import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { FormPage } from '#/components/form/FormPage';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import { FeedbackSuggestionForm, type FeedbackText, refused } from './FeedbackSuggestionForm';
import { feedbackSuggestion } from './reducer';

const { saveFeedbackSuggestion } = feedbackSuggestion.steps;

const leave = () => NavigationService.navigateToPage(null, NamespaceRegistry.screens.me.default);

/** What the student thinks of the app. */
class FeedbackSuggestionScreenView extends BaseAuthorizedScreen<PropsOf<typeof feedbackSuggestion>> {
  override get actionHandlers() {
    return on(saveFeedbackSuggestion, {
      done: () => {
        ToastHelper.success(this.props.t('successSubmit'));
        leave();
      },
      error: ({ error }) => this.displayAsyncActionError(error, 'saveFeedbackSuggestionFailure'),
    });
  }

  private _handleSubmit = (text: FeedbackText) => {
    const { userId, saveFeedbackSuggestionAsync } = this.props;
    // What was sent from an earlier form, and refused since, still waits.
    if (refused.get()?.form === this) refused.set(null);
    saveFeedbackSuggestionAsync({ userId: userId ?? '', ...text }, (ended) => {
      if (ended.error) refused.set({ userId, text, form: this });
      this.tellAnywhere(ended);
    });
  };

  override renderScreen() {
    const { t, userId } = this.props;
    return (
      <FormPage saysBelow title={t('feedbackSuggestions')} onBack={leave}>
        <FeedbackSuggestionForm
          t={t}
          userId={userId}
          isSending={this.isActionExecuting(saveFeedbackSuggestion)}
          onSubmit={this._handleSubmit}
        />
      </FormPage>
    );
  }
}

export const FeedbackSuggestionScreen = connectScreen(FeedbackSuggestionScreenView, feedbackSuggestion);
