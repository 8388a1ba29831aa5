import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { ListRow } from './ListRow';
import { Text } from './Text';

type Props = Omit<ComponentProps<typeof ListRow>, 'title' | 'right'> & {
  label: string;
  /** A text or anything else, such as a switch. */
  value?: ComponentProps<typeof ListRow>['right'];
};

/** A row of a settings page: what it is about stands quietly at the left, how it is set at the right. */
export const SettingRow = ({ label, value, ...row }: Props) => (
  <ListRow
    {...row}
    title={<Text style={styles.label}>{label}</Text>}
    right={
      typeof value === 'string' ? (
        <Text look="body" allowFontScaling numberOfLines={1} style={styles.value}>
          {value}
        </Text>
      ) : (
        value
      )
    }
  />
);

const styles = StyleSheet.create({
  label: { color: AppColors.textQuiet },
  value: { maxWidth: '62%', textAlign: 'right' },
});
