import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { RankingPage } from '#/components/ranking/RankingPage';
import { NavigationService } from '#/navigation/NavigationService';
import { planRanking } from './reducer';

/** Everybody who did one exercise of the plan for speaking, by score. */
class PlanRankingScreenView extends BaseAuthorizedScreen<PropsOf<typeof planRanking>> {
  override load() {
    this.props.loadScreenViewAsync({ unitId: this.params.unitId });
  }

  private leave = () => {
    NavigationService.goBack();
    this.params.onGoBack?.();
  };

  override renderScreen() {
    const { t, localState } = this.props;
    const entries = this.isLoaded ? localState.rankingList : undefined;
    return <RankingPage t={t} entries={entries} onBack={this.leave} />;
  }
}

export const PlanRankingScreen = connectScreen(PlanRankingScreenView, planRanking);
