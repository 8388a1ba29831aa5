import { AppColors } from '#/common/theme';

/** What makes the pictures look drawn by one hand: the same line with round ends, the same few colours. */
export const line = {
  stroke: AppColors.headingPrimary,
  strokeWidth: 3.5,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
  fill: 'none',
} as const;

export const tints = {
  paper: '#ffffff',
  shade: '#e6eef6',
  ground: '#d3e0ec',
  accent: AppColors.accent,
};

export type PictureProps = {
  /** Width and height. */
  size?: number;
};
