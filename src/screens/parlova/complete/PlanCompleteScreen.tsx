import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { Button } from '#/components/ui/Button';
import { ReportPage } from '#/components/ui/ReportPage';
import { ScalableText } from '#/components/ui/ScalableText';
import { CongratulationsPicture } from '#/images/CongratulationsPicture';
import { ReviewDonePicture } from '#/images/ReviewDonePicture';
import { ReviewProgressPicture } from '#/images/ReviewProgressPicture';
import { NavigationService } from '#/navigation/NavigationService';
import type { ParamsOf } from '#/navigation/params';
import { plan } from '../common/plan';

const { parlova } = NamespaceRegistry.screens;
const complete = { ...plan, routeName: parlova.complete };

type Outcome = ParamsOf<'screens.parlova.complete'>;

/** What is said of a practice, and in which colours. */
function describe(outcome: Outcome) {
  if ('canUpgrade' in outcome)
    return {
      text: 'congratulationsUpgrade',
      sky: 'amber',
      picture: <CongratulationsPicture size={190} />,
    } as const;
  const done = { sky: 'blue', picture: <ReviewDonePicture /> } as const;
  if (outcome.type === 0)
    return { ...done, text: outcome.finished ? 'congratulationsFinished' : 'congratulations' } as const;
  if (outcome.finished) return { ...done, text: 'reviewDone' } as const;
  const text = outcome.reviewCount > outcome.passingCount ? 'reviewSummary' : 'reviewSummary1';
  return { text, sky: 'amber', picture: <ReviewProgressPicture /> } as const;
}

/** What follows a study or a review, and the offer of the next book. */
class PlanCompleteScreenView extends BaseAuthorizedScreen<PropsOf<typeof complete>> {
  override get actionHandlers() {
    return on(plan.steps.upgradePlan, {
      done: () => NavigationService.navigateToPage(this, parlova.default),
      error: ({ error }) => this.displayError(error),
    });
  }

  private leave = (continueStudy = false) =>
    NavigationService.navigateToPage(this, parlova.default, { reload: true, continueStudy });

  /** The practice below is over: the phone's own way back must not lead into it. */
  override onBack() {
    this.leave();
  }

  override renderScreen() {
    const { t, upgradePlanAsync } = this.props;
    const outcome = this.params;
    const { text, sky, picture } = describe(outcome);
    const isReview = 'type' in outcome && outcome.type === 1;
    return (
      <ReportPage sky={sky} onClose={() => this.leave()}>
        <View style={styles.word}>
          {picture}
          <ScalableText look="body" style={styles.text}>
            {t(text, outcome)}
          </ScalableText>
        </View>
        {'canUpgrade' in outcome ? (
          <Button
            title={t('upgrade')}
            busy={this.isActionExecuting(plan.steps.upgradePlan)}
            onPress={() => upgradePlanAsync({ courseId: outcome.nextId })}
          />
        ) : (
          <Button title={t('complete')} onPress={() => this.leave()} />
        )}
        {isReview ? (
          !outcome.finished && (
            <Button kind="light" title={t('continueReview')} onPress={() => this.leave()} />
          )
        ) : (
          <Button kind="light" title={t('continueStudy')} onPress={() => this.leave(true)} />
        )}
      </ReportPage>
    );
  }
}

export const PlanCompleteScreen = connectScreen(PlanCompleteScreenView, complete);

const styles = StyleSheet.create({
  word: { alignItems: 'center', gap: 30, paddingVertical: 30 },
  text: { maxWidth: AppSizes.column, textAlign: 'center' },
});
