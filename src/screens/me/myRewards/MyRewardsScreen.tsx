import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { actionSheet } from '#/components/ui/ActionSheet';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { FlatList } from '#/components/ui/FlatList';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { SettingRow } from '#/components/ui/SettingRow';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';
import { CYCLES, nameCycle } from '../common/cycles';
import { PlanCard } from '../common/PlanCard';
import type { MyReward } from './MyRewardsApi';
import { hasMore, myRewards } from './reducer';

const { loadMoreRewards } = myRewards.steps;

const filters = [
  { value: '', text: 'all' },
  ...CYCLES.map((text, cycle) => ({ value: String(cycle), text })),
] as const;

/** All that the student has won, ten at a time. */
class MyRewardsScreenView extends BaseAuthorizedScreen<PropsOf<typeof myRewards>> {
  override load() {
    this.props.loadScreenViewAsync();
  }

  private ask(rewardCycle: string, pageIndex: number) {
    const { localState, userId, loadMoreRewardsAsync } = this.props;
    loadMoreRewardsAsync({ ...localState.searchVO, userId: userId ?? '', rewardCycle, pageIndex });
  }

  private _handleSearch = (rewardCycle: string) => this.ask(rewardCycle, 1);

  private _handleSearchNext = () => {
    const { rewardCycle, pageIndex } = this.props.localState.searchVO;
    this.ask(rewardCycle, pageIndex + 1);
  };

  /** After a failure the student says when to go on. */
  private _onEndReached = () => {
    const { isExecuting, error } = this.getExecutedAction(loadMoreRewards) ?? {};
    if (hasMore(this.props.localState) && !isExecuting && !error) this._handleSearchNext();
  };

  private chooseFilter = () => {
    const { t } = this.props;
    actionSheet.show({
      title: t('selectRewardCycle'),
      options: filters.map(({ value, text }) => ({
        text: t(text),
        onPress: () => this._handleSearch(value),
      })),
    });
  };

  override renderScreen() {
    const { t, localState } = this.props;
    const chosen = filters.find(({ value }) => value === localState.searchVO.rewardCycle);
    return (
      <Page>
        <AppHeader
          title={t('myRewards')}
          onBack={() => NavigationService.navigateToPage(this, NamespaceRegistry.screens.me.default)}
        />
        {this.isLoaded && (
          <SettingRow
            label={t('rewardCycle')}
            value={t(chosen?.text ?? 'selectRewardCycle')}
            last
            onPress={this.chooseFilter}
          />
        )}
        {!this.isLoaded || localState.isLoading ? <LoadingIndicator /> : this.renderRewards()}
      </Page>
    );
  }

  private renderRewards() {
    const { t, localState } = this.props;
    if (localState.myRewardList.length === 0) return <EmptyState text={t('noMoreData')} />;
    return (
      <FlatList
        data={localState.myRewardList}
        keyExtractor={(_, index) => String(index)}
        renderItem={this.renderReward}
        contentContainerStyle={styles.rewards}
        onEndReachedThreshold={0.1}
        onEndReached={this._onEndReached}
        ListFooterComponent={this._renderFooter()}
      />
    );
  }

  private renderReward = ({ item }: { item: MyReward }) => {
    const { t } = this.props;
    return (
      <PlanCard
        title={nameCycle(t, item.rewardCycle)}
        notes={[t('prize', { data: item.rewardData })]}
        results={[t('completeTime', { time: item.addedOn })]}
      />
    );
  };

  private _renderFooter() {
    const { t, localState } = this.props;
    if (!hasMore(localState))
      return (
        <Text look="note" style={styles.end}>
          {t('noMoreData')}
        </Text>
      );
    if (this.getExecutedAction(loadMoreRewards)?.error)
      return (
        <Button
          kind="light"
          title={t('components.base.loadScreenErrorHandler:reload')}
          style={styles.reload}
          onPress={this._handleSearchNext}
        />
      );
    return (
      <View style={styles.more}>
        <ActivityIndicator size="small" color={AppColors.accent} />
        <Text look="note">{t('loadingMoreData')}</Text>
      </View>
    );
  }
}

export const MyRewardsScreen = connectScreen(MyRewardsScreenView, myRewards);

const styles = StyleSheet.create({
  rewards: { gap: AppSizes.paddingSml, padding: AppSizes.edge },
  end: { textAlign: 'center', paddingVertical: AppSizes.paddingSml },
  reload: { alignSelf: 'center' },
  more: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: AppSizes.paddingSml,
    paddingVertical: AppSizes.paddingSml,
  },
});
