import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Icon, type IconName } from '#/platform/icons';

/** The white block in which the rows of an account form stand. */
export const FormBlock = ({ children }: { children: ReactNode }) => (
  <View style={styles.block}>{children}</View>
);

type Props = {
  icon: IconName;
  /** Without the line that parts it from the next row. */
  last?: boolean;
  /** A text input in `formInput`, and perhaps a button behind it. */
  children: ReactNode;
};

export const FormRow = ({ icon, last, children }: Props) => (
  <View style={styles.row}>
    <Icon name={icon} size={21} color="#8a98a8" />
    <View style={[styles.content, !last && styles.line]}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  block: { borderRadius: 12, overflow: 'hidden', backgroundColor: AppColors.cardBackground },
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: 16 },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    marginLeft: 12,
    paddingRight: 12,
  },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: AppColors.border },
});

/** The properties that every input of an account form has. */
export const formInput = {
  autoCapitalize: 'none',
  autoCorrect: false,
  placeholderTextColor: '#8b9097',
  underlineColorAndroid: 'transparent',
  style: {
    flex: 1,
    minWidth: 0,
    minHeight: AppSizes.touch,
    padding: 0,
    color: AppColors.textPrimary,
    fontSize: 16,
  },
} as const;
