import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { Page } from '#/components/ui/Page';
import { ReviewDonePicture } from '#/images/ReviewDonePicture';
import { NavigationService } from '#/navigation/NavigationService';
import { reviewResult } from './reducer';

const { member } = NamespaceRegistry.screens;

/** How much was right in a review. */
class ReviewResultScreenView extends BaseAuthorizedScreen<PropsOf<typeof reviewResult>> {
  override load() {
    this.props.loadScreenViewAsync();
  }

  /** All that is shown was passed, so a failed load changes nothing. */
  override get loadScreenActionTypes() {
    return [];
  }
  override get actionHandlers() {
    return on(reviewResult.steps.loadScreenView, {});
  }

  override renderScreen() {
    const { t } = this.props;
    const { trueCount, answerCount } = this.params;
    const text =
      trueCount === answerCount
        ? t('allRight', { answerCount })
        : t('notAllRight', {
            answerCount,
            wrongCount: answerCount - trueCount,
            // Divided first, 55 % might become a little more, and then 56.
            trueRate: Math.ceil((100 * trueCount) / answerCount),
          });
    return (
      <Page>
        <EmptyState text={text} picture={<ReviewDonePicture />}>
          <Button
            title={t('accomplish')}
            onPress={() => NavigationService.navigateToPage(this, member.default)}
          />
        </EmptyState>
      </Page>
    );
  }
}

export const ReviewResultScreen = connectScreen(ReviewResultScreenView, reviewResult);
