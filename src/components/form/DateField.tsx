import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { type Day, slashed, today } from '#/common/utils/days';
import { Button } from '#/components/ui/Button';
import { CardLayer } from '#/components/ui/CardLayer';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { dayPicker } from '#/platform/dayPicker';
import type { DayChoice } from '#/platform/dayPicker/types';
import { Icon } from '#/platform/icons';
import { t } from '#/translations';

const { ask, Calendar, Cover } = dayPicker;

type Props = {
  /** What the day is for. Who uses the field writes it beside or above. */
  label: string;
  day: Day | undefined;
  onPick: (day: Day) => void;
  /** Stands there until a day is chosen. */
  placeholder?: string;
  first?: Day;
  last?: Day;
  /** The colour of the chosen day. */
  color?: string;
  style?: StyleProp<ViewStyle>;
};

/** A day that is chosen in the calendar of the phone or browser. */
export function DateField({
  placeholder,
  first = '1900-01-01',
  last = '2100-12-31',
  color = AppColors.textPrimary,
  style,
  ...props
}: Props) {
  const { label, day } = props;
  const choice = { ...props, first, last };
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={[styles.field, style]}>
      <Text
        look="body"
        numberOfLines={1}
        style={[styles.day, { color: day ? color : AppColors.placeholder }]}
      >
        {day ? slashed(day) : placeholder}
      </Text>
      <Icon name="calendar-outline" size={20} color={AppColors.link} />
      {Cover ? (
        <Cover {...choice} />
      ) : (
        <Touchable
          accessibilityLabel={label}
          accessibilityValue={{ text: day ?? placeholder }}
          style={StyleSheet.absoluteFill}
          onPress={() => (ask ? ask(choice) : setOpen(true))}
        />
      )}
      {Calendar && <CalendarDialog {...choice} isOpen={isOpen} onClose={() => setOpen(false)} />}
    </View>
  );
}

type DialogProps = DayChoice & { isOpen: boolean; onClose: () => void };

/** Where the system has a calendar but no dialog around it. */
function CalendarDialog({ isOpen, onClose, onPick, ...choice }: DialogProps) {
  const [picked, setPicked] = useState<Day>();
  if (!Calendar) return null;
  const end = (day?: Day) => {
    setPicked(undefined);
    onClose();
    if (day) onPick(day);
  };
  const day = picked ?? choice.day ?? today();
  return (
    <CardLayer
      visible={isOpen}
      label={choice.label}
      onBack={() => end()}
      buttons={<Button title={t('components.ui.commonmodal:ok')} onPress={() => end(day)} />}
    >
      <Calendar {...choice} day={day} onPick={setPicked} />
    </CardLayer>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    minHeight: AppSizes.touch,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: AppColors.background,
  },
  day: { flexShrink: 1, marginRight: 'auto' },
});
