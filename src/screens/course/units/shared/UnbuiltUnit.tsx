import { StyleSheet, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { textsOf } from '#/translations/textsOf';
import type { RunnerProps } from '../types';
import { ScrollingExercise } from './ExerciseFrame';

const t = textsOf('screens.course.unit');

type Props = Pick<RunnerProps, 'onContinue' | 'renderMultiTop'>;

/** Stands in for an exercise that this app can't show, and lets the learner go on. */
export function UnbuiltUnit({ onContinue, renderMultiTop }: Props) {
  const notice = (
    <EmptyState text={t('unbuilt')}>
      {onContinue && <Button title={t('continue')} onPress={onContinue} />}
    </EmptyState>
  );
  if (!renderMultiTop) return notice;
  return (
    <ScrollingExercise contentContainerStyle={styles.page}>
      {renderMultiTop()}
      <View style={styles.notice}>{notice}</View>
    </ScrollingExercise>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: AppSizes.edge },
  notice: { flexGrow: 1, minHeight: 360 },
});
