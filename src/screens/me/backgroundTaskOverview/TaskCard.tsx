import type { TFunction } from 'i18next';
import { StyleSheet, View } from 'react-native';

import { BACKGROUND_TASK_QUEUE_TYPE, BACKGROUND_TASK_TYPE } from '#/common/Constants';
import { AppColors, AppSizes, AppStyles } from '#/common/theme';
import { twoDigits } from '#/common/utils/values';
import { Button, type ButtonProps } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import type { TaskRecord } from '#/services/homework/queue/types';

const { API_CALL, UPDATE_UNIT_RESULT, UNIT_UPLOAD, COMPLETE_HOMEWORK, RECOGNIZE_AUDIO } =
  BACKGROUND_TASK_TYPE;

/** The name under which a queue is shown; nothing for one that the app doesn't know. */
export const queueNameKey = (queueType?: string): string | undefined =>
  ({
    [BACKGROUND_TASK_QUEUE_TYPE.UPLOAD as string]: 'uploadTask',
    [BACKGROUND_TASK_QUEUE_TYPE.NORMAL as string]: 'normalTask',
  })[queueType ?? ''];

/** The row that only some kinds of task have. */
const detailOf = ({ taskType, apiUrl, file }: TaskRecord): [key: string, text?: string] | undefined => {
  if (taskType === RECOGNIZE_AUDIO) return ['file', JSON.stringify(file)];
  const isCall = [API_CALL, UPDATE_UNIT_RESULT, UNIT_UPLOAD, COMPLETE_HOMEWORK].some(
    (type) => type === taskType,
  );
  return isCall ? ['apiUrl', apiUrl] : undefined;
};

/** For example "12/24 18:05:09 PM", in the device's time zone. */
export function formatAddedTime(text?: string): string {
  const time = new Date(text ?? '');
  if (Number.isNaN(time.getTime())) return '';
  const day = [time.getMonth() + 1, time.getDate()].map(twoDigits).join('/');
  const clock = [time.getHours(), time.getMinutes(), time.getSeconds()].map(twoDigits).join(':');
  return `${day} ${clock} ${time.getHours() < 12 ? 'AM' : 'PM'}`;
}

export const DeleteButton = (props: ButtonProps) => (
  <Button small kind="danger" style={styles.button} {...props} />
);

type FieldProps = { label: string; value?: string | number; isProblem?: boolean };

const Field = ({ label, value, isProblem }: FieldProps) => (
  <View style={styles.field}>
    <Text look="caption">{label}</Text>
    <Text look="note" style={isProblem && styles.problem}>
      {value}
    </Text>
  </View>
);

type Props = { task: TaskRecord; index: number; t: TFunction; onDelete: () => void };

export function TaskCard({ task, index, t, onDelete }: Props) {
  const { key, taskQueueType, retryCount = 0, error, addedTime } = task;
  const queueName = queueNameKey(taskQueueType);
  const [detailKey, detail] = detailOf(task) ?? [];
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Text look="strong" style={styles.index}>
          {t('taskIndex', { index })}
        </Text>
        <Text look="caption" style={AppStyles.flex1}>
          {t('addedTime')} {formatAddedTime(addedTime)}
        </Text>
        <DeleteButton title={t('delete')} onPress={onDelete} />
      </View>
      <Field label={t('taskEntityId')} value={key} />
      <View style={styles.row}>
        <Field label={t('taskEntityType')} value={queueName && t(queueName)} />
        <Field label={t('retryCount')} value={retryCount} />
      </View>
      {detailKey && <Field label={t(detailKey)} value={detail} />}
      <Field
        label={t('taskError')}
        value={error ? JSON.stringify(error) : t('noError')}
        isProblem={Boolean(error)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: AppSizes.paddingSml,
    marginBottom: AppSizes.paddingSml,
    padding: AppSizes.edge,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingXs },
  index: { minWidth: 70 },
  button: { paddingHorizontal: 10 },
  field: { flexShrink: 1, flexGrow: 1, flexBasis: 'auto', gap: 2 },
  problem: { color: AppColors.ground.danger },
});
