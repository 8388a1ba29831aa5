import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { RankingPage } from '#/components/ranking/RankingPage';
import { LoadingPage } from '#/components/ui/LoadingPage';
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
    if (!this.isLoaded) return <LoadingPage title={t('classrank')} onBack={this.leave} />;
    return <RankingPage t={t} entries={localState.rankingList} onBack={this.leave} />;
  }
}

export const PlanRankingScreen = connectScreen(PlanRankingScreenView, planRanking);
