import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Icon, type IconName } from '#/platform/icons';
import { colors } from '../common/colors';
import { type DayState, stateOfDay } from '../common/figures';

const ICONS: Record<DayState, IconName> = {
  free: 'remove',
  todo: 'time-outline',
  done: 'checkmark',
  missed: 'close',
};
const SIGNS: Record<DayState, string> = {
  free: AppColors.outline,
  todo: AppColors.textWhite,
  done: AppColors.textPrimary,
  missed: AppColors.textPrimary,
};

type Props = {
  /** The short names from Sunday to Saturday. */
  names: string[];
  studyDays: number[];
  learnedDays?: number[];
};

/** The current week: what was done, what was missed, and what is still to come. */
export function WeekStrip({ names, studyDays, learnedDays }: Props) {
  const today = new Date().getDay();
  return (
    <View style={styles.strip}>
      {names.map((name, day) => {
        const state = stateOfDay(day, today, studyDays, learnedDays);
        return (
          <View key={name} style={styles.day}>
            <Text look="caption" numberOfLines={1} style={day === today && styles.today}>
              {name}
            </Text>
            <View
              style={[styles.badge, { backgroundColor: colors.day[state] }, state === 'free' && styles.free]}
            >
              <Icon name={ICONS[state]} size={20} color={SIGNS[state]} />
            </View>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', justifyContent: 'space-between' },
  day: { alignItems: 'center', gap: 5 },
  today: { color: AppColors.textPrimary, fontWeight: '700' },
  badge: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 16 },
  free: { borderWidth: 1, borderColor: AppColors.border },
});
