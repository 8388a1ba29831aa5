import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Layer, type LayerProps } from './Layer';
import { Text } from './Text';

/** A white card in the middle of the dimmed screen. */
export const CardLayer = ({ title, children, ...layer }: LayerProps & { title?: string }) => (
  <Layer {...layer}>
    <View style={styles.ground}>
      <View style={styles.card}>
        {title ? (
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        ) : null}
        {children}
      </View>
    </View>
  </Layer>
);

const styles = StyleSheet.create({
  ground: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.4)' },
  card: {
    width: '90%',
    maxWidth: 400,
    gap: 12,
    padding: AppSizes.padding,
    borderRadius: 10,
    backgroundColor: AppColors.cardBackground,
  },
  title: {
    color: AppColors.textPrimary,
    fontSize: 18,
    lineHeight: 25,
    fontWeight: '600',
    textAlign: 'center',
  },
});
