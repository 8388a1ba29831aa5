import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Button, type ButtonProps } from '#/components/ui/Button';
import { TurningRing } from '#/components/ui/TurningRing';

type Props = Omit<ButtonProps, 'busy' | 'spinner'> & {
  isLoading?: boolean;
  /** The radius of the ring. */
  spinnerSize?: number;
};

/**
 * The button that sends a form; a ring turns in it until the answer has come. Out of use it loses its colour, unless
 * that is given in a list of styles.
 */
export function SpinnerButton({
  isLoading = false,
  spinnerSize = 10,
  kind = 'primary',
  disabled,
  style,
  ...props
}: Props) {
  const isOff = isLoading || Boolean(disabled);
  const ownColor = StyleSheet.flatten(style)?.backgroundColor;
  const keepsColor = !isOff || (Array.isArray(style) && ownColor !== undefined);
  return (
    <Button
      {...props}
      disabled={isOff}
      busy={isLoading}
      kind={keepsColor ? kind : 'light'}
      style={keepsColor ? style : [style, ownColor !== undefined && styles.colorless]}
      spinner={
        <View style={styles.ring}>
          <TurningRing
            rest={0}
            radius={spinnerSize}
            borderWidth={3}
            percentage={0.4}
            backColor={AppColors.ring}
            frontColor={AppColors.textWhite}
          />
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  colorless: { backgroundColor: AppColors.light },
  ring: { marginRight: 5 },
});
