import type { TextStyle } from 'react-native';

import { AppColors } from '#/common/theme';

export const colors = {
  /** Behind the members' pictures of a group. */
  group: AppColors.avatar,
  unread: '#c63d38',
  /** A link in a message; on the blue of one's own it is white. */
  link: '#d11a4c',
  /** The sign of a field, and of a chosen part of the emoji panel. */
  field: AppColors.background,
  dot: { shown: '#c4c4c4', other: '#e6e6e6' },
  time: '#6f7680',
} as const;

export const texts = {
  emoji: { fontSize: 28, lineHeight: 36 },
  category: { fontSize: 22, lineHeight: 28 },
} satisfies Record<string, TextStyle>;
