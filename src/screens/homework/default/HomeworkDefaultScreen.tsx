import { ActivityIndicator, StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { StatusBadge } from '#/components/homework/StatusBadge';
import { AppHeader } from '#/components/ui/AppHeader';
import { EmptyState } from '#/components/ui/EmptyState';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScalableText } from '#/components/ui/ScalableText';
import { ScrollView } from '#/components/ui/ScrollView';
import { NavigationService } from '#/navigation/NavigationService';
import type { OfflineStorageState, UserHomework } from '#/services/homework/store/types';
import { download, homeworkDefault } from './reducer';

const { loadScreenView } = homeworkDefault.steps;

type Props = PropsOf<typeof homeworkDefault> & {
  offlineStorage: OfflineStorageState;
};

/** The student's homework on this device, and how its work and its downloads stand. */
class HomeworkDefaultScreenView extends BaseAuthorizedScreen<Props> {
  override get supportOffline() {
    return true;
  }

  /** What is on the device can be seen without the service. */
  override get loadScreenActionTypes() {
    return this.homeworks.length > 0 ? [] : [loadScreenView.ASYNC];
  }

  override get actionHandlers() {
    return {
      ...on(loadScreenView, {}),
      ...on(download, {
        error: ({ error }) => {
          // A file that isn't there has an HTTP status only, and a message that a copy would lose.
          const { message, code = error.status as number } = error;
          this.displayAsyncActionError({ ...error, message, code }, 'loadHomeWorkDataFailure');
        },
      }),
    };
  }

  private get homeworks(): UserHomework[] {
    return Object.values(this.props.offlineStorage.userHomeworks);
  }

  override componentDidMount() {
    super.componentDidMount();
    const { navigation, loadScreenViewAsync } = this.props;
    navigation.setParams({ reQuery: loadScreenViewAsync });
    loadScreenViewAsync();
  }

  override renderScreen() {
    const { t, offlineStorage } = this.props;
    const { isDownloading, undoneHomeworkList } = offlineStorage;
    const isWaiting =
      isDownloading ||
      !this.getExecutedAction(loadScreenView.ASYNC) ||
      this.isActionExecuting(loadScreenView.ASYNC);
    const lastIndex = undoneHomeworkList.length > 0 ? -1 : this.homeworks.length - 1;
    return (
      <Page>
        <AppHeader title={t('homework')} />
        {this.homeworks.length > 0 || undoneHomeworkList.length > 0 ? (
          <ScrollView>
            <ListGroup title={t('new')}>
              {this.homeworks.map((each, index) => this.renderHomework(each, index === lastIndex))}
              {undoneHomeworkList.length > 0 && this.renderDownload(isDownloading)}
            </ListGroup>
          </ScrollView>
        ) : isWaiting ? (
          <LoadingIndicator />
        ) : (
          <EmptyState text={t('noNew')} />
        )}
      </Page>
    );
  }

  private renderHomework(each: UserHomework, last: boolean) {
    const { t } = this.props;
    const { userHomeworkId, homeworkId, homeworkAssignmentId = '', name, dueTime, overdue } = each;
    return (
      <ListRow
        key={userHomeworkId}
        left="book-outline"
        last={last}
        title={name}
        note={<ScalableText style={overdue && styles.overdue}>{`${t('duetime')}: ${dueTime}`}</ScalableText>}
        right={<StatusBadge userHomeworkId={userHomeworkId} />}
        onPress={() =>
          NavigationService.navigateToPage(this, NamespaceRegistry.screens.homework.homeworkunit, {
            homeworkId,
            userHomeworkId,
            homeworkAssignmentId,
            type: 0,
          })
        }
      />
    );
  }

  /** Stands for all that is still to come. After a failure, pressing it tries again. */
  private renderDownload(isDownloading: boolean) {
    const { t, loadScreenViewAsync } = this.props;
    return (
      <ListRow
        left={
          isDownloading ? (
            <ActivityIndicator size="small" color={AppColors.accent} />
          ) : (
            'cloud-offline-outline'
          )
        }
        title={t(isDownloading ? 'downloading' : 'components.base.loadScreenErrorHandler:reload')}
        onPress={isDownloading ? undefined : () => loadScreenViewAsync()}
        last
      />
    );
  }
}

export const HomeworkDefaultScreen = connectScreen(
  HomeworkDefaultScreenView,
  homeworkDefault,
  ({ offlineStorage }) => ({
    offlineStorage,
  }),
);

const styles = StyleSheet.create({
  overdue: { color: AppColors.ground.danger },
});
