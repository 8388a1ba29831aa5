import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { HomeworkRow } from '#/components/homework/HomeworkRow';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { ListGroup } from '#/components/ui/ListRow';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import type { UserHomework } from '#/services/homework/store/types';
import { groupByDay } from './days';
import { offlineList } from './reducer';

const { homework, offline } = NamespaceRegistry.screens;
const { loadScreenView, loadOfflineGameList, reportOfflineProblem } = offlineList.steps;

type Props = PropsOf<typeof offlineList> & { isConnected: boolean };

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
    return <ScrollView>{groupByDay(homeworks).map(this.renderDay)}</ScrollView>;
  }

  private renderDay = ({ day, homeworks }: ReturnType<typeof groupByDay>[number]) => {
    const { localState, reportOfflineProblemAsync } = this.props;
    return (
      <ListGroup key={day ?? ''} title={day}>
        {homeworks.map((each) => (
          <HomeworkRow
            key={each.userHomeworkId}
            homework={each}
            isOnDevice={localState.downloadedSet?.has(each.homeworkId) ?? false}
            onOpen={() => this.open(each)}
            onReport={reportOfflineProblemAsync}
            last={each === homeworks.at(-1)}
          />
        ))}
      </ListGroup>
    );
  };
}

export const OfflineHomeworkListScreen = connectScreen(
  OfflineHomeworkListScreenView,
  offlineList,
  ({ session: { isConnected } }) => ({ isConnected }),
);
