/*
 * Fills its parent with a centred layer that shows a spinner for as long as `error` is empty, and
 * a card with the message as soon as it isn't. It keeps no state: whoever draws it decides when it
 * appears and goes.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { colors } from '../colors';
import { t } from '../common/texts';

/** Covers a room until one is let in, and says why if that fails. */
export const Connecting = ({ error }: { error: string }) => (
  <View style={styles.ground}>
    {error ? (
      <View style={styles.error}>
        <Text look="body" accessibilityRole="alert" style={styles.errorText}>
          {error}
        </Text>
      </View>
    ) : (
      <>
        <ActivityIndicator size="large" color={AppColors.textWhite} />
        <Text look="body" style={styles.text}>
          {t('connecting')}
        </Text>
      </>
    )}
  </View>
);

/**
 * The absolute fill takes the layer out of the layout, so it lies over its siblings without moving
 * them. The limited width makes a long message wrap inside its card.
 */
const styles = StyleSheet.create({
  ground: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: AppSizes.edge,
    backgroundColor: colors.waiting,
  },
  text: { color: AppColors.textWhite },
  error: {
    maxWidth: 300,
    padding: AppSizes.padding,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  errorText: { color: AppColors.ground.danger, textAlign: 'center' },
});
