import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { EmptyPicture } from '#/images/EmptyPicture';
import { ScrollView } from './ScrollView';
import { Text } from './Text';

type Props = {
  text: string;
  /** Another picture than the empty exercise book. */
  picture?: ReactNode;
  /** What can be done about it: a button, mostly. It stays in reach, however long the text is. */
  children?: ReactNode;
};

/** How high the place has to be for a picture above two lines of text, and for a button below them. */
const HIGH = 275;
const BUTTON = 64;

/** Stands where there is nothing to show, and says so. */
export function EmptyState({ text, picture = <EmptyPicture />, children }: Props) {
  const [height, setHeight] = useState(useWindowDimensions().height - AppSizes.header);
  const isLow = height < HIGH + (children ? BUTTON : 0);
  return (
    <View style={styles.place} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <ScrollView style={styles.scroll} contentContainerStyle={[styles.message, isLow && styles.beside]}>
        {picture}
        <Text look="body" style={styles.text}>
          {text}
        </Text>
      </ScrollView>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: AppSizes.padding, padding: 30 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  // Letters of some fonts reach below their line, for which a browser would draw a bar.
  message: { alignItems: 'center', gap: AppSizes.padding, paddingBottom: 2 },
  // Else the text would lie below the picture, out of sight.
  beside: { flexDirection: 'row' },
  // So narrow that a last word seldom stands alone.
  text: { flexShrink: 1, maxWidth: 300, color: AppColors.textQuiet, textAlign: 'center' },
});
