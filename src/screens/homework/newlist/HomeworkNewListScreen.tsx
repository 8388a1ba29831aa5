import { ActivityIndicator, type ListRenderItem, StyleSheet } from 'react-native';

import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { HomeworkRow } from '#/components/homework/HomeworkRow';
import { AppHeader } from '#/components/ui/AppHeader';
import { EmptyState } from '#/components/ui/EmptyState';
import { FlatList } from '#/components/ui/FlatList';
import { ListRow } from '#/components/ui/ListRow';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { Pager } from '#/components/ui/Pager';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import { willPass } from '#/services/apiClient/answers';
import type { HomeworkSummary } from '#/services/homework/store/types';
import { justReceived } from '../common/homeworkLists';
import { download, homeworkList, readTab } from './reducer';

const { homework } = NamespaceRegistry.screens;
const { loadScreenView, refreshScreen, reportOfflineProblem } = homeworkList.steps;

type Props = PropsOf<typeof homeworkList> & { isConnected: boolean };

const NEW = 0;
const HISTORY = 1;

/** Without a network a refresh would fail. It waits. */
const wantsRefresh = ({ localState, isConnected }: Props) => localState.needRefresh && isConnected;

/** The second tab: the homework that is to be done, and what has been. */
class HomeworkNewListScreenView extends BaseAuthorizedScreen<Props, { activeTab: number }> {
  override keepsContent = true;
  override state = { activeTab: this.params.activeTab ?? NEW };
  /** The load of the first drawing stands for the first wish to load again. */
  private isFirstReload = true;
  /** The page at whose end each list was last seen. A list tells it again only when it has become longer. */
  private seenEnds: number[] = [];

  override load() {
    this.props.loadScreenViewAsync();
  }

  override get actionHandlers() {
    return {
      // What was remembered is shown already, and the next refresh will tell.
      ...on(loadScreenView, { error: () => {} }),
      ...on(refreshScreen, {
        done: this.fillUp,
        error: ({ error }) => this.tell(error, 'refreshScreenFailure'),
      }),
      ...on(download, {
        // What doesn't arrive when it is tried again by itself has been told of before.
        error: ({ error, isAgain }) => {
          if (!isAgain || !willPass(error)) this.tell(error, 'loadHomeWorkDataFailure');
        },
      }),
      ...on(reportOfflineProblem, {
        done: () => ToastHelper.success({ text: this.props.t('reportSuccess'), duration: 3000 }),
        error: ({ error }) => this.displayError(error),
      }),
    };
  }

  /** What goes wrong by itself, while the student is elsewhere, is nobody's concern. */
  private tell(error: ApiError, key: 'refreshScreenFailure' | 'loadHomeWorkDataFailure') {
    if (this.props.navigation.isShown) this.displayAsyncActionError(error, key);
  }

  override componentDidMount() {
    super.componentDidMount();
    this.props.navigation.setParams({ reQuery: this.props.refreshScreenAsync });
  }

  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    const { localState, refreshScreenAsync, addHomeworkDownloadTaskAndStart } = this.props;
    const { activeTab } = this.params;
    if (activeTab !== undefined && activeTab !== this.state.activeTab) this.setState({ activeTab });
    if (this.takeWish('reload')) {
      if (!this.isFirstReload) refreshScreenAsync();
      this.isFirstReload = false;
    }
    if (wantsRefresh(this.props) && !wantsRefresh(previous)) refreshScreenAsync();
    const packages = justReceived(localState, previous.localState);
    if (packages.length > 0) void addHomeworkDownloadTaskAndStart(packages);
  }

  /** The student sees the end of a list. */
  loadMore = (type: number) => {
    const { paging } = readTab(this.props.localState, type);
    const { pageIndex, pageSize, hasMore, wanted } = paging;
    this.seenEnds[type] = pageIndex;
    if (hasMore && !wanted) this.props.loadMoreAsync({ pageIndex: pageIndex + 1, pageSize, type });
  };

  /** After a refresh a page that failed, or was overtaken, is still missing where the student looks. */
  private fillUp = () => {
    for (const [type, page] of this.seenEnds.entries())
      if (page === readTab(this.props.localState, type).paging.pageIndex) this.loadMore(type);
  };

  override renderScreen() {
    const { t } = this.props;
    if (!this.isLoaded) return <LoadingIndicator />;
    return (
      <Page>
        <AppHeader title={t('homework')} bottomColor="transparent" />
        <Pager
          titles={[t('new'), t('history')]}
          page={this.state.activeTab}
          onPage={(activeTab) => this.changeParams({ activeTab })}
        >
          {this.renderTab(NEW, this.renderNew)}
          {this.renderTab(HISTORY, this.renderPast)}
        </Pager>
      </Page>
    );
  }

  private renderTab(type: number, renderItem: ListRenderItem<HomeworkSummary>) {
    const { t, localState, refreshScreenAsync } = this.props;
    const { list, paging } = readTab(localState, type);
    if (!list?.length) return <EmptyState text={t(type === NEW ? 'noNew' : 'noHistory')} />;
    return (
      <FlatList
        data={list}
        extraData={localState.homeworkDone}
        keyExtractor={({ userHomeworkId }) => userHomeworkId}
        renderItem={renderItem}
        onEndReachedThreshold={0.1}
        onEndReached={() => this.loadMore(type)}
        onRefresh={() => refreshScreenAsync()}
        refreshing={this.isActionExecuting(refreshScreen) && !paging.wanted}
        ListFooterComponent={
          paging.wanted ? <ActivityIndicator color={AppColors.accent} style={styles.more} /> : null
        }
      />
    );
  }

  private isLast = (type: number, index: number) =>
    index + 1 === readTab(this.props.localState, type).list?.length;

  private renderNew: ListRenderItem<HomeworkSummary> = ({ item, index }) => {
    const { homeworkId, homeworkAssignmentId, userHomeworkId } = item;
    const { localState, reportOfflineProblemAsync } = this.props;
    return (
      <HomeworkRow
        homework={item}
        isOnDevice={localState.homeworkDone.has(homeworkId)}
        onOpen={() =>
          NavigationService.navigateToPage(this, homework.homeworkunit, {
            homeworkId,
            homeworkAssignmentId,
            userHomeworkId,
            type: 0,
          })
        }
        onReport={reportOfflineProblemAsync}
        keepsButton
        last={this.isLast(NEW, index)}
      />
    );
  };

  private renderPast: ListRenderItem<HomeworkSummary> = ({ item, index }) => (
    <ListRow
      title={item.name}
      last={this.isLast(HISTORY, index)}
      onPress={() => NavigationService.navigateToPage(this, homework.historypreview, { userhomework: item })}
    />
  );
}

export const HomeworkNewListScreen = connectScreen(
  HomeworkNewListScreenView,
  homeworkList,
  ({ session }) => ({ isConnected: session.isConnected }),
);

const styles = StyleSheet.create({ more: { paddingVertical: AppSizes.edge } });
