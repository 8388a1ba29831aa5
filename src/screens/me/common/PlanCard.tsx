import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { Card } from '#/components/ui/Card';
import { Text } from '#/components/ui/Text';
import { Icon } from '#/platform/icons';

type Props = {
  /** What tells it from the others. */
  title: string;
  /** Stand beside each other where there is room. */
  notes?: string[];
  /** What has come of it. */
  results?: string[];
  left?: ReactNode;
  right?: ReactNode;
  onPress?: () => void;
};

/** A plan in a list. One that is pressed has an arrow at its end. */
export function PlanCard({ title, notes = [], results = [], left, right, onPress }: Props) {
  return (
    <Card row onPress={onPress}>
      {left}
      <View style={styles.texts}>
        <Text look="strong" allowFontScaling>
          {title}
        </Text>
        <View style={styles.notes}>
          {notes.map((note) => (
            <Text key={note} look="note" allowFontScaling>
              {note}
            </Text>
          ))}
        </View>
        {results.map((result) => (
          <Text key={result} look="note" allowFontScaling style={styles.result}>
            {result}
          </Text>
        ))}
      </View>
      {right}
      {onPress && <Icon name="chevron-forward" size={18} color={AppColors.outline} />}
    </Card>
  );
}

type DeleteProps = { title: string; isWaiting: boolean; onPress: () => void };

/** Rests until the list is known anew, and keeps its looks. */
export const DeletePlan = ({ title, isWaiting, onPress }: DeleteProps) => (
  <Button small kind="danger" title={title} disabled={isWaiting} aria-busy={isWaiting} onPress={onPress} />
);

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
  notes: { flexDirection: 'row', flexWrap: 'wrap', columnGap: AppSizes.edge },
  result: { color: AppColors.textPrimary },
});
