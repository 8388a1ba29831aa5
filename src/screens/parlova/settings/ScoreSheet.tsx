import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { BottomSheet, type SheetStage } from '#/components/ui/BottomSheet';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import type { Translation } from '#/translations/keys';
import { colors } from '../common/colors';

type Props = {
  t: Translation<'screens.parlova.settings'>['t'];
  visible: boolean;
  score: number | null;
  onSelect: (score: number) => void;
  onCancel: () => void;
  onSave: () => void;
};

const SCORES = [80, 85, 90, 95];
const ROW = 52;

/** The score that an exercise must reach in a review. */
export function ScoreSheet({ t, visible, score, onSelect, onCancel, onSave }: Props) {
  const [stage, setStage] = useState<SheetStage>('gone');
  useEffect(() => setStage((now) => (visible ? 'open' : now === 'gone' ? now : 'leaving')), [visible]);
  return (
    <BottomSheet
      stage={stage}
      label={t('passingScore')}
      height={ROW * (SCORES.length + 1)}
      onBack={onCancel}
      onGone={() => setStage('gone')}
    >
      <View style={styles.bar}>
        <Button small kind="plain" title={t('cancel')} onPress={onCancel} />
        <Button small kind="plain" title={t('ok')} textStyle={styles.save} onPress={onSave} />
      </View>
      <View accessibilityRole="radiogroup">
        {SCORES.map((each) => (
          <Touchable
            key={each}
            accessibilityRole="radio"
            aria-checked={each === score}
            style={[styles.score, each === score && styles.chosen]}
            onPress={() => onSelect(each)}
          >
            <Text look={each === score ? 'strong' : 'body'}>{each}</Text>
          </Touchable>
        ))}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ROW,
    paddingHorizontal: AppSizes.paddingXs,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: AppColors.border,
  },
  save: { color: AppColors.ground.danger },
  score: { height: ROW, alignItems: 'center', justifyContent: 'center' },
  chosen: { backgroundColor: colors.chosen },
});
