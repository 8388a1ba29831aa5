import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { CardLayer } from '#/components/ui/CardLayer';
import { CheckBox } from '#/components/ui/CheckBox';
import { HeaderButton } from '#/components/ui/Header';
import { Text } from '#/components/ui/Text';
import { ToastHelper } from '#/components/ui/ToastHelper';
import type { Translation } from '#/translations/keys';

type Props = {
  t: Translation<'screens.parlova.plan'>['t'];
  visible: boolean;
  /** So many days are to be chosen. */
  count: number;
  days: Set<number>;
  onChange: (days: Set<number>) => void;
  onClose: () => void;
};

/** On which weekdays one studies. */
export function WeekDaysDialog({ t, visible, count, days, onChange, onClose }: Props) {
  const title = t('selectDays', { selectedPlan: count });
  const toggle = (day: number) => {
    const changed = new Set(days);
    if (!changed.delete(day) && days.size < count) changed.add(day);
    onChange(changed);
  };
  const tell = () => ToastHelper.danger({ text: title, position: 'top' });
  /** The plan can't be confirmed with more or fewer days. */
  const close = () => {
    onClose();
    if (days.size !== count) tell();
  };
  const confirm = () => {
    if (days.size < count) tell();
    else close();
  };
  return (
    <CardLayer
      visible={visible}
      animationType="slide"
      label={title}
      // The phone's back key leaves it open.
      onBack={() => {}}
      buttons={
        <View style={styles.buttons}>
          <Button kind="light" title={t('cancel')} style={styles.button} onPress={close} />
          <Button title={t('confirm')} style={styles.button} onPress={confirm} />
        </View>
      }
    >
      <View style={styles.head}>
        <Text look="title" accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <HeaderButton icon="close" accessibilityLabel={t('cancel')} onPress={close} />
      </View>
      {([0, 1, 2, 3, 4, 5, 6] as const).map((day) => (
        <CheckBox
          key={day}
          checked={days.has(day)}
          label={t(`day${day}`)}
          style={styles.day}
          onPress={() => toggle(day)}
        />
      ))}
    </CardLayer>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', marginRight: -AppSizes.paddingSml },
  title: { flex: 1 },
  day: {
    marginVertical: -AppSizes.paddingXs,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: AppColors.border,
  },
  buttons: { flexDirection: 'row', gap: AppSizes.paddingSml },
  button: { flex: 1 },
});
