import { StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';

const t = textsOf('screens.course.units.base.spokenreadingheader');

type Props = {
  title: string;
  /** How hard it is to speak with the aids that are on; there may be no choice. */
  level?: number;
  onClose: () => void;
  onSetting: () => void;
};

/** How far the student is, and how hard he has made it for himself. */
export const SpokenReadingHeader = ({ title, level, onClose, onSetting }: Props) => (
  <AppHeader
    title={t('headertitle') + title}
    onBack={onClose}
    right={
      level !== undefined && (
        <Touchable hitSlop={6} style={styles.level} onPress={onSetting}>
          <Icon name="star" size={16} color={colors.record} />
          <Text look="caption" style={styles.text}>
            {t('level') + level}
          </Text>
        </Touchable>
      )
    }
  />
);

const styles = StyleSheet.create({
  level: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    minHeight: 32,
    marginRight: 10,
    paddingHorizontal: 8,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: colors.record,
    backgroundColor: AppColors.night,
  },
  text: { color: colors.record },
});
