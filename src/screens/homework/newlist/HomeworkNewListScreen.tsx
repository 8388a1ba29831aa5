import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { FlatList } from '#/components/ui/FlatList';
import { ListRow } from '#/components/ui/ListRow';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import type { HomeworkSummary } from './HomeworkListApi';
import { homeworkList } from './reducer';

const { homework } = NamespaceRegistry.screens;
const { refreshScreen, reportOfflineProblem } = homeworkList.steps;

type Props = PropsOf<typeof homeworkList>;

/** The second tab: new and finished homework. */
class HomeworkNewListScreenView extends BaseAuthorizedScreen<Props, { activeTab: number }> {
  override keepsContent = true;
  override state = { activeTab: this.params.activeTab ?? 0 };
  /** The load of the first drawing stands for the first wish to load again. */
  private isFirstReload = true;

  override load() {
    this.props.loadScreenViewAsync();
  }

  override get actionHandlers() {
    return {
      ...on(refreshScreen, {
        error: ({ error }) => this.displayAsyncActionError(error, 'refreshScreenFailure'),
      }),
      ...on(reportOfflineProblem, {
        done: () => ToastHelper.success({ text: this.props.t('reportSuccess'), duration: 3000 }),
        error: ({ error }) => this.displayError(error),
      }),
    };
  }

  override componentDidMount() {
    super.componentDidMount();
    this.props.navigation.setParams({ reQuery: this.props.refreshScreenAsync });
  }

  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    const { localState, refreshScreenAsync, addHomeworkDownloadTaskAndStart } = this.props;
    const { needRefresh, receivedHomeworkId, receivedUserHomeworkId } = localState;
    const { activeTab } = this.params;
    if (activeTab !== undefined && activeTab !== this.state.activeTab) this.setState({ activeTab });
    if (this.takeWish('reload')) {
      if (!this.isFirstReload) refreshScreenAsync();
      this.isFirstReload = false;
    }
    if (needRefresh && !previous.localState.needRefresh) refreshScreenAsync();
    if (receivedHomeworkId && receivedUserHomeworkId !== previous.localState.receivedUserHomeworkId)
      void addHomeworkDownloadTaskAndStart([receivedHomeworkId]);
  }

  private loadMore = () => {
    const { localState, loadMoreAsync } = this.props;
    const { activeTab: type } = this.state;
    const { hasMore, pageIndex, pageSize } =
      type === 0 ? localState.newListParams : localState.historyListParams;
    if (hasMore) loadMoreAsync({ pageIndex: pageIndex + 1, pageSize, type });
  };

  private open = ({ homeworkId, homeworkAssignmentId, userHomeworkId }: HomeworkSummary) =>
    NavigationService.navigateToPage(this, homework.homeworkunit, {
      homeworkId,
      homeworkAssignmentId,
      userHomeworkId,
      type: 0,
    });

  override renderScreen() {
    const { t, localState } = this.props;
    const { activeTab } = this.state;
    if (!this.isLoaded) return <LoadingIndicator />;
    return (
      <>
        <AppHeader title={t('homework')} />
        {(['new', 'history'] as const).map((tab, index) => (
          <Button key={tab} title={t(tab)} onPress={() => this.changeParams({ activeTab: index })} />
        ))}
        <FlatList
          data={activeTab === 0 ? localState.newList : localState.historyList}
          keyExtractor={({ userHomeworkId }) => userHomeworkId}
          onEndReachedThreshold={0.1}
          onEndReached={this.loadMore}
          renderItem={({ item }) => (
            <ListRow
              title={item.name}
              note={t(item.status === 0 ? 'start' : 'continue')}
              onPress={() => this.open(item)}
            />
          )}
        />
      </>
    );
  }
}

export const HomeworkNewListScreen = connectScreen(HomeworkNewListScreenView, homeworkList);
