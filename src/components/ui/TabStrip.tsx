import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Text } from './Text';
import { Touchable } from './Touchable';

type Props = {
  titles: string[];
  current: number;
  onPress: (index: number) => void;
  /** The place of the stroke, where it follows a finger: 0.5 is between the first two titles. */
  position?: Animated.Value;
};

/** Titles side by side, the chosen one underlined. It stands under a header without a line, or on top of a list. */
export function TabStrip({ titles, current, onPress, position }: Props) {
  const [width, setWidth] = useState(0);
  const share = width / titles.length;
  return (
    <View style={styles.strip}>
      <View
        accessibilityRole="tablist"
        style={[styles.titles, { minWidth: 60 * titles.length }]}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        {titles.map((title, index) => (
          <Touchable
            key={title}
            accessibilityRole="tab"
            aria-selected={index === current}
            style={styles.title}
            onPress={() => onPress(index)}
          >
            <Text
              look="note"
              numberOfLines={1}
              style={[styles.text, index === current && { color: AppColors.textPrimary }]}
            >
              {title}
            </Text>
          </Touchable>
        ))}
        <Animated.View
          style={[
            styles.stroke,
            {
              marginLeft: share / 2 - STROKE / 2,
              transform: [{ translateX: position ? Animated.multiply(position, share) : current * share }],
            },
          ]}
        />
      </View>
    </View>
  );
}

const STROKE = 20;

const styles = StyleSheet.create({
  strip: {
    zIndex: 1,
    alignItems: 'center',
    backgroundColor: AppColors.cardBackground,
    boxShadow: `0 ${StyleSheet.hairlineWidth}px 0 ${AppColors.border}`,
  },
  titles: { flexDirection: 'row', width: 240, height: AppSizes.touch },
  title: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { fontWeight: '700' },
  stroke: {
    position: 'absolute',
    left: 0,
    bottom: 8,
    width: STROKE,
    height: 2,
    borderRadius: 1,
    backgroundColor: AppColors.accent,
  },
});
