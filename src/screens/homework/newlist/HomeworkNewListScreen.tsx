import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { EmptyState } from '#/components/ui/EmptyState';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { Pager } from '#/components/ui/Pager';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import { willPass } from '#/services/apiClient/answers';
import type { HomeworkSummary } from '#/services/homework/store/types';
import { justReceived } from '../common/homeworkLists';
import { HomeworkTab } from './HomeworkTab';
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
    const { localState, isConnected, refreshScreenAsync, addHomeworkDownloadTaskAndStart } = this.props;
    const { activeTab } = this.params;
    if (activeTab !== undefined && activeTab !== this.state.activeTab)
      this.setState({ activeTab }, this.fillUp);
    if (this.takeWish('reload')) {
      if (!this.isFirstReload) refreshScreenAsync();
      this.isFirstReload = false;
    }
    if (wantsRefresh(this.props) && !wantsRefresh(previous)) refreshScreenAsync();
    else if (isConnected && !previous.isConnected) this.fillUp();
    const packages = justReceived(localState, previous.localState);
    if (packages.length > 0) void addHomeworkDownloadTaskAndStart(packages);
  }

  /** The end of a list is in sight. In the tab that nobody looks at, the next page waits, and its packages with it. */
  loadMore = (type: number) => {
    const { paging } = readTab(this.props.localState, type);
    const { pageIndex, pageSize, hasMore, wanted } = paging;
    this.seenEnds[type] = pageIndex;
    if (hasMore && !wanted && type === this.state.activeTab)
      this.props.loadMoreAsync({ pageIndex: pageIndex + 1, pageSize, type });
  };

  /** A page that failed, was overtaken or has waited is still missing where the student looks. It waits for a network. */
  private fillUp = () => {
    if (!this.props.isConnected) return;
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
          {this.renderTab(NEW)}
          {this.renderTab(HISTORY)}
        </Pager>
      </Page>
    );
  }

  private renderTab(type: number) {
    const { t, localState, refreshScreenAsync, reportOfflineProblemAsync } = this.props;
    const { list, paging } = readTab(localState, type);
    if (!list?.length) return <EmptyState text={t(type === NEW ? 'noNew' : 'noHistory')} />;
    return (
      <HomeworkTab
        type={type}
        list={list}
        onDevice={type === NEW ? localState.homeworkDone : undefined}
        isRefreshing={this.isActionExecuting(refreshScreen) && !paging.wanted}
        isGrowing={Boolean(paging.wanted)}
        onRefresh={refreshScreenAsync}
        onEnd={this.loadMore}
        onOpen={type === NEW ? this.begin : this.lookBack}
        onReport={reportOfflineProblemAsync}
      />
    );
  }

  private begin = ({ homeworkId, homeworkAssignmentId, userHomeworkId }: HomeworkSummary) =>
    NavigationService.navigateToPage(this, homework.homeworkunit, {
      homeworkId,
      homeworkAssignmentId,
      userHomeworkId,
      type: 0,
    });

  private lookBack = (userhomework: HomeworkSummary) =>
    NavigationService.navigateToPage(this, homework.historypreview, { userhomework });
}

export const HomeworkNewListScreen = connectScreen(
  HomeworkNewListScreenView,
  homeworkList,
  ({ session }) => ({ isConnected: session.isConnected }),
);
