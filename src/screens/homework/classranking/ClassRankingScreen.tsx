import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { RankingPage } from '#/components/ranking/RankingPage';
import { NavigationService } from '#/navigation/NavigationService';
import { classRanking } from './reducer';

/** The class by its scores in one spoken exercise. */
class ClassRankingScreenView extends BaseAuthorizedScreen<PropsOf<typeof classRanking>> {
  override load() {
    this.props.loadScreenViewAsync({ userHomeworkUnitId: this.params.userHomeworkUnitId });
  }

  private leave = () => {
    NavigationService.goBack();
    this.params.onGoBack?.();
  };

  override renderScreen() {
    const { t, localState } = this.props;
    const entries = this.isLoaded ? (localState.classRankingList ?? []) : undefined;
    return <RankingPage t={t} entries={entries} onBack={this.leave} />;
  }
}

export const ClassRankingScreen = connectScreen(ClassRankingScreenView, classRanking);
