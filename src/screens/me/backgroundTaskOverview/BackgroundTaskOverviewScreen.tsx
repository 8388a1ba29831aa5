import type { WithTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseView } from '#/components/base/BaseView';
import { AppHeader } from '#/components/ui/AppHeader';
import { Badge } from '#/components/ui/Badge';
import { EmptyState } from '#/components/ui/EmptyState';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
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
          <ScrollView contentContainerStyle={styles.content}>
            {Object.entries(currentPendingTask).map(([name, queue]) => this.renderQueue(name, queue))}
          </ScrollView>
        ) : (
          <EmptyState text={t('noTask')} />
        )}
        {isRefreshing && <LoadingIndicator />}
      </Page>
    );
  }

  private renderQueue(name: string, { taskQueueType, isProcessing, queueList }: QueueRecord) {
    if (queueList.length === 0) return null;
    const { t } = this.props;
    const nameKey = queueNameKey(taskQueueType);
    return (
      <View key={name} style={styles.section}>
        <View style={styles.sectionHeader}>
          <Text look="strong" accessibilityRole="header">
            {nameKey ? t(nameKey) : taskQueueType || name}
          </Text>
          {isProcessing && <Badge text={t('isRunning')} color={AppColors.ground.success} />}
          <View style={styles.space} />
          <DeleteButton title={t('deleteAll')} onPress={this.deleteAll} />
        </View>
        {queueList.map((task, index) => (
          <TaskCard
            key={task.id}
            task={task}
            index={index}
            t={t}
            onDelete={() => this.deleteTask(name, index, task)}
          />
        ))}
      </View>
    );
  }
}

export const BackgroundTaskOverviewScreen = translated(
  NamespaceRegistry.screens.me.backgroundTaskOverview,
  BackgroundTaskOverviewScreenView,
);

const styles = StyleSheet.create({
  content: { padding: AppSizes.edge },
  section: { marginBottom: AppSizes.paddingSml },
  sectionHeader: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    marginBottom: AppSizes.paddingSml,
  },
  space: { flex: 1 },
});
