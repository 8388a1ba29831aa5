import { Children, type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes, AppStyles } from '#/common/theme';
import { ScrollView } from './ScrollView';
import { Touchable } from './Touchable';

type Props = {
  children: ReactNode;
  /** How far the dots stand above the lower edge. */
  dotsBottom?: number;
};

/** Pages side by side, to be swiped through from the first to the last. A dot leads to its page, too. */
export function Pager({ children, dotsBottom = 10 }: Props) {
  const pages = useRef<ScrollView>(null);
  const [{ width, height }, setSize] = useState<{ width: number; height: number }>(AppSizes.screen);
  const [current, setCurrent] = useState(0);
  return (
    <View style={styles.fill} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        bounces={false}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setCurrent(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {Children.map(children, (page) => (
          <View style={{ width, height }}>{page}</View>
        ))}
      </ScrollView>
      <View style={styles.dots}>
        {Children.map(children, (_, index) => (
          <Touchable
            accessibilityLabel={`${index + 1} / ${Children.count(children)}`}
            aria-selected={index === current}
            style={[styles.touch, { paddingBottom: dotsBottom }]}
            onPress={() => pages.current?.scrollTo({ x: index * width, animated: true })}
          >
            <View
              style={[
                AppStyles.paginationDot,
                {
                  backgroundColor:
                    index === current ? AppColors.brand.primary : AppColors.brand.secondaryLight,
                },
              ]}
            />
          </Touchable>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  dots: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    justifyContent: 'center',
  },
  touch: { width: AppSizes.touch, height: AppSizes.touch, alignItems: 'center', justifyContent: 'flex-end' },
});
