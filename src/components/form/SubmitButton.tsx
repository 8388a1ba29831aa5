import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { SpinnerButton } from './SpinnerButton';

/** The button below the fields. It keeps its colour while it waits. */
export const SubmitButton = ({ style, ...props }: ComponentProps<typeof SpinnerButton>) => (
  <SpinnerButton {...props} style={[styles.submit, style]} />
);

const styles = StyleSheet.create({
  submit: {
    minHeight: 50,
    marginTop: AppSizes.padding,
    marginBottom: AppSizes.paddingSml,
    backgroundColor: AppColors.action,
  },
});
