import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { ButtonCorners } from './Button';
import { BackButton } from './Header';
import { Layer, type LayerProps, Surroundings } from './Layer';
import { ScrollView } from './ScrollView';
import { Text } from './Text';

type Props = LayerProps & {
  title?: string;
  /** A cross, and a tap beside the card, do the same as the back key; or the cross alone. */
  closes?: boolean | 'cross';
  /** Stay in reach, however long the rest is. */
  buttons: ReactNode;
};

/** A white card in the middle of the dimmed screen. */
export const CardLayer = ({ title, closes, buttons, children, ...layer }: Props) => (
  <Layer label={title} {...layer}>
    <View style={styles.ground}>
      {closes === true && <Surroundings onPress={layer.onBack} />}
      <View style={styles.card}>
        {closes && (
          <View style={styles.cross}>
            <BackButton closes color={AppColors.textQuiet} onPress={layer.onBack} />
          </View>
        )}
        <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
          {title ? (
            <Text
              look="title"
              accessibilityRole="header"
              style={[styles.title, closes && styles.besideCross]}
            >
              {title}
            </Text>
          ) : null}
          {children}
        </ScrollView>
        <ButtonCorners value={8}>{buttons}</ButtonCorners>
      </View>
    </View>
  </Layer>
);

const styles = StyleSheet.create({
  ground: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: AppColors.shade },
  card: {
    width: '90%',
    maxWidth: 400,
    maxHeight: '90%',
    gap: AppSizes.padding,
    padding: AppSizes.padding,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  // Letters of some fonts reach below their line, for which a browser would draw a bar.
  content: { gap: AppSizes.paddingSml, paddingBottom: 2 },
  title: { textAlign: 'center' },
  cross: { position: 'absolute', zIndex: 1, top: 4, right: 4 },
  besideCross: { paddingHorizontal: 30 },
});
