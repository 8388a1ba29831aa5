import type { TextStyle } from 'react-native';

import { AppColors } from '#/common/theme';

export const colors = {
  placeholder: AppColors.placeholder,
  /** The sheet in which an answer is typed. */
  rule: '#ccc',
  field: '#f1f1f1',
  send: '#006BFF',
  grid: '#999',
};

export const texts = {
  /** What can be picked from the bar and the grid. */
  typed: { fontSize: 18, color: AppColors.textPrimary },
} satisfies Record<string, TextStyle>;
