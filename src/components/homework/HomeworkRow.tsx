import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { AppColors, AppSizes } from '#/common/theme';
import { Badge } from '#/components/ui/Badge';
import { NameText } from '#/components/ui/NameText';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { showAlert } from '#/platform/alert';
import { Icon } from '#/platform/icons';
import type { HomeworkOfflineProblemVO } from '#/services/homework/OfflineHomeworkApi';
import { OfflineStorageHelper, StatusEnum } from '#/services/homework/store/OfflineStorageHelper';
import type { HomeworkSummary } from '#/services/homework/store/types';
import { SessionHelper } from '#/store/session/SessionHelper';
import type { Translation } from '#/translations/keys';
import { useTexts } from '#/translations/useTexts';
import { dueNote } from './dueNote';
import { StatusBadge } from './StatusBadge';

const table = 'screens.offline.offlineHomeworkList';
type Texts = Translation<typeof table>;

type Props = {
  homework: Pick<HomeworkSummary, 'userHomeworkId' | 'name' | 'dueTime' | 'overdue' | 'status'>;
  /** Whether its package is on the device. Until then it can't be opened. */
  isOnDevice: boolean;
  onOpen: () => void;
  /** Somebody wants the service's people to see why the work on a homework doesn't arrive. */
  onReport: (problem: HomeworkOfflineProblemVO) => void;
  /** The button stays when the work is done, or on its way to the service. */
  keepsButton?: boolean;
  /** Without the line that parts it from the next row. */
  last?: boolean;
};

/** A homework in a list: when it is due, how its work and its package stand, and the button that opens it. */
export function HomeworkRow({ homework, isOnDevice, onOpen, onReport, keepsButton, last }: Props) {
  // Its list may rest while the language changes.
  const { t } = useTexts(table);
  const { userHomeworkId, name, dueTime, overdue } = homework;
  const due = dueNote(t('duetime'), dueTime);
  const isPending = useSelector(() => OfflineStorageHelper.getHomeworkPendingTaskCount(userHomeworkId) > 0);
  return (
    <View style={styles.row}>
      <View style={[styles.body, !last && styles.line]}>
        <View style={styles.texts}>
          <NameText look="body">{name}</NameText>
          <View style={styles.notes}>
            {due && (
              <View style={styles.due}>
                {overdue && <Icon name="alert-circle" size={14} color={AppColors.ground.danger} />}
                <ScalableText look="note" style={[styles.date, overdue && styles.overdue]}>
                  {due}
                </ScalableText>
              </View>
            )}
            {!isOnDevice && <Badge text={t('downloading')} color={AppColors.link} />}
            <StatusBadge userHomeworkId={userHomeworkId} />
            {isPending && (
              <Touchable
                accessibilityLabel={t('pendingChanges')}
                hitSlop={12}
                onPress={() => explainPendingWork(t, userHomeworkId, onReport)}
              >
                <Icon set="MaterialIcons" name="sync-problem" size={20} color={AppColors.brand.warning} />
              </Touchable>
            )}
          </View>
        </View>
        <Action t={t} homework={homework} isOnDevice={isOnDevice} onOpen={onOpen} keepsButton={keepsButton} />
      </View>
    </View>
  );
}

function Action({ t, homework, isOnDevice, onOpen, keepsButton }: Omit<Props, 'onReport' | 'last'> & Texts) {
  const { userHomeworkId, status = StatusEnum.Doing } = homework;
  const isSubmitting = useSelector(
    () => OfflineStorageHelper.getHomeworkStatus(userHomeworkId) === StatusEnum.PendingSubmitting,
  );
  if (!keepsButton && (isSubmitting || status >= StatusEnum.Done))
    return (
      <ScalableText look="note" style={styles.done}>
        {t(isSubmitting ? 'PendingSubmitting' : 'completed')}
      </ScalableText>
    );
  return (
    <Touchable
      style={[styles.pill, isOnDevice && styles.ready]}
      hitSlop={9}
      disabled={!isOnDevice}
      onPress={onOpen}
    >
      <ScalableText look="note" style={styles.start}>
        {t(status === StatusEnum.ToDo ? 'start' : 'continue')}
      </ScalableText>
    </Touchable>
  );
}

function explainPendingWork(t: Texts['t'], userHomeworkId: string, onReport: Props['onReport']) {
  if (!SessionHelper.isNetworkConnected()) return showAlert('', t('thisGameHasPendingChange'));
  const report = () => onReport(OfflineStorageHelper.buildHomeworkOfflineProblemVO(userHomeworkId));
  return showAlert('', t('thisGameHasPendingChangeOnline'), [
    { text: t('cancel'), style: 'cancel' },
    { text: t('report'), onPress: report },
  ]);
}

const styles = StyleSheet.create({
  row: { paddingLeft: AppSizes.edge, backgroundColor: AppColors.listItemBackground },
  body: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    minHeight: 72,
    paddingVertical: AppSizes.paddingSml,
    paddingRight: AppSizes.edge,
  },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: AppColors.border },
  texts: { flex: 1, gap: 2 },
  notes: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  due: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  date: { flexShrink: 1 },
  overdue: { color: AppColors.ground.danger },
  done: { color: AppColors.ground.warning },
  pill: {
    minWidth: 80,
    minHeight: 26,
    paddingHorizontal: AppSizes.paddingSml,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 13,
  },
  ready: { backgroundColor: AppColors.accent },
  start: { color: AppColors.textPrimary },
});
