import type { WithTranslation } from 'react-i18next';
import { type ListRenderItem, StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseView } from '#/components/base/BaseView';
import { AppHeader } from '#/components/ui/AppHeader';
import { Badge } from '#/components/ui/Badge';
import { EmptyState } from '#/components/ui/EmptyState';
import { FlatList } from '#/components/ui/FlatList';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import type { QueueMap, QueueRecord, TaskRecord } from '#/services/homework/queue/types';
import { OfflineStorageThunks } from '#/services/homework/store/thunks';
import { StoreManager } from '#/store/StoreManager';
import { translated } from '#/translations/translated';
import { DeleteButton, queueNameKey, TaskCard } from './TaskCard';

const REFRESH_INTERVAL = 5000;
const REFRESH_SIGN = 500;

type State = { currentPendingTask: QueueMap; currentTaskCount: number; isRefreshing: boolean };

const takeStock = () => ({
  currentPendingTask: BackgroundService.getCurrentExecutingData(),
  currentTaskCount: BackgroundService.getCurrentTaskCount(),
});

/** A line of the list: a queue, or one of its tasks. */
type Entry = { name: string; queue: QueueRecord; task?: TaskRecord; index?: number };

const entriesOf = (queues: QueueMap): Entry[] =>
  Object.entries(queues).flatMap(([name, queue]) =>
    queue.queueList.length > 0
      ? [{ name, queue }, ...queue.queueList.map((task, index) => ({ name, queue, task, index }))]
      : [],
  );

/** The work that still waits to be sent, with what went wrong so far. */
class BackgroundTaskOverviewScreenView extends BaseView<WithTranslation, State> {
  override state: State = { ...takeStock(), isRefreshing: false };
  private interval: ReturnType<typeof setInterval> | undefined;
  private signTimer: ReturnType<typeof setTimeout> | undefined;

  override get viewName() {
    return NamespaceRegistry.screens.me.backgroundTaskOverview;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.interval = setInterval(this.refresh, REFRESH_INTERVAL);
  }

  override componentWillUnmount() {
    clearInterval(this.interval);
    clearTimeout(this.signTimer);
  }

  private refresh = () => {
    this.setState({ ...takeStock(), isRefreshing: true }, () => {
      clearTimeout(this.signTimer);
      this.signTimer = setTimeout(() => this.setState({ isRefreshing: false }), REFRESH_SIGN);
    });
  };

  private ask(question: string, remove: () => void) {
    const { t } = this.props;
    const confirm = () => {
      remove();
      // The homework of the removed tasks must not wait for them.
      void StoreManager.getStore().dispatch(OfflineStorageThunks.dropLostTasks());
      this.refresh();
    };
    showAlert('', question, [
      { text: t('cancel'), style: 'cancel' },
      { text: t('confirm'), style: 'destructive', onPress: confirm },
    ]);
  }

  private deleteTask(queueName: string, index: number, task: TaskRecord) {
    this.ask(this.props.t('areYouSure'), () => BackgroundService.removeTaskByIndex(queueName, index, task));
  }

  private deleteAll = () =>
    this.ask(this.props.t('areYouSureDeleteAll'), () => BackgroundService.removeAllTask());

  override render() {
    const { t } = this.props;
    const { currentPendingTask, currentTaskCount, isRefreshing } = this.state;
    return (
      <Page>
        <AppHeader title={`${t('allPendingTask')} (${currentTaskCount})`} onBack={NavigationService.goBack} />
        {currentTaskCount > 0 ? (
          <FlatList
            contentContainerStyle={styles.content}
            data={entriesOf(currentPendingTask)}
            keyExtractor={({ name, task }) => task?.id ?? name}
            renderItem={this.renderEntry}
          />
        ) : (
          <EmptyState text={t('noTask')} />
        )}
        {isRefreshing && <LoadingIndicator />}
      </Page>
    );
  }

  private renderEntry: ListRenderItem<Entry> = ({ item: { name, queue, task, index = 0 } }) => {
    const { t } = this.props;
    if (task)
      return <TaskCard task={task} index={index} t={t} onDelete={() => this.deleteTask(name, index, task)} />;
    const { taskQueueType, isProcessing } = queue;
    const nameKey = queueNameKey(taskQueueType);
    return (
      <View style={styles.queue}>
        <Text look="strong" accessibilityRole="header">
          {nameKey ? t(nameKey) : taskQueueType || name}
        </Text>
        {isProcessing && <Badge text={t('isRunning')} color={AppColors.ground.success} />}
        <View style={styles.space} />
        <DeleteButton title={t('deleteAll')} onPress={this.deleteAll} />
      </View>
    );
  };
}

export const BackgroundTaskOverviewScreen = translated(
  NamespaceRegistry.screens.me.backgroundTaskOverview,
  BackgroundTaskOverviewScreenView,
);

const styles = StyleSheet.create({
  content: { padding: AppSizes.edge, paddingTop: AppSizes.paddingXs },
  queue: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    marginVertical: AppSizes.paddingSml,
  },
  space: { flex: 1 },
});
