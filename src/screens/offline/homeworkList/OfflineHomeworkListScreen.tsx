import type { ListRenderItem } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { HomeworkRow } from '#/components/homework/HomeworkRow';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { FlatList } from '#/components/ui/FlatList';
import { GroupTitle } from '#/components/ui/ListRow';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import type { UserHomework } from '#/services/homework/store/types';
import { type Entry, listByDay } from './days';
import { offlineList } from './reducer';

const { homework, offline } = NamespaceRegistry.screens;
const { loadScreenView, loadOfflineGameList, reportOfflineProblem } = offlineList.steps;

type Props = PropsOf<typeof offlineList> & { isConnected: boolean };

const keyOf = (entry: Entry) => ('day' in entry ? `day ${entry.day}` : entry.homework.userHomeworkId);

/** The homework on the device by the day it is due. It can be done without a network. */
class OfflineHomeworkListScreenView extends BaseAuthorizedScreen<Props> {
  override get supportOffline() {
    return true;
  }

  override get actionHandlers() {
    return {
      ...on(loadScreenView, {}),
      ...on(loadOfflineGameList, { error: ({ error }) => this.displayError(error) }),
      ...on(reportOfflineProblem, {
        done: () => ToastHelper.success({ text: this.props.t('reportSuccess'), duration: 3000 }),
        error: ({ error }) => this.displayError(error),
      }),
    };
  }

  override load() {
    if (this.props.isConnected) this.props.loadScreenViewAsync();
    this.props.loadOfflineGameListAsync();
  }

  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    const { localState, loadOfflineGameListAsync } = this.props;
    if (localState.needRefreshGame && !previous.localState.needRefreshGame) loadOfflineGameListAsync();
  }

  private open = ({ homeworkId, homeworkAssignmentId = '', userHomeworkId }: UserHomework) =>
    NavigationService.navigateToPage(this, homework.homeworkunit, {
      homeworkId,
      homeworkAssignmentId,
      userHomeworkId,
      type: 0,
    });

  override renderScreen() {
    const { t } = this.props;
    return (
      <Page>
        <AppHeader
          title={t('title')}
          onBack={() => NavigationService.navigateToPage(this, offline.offlineManageHome)}
        />
        {this.renderContent()}
      </Page>
    );
  }

  private renderContent() {
    const { t, localState, isConnected } = this.props;
    const { loadOfflineGameListResponse: homeworks } = localState;
    if (!homeworks && this.isActionExecuting(loadOfflineGameList)) return <LoadingIndicator />;
    if (!homeworks?.length)
      return (
        <EmptyState text={t('noData')}>
          {isConnected && (
            <Button
              title={t('goDownloadPage')}
              onPress={() => NavigationService.navigateToPage(this, offline.downloadHomework)}
            />
          )}
        </EmptyState>
      );
    return <FlatList data={listByDay(homeworks)} keyExtractor={keyOf} renderItem={this.renderEntry} />;
  }

  private renderEntry: ListRenderItem<Entry> = ({ item }) => {
    const { localState, reportOfflineProblemAsync } = this.props;
    if ('day' in item) return <GroupTitle title={item.day} />;
    const { homework, last } = item;
    return (
      <HomeworkRow
        homework={homework}
        isOnDevice={localState.downloadedSet?.has(homework.homeworkId) ?? false}
        onOpen={() => this.open(homework)}
        onReport={reportOfflineProblemAsync}
        last={last}
      />
    );
  };
}

export const OfflineHomeworkListScreen = connectScreen(
  OfflineHomeworkListScreenView,
  offlineList,
  ({ session: { isConnected } }) => ({ isConnected }),
);
