import {
  Children,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { wantsLessMotion } from '#/common/motion';
import { AppColors, AppSizes, AppStyles } from '#/common/theme';
import { ScrollView } from './ScrollView';
import { TabStrip } from './TabStrip';
import { Touchable } from './Touchable';

type Props = {
  children: ReactNode;
  /** The page to be shown. It may change at any time; nobody has to follow `onPage`. */
  page?: number;
  /** Somebody has gone to another page. */
  onPage?: (page: number) => void;
  /** The title of the page that is shown was pressed: a browser can't pull its list down to load it anew. */
  onAgain?: () => void;
  /** So many pages on either side of the one that is shown are drawn. */
  near?: number;
  /** Names above the pages, in place of the dots. */
  titles?: string[];
  /** How far the dots stand above the lower edge; false: there are none. */
  dotsBottom?: number | false;
};

/**
 * Pages side by side, to be swiped through from the first to the last. A dot or a title leads to its page, too.
 */
export function Pager({ children, page = 0, onPage, onAgain, near = 2, titles, dotsBottom = 10 }: Props) {
  const pages = useRef<ScrollView>(null);
  const [size, setSize] = useState<{ width: number; height: number }>(AppSizes.screen);
  const { width, height } = size;
  const [current, setCurrent] = useState(page);
  /** How far the pages are scrolled, in pages. */
  const [position] = useState(() => new Animated.Value(page));
  /** Where they are going by themselves: what they pass on the way isn't told. */
  const target = useRef<number>(undefined);

  const show = (next: number) => {
    if (next === current) return;
    setCurrent(next);
    target.current = next;
    // What lies further away isn't drawn: nothing would be seen on the way.
    const isNear = Math.abs(next - current) <= near;
    pages.current?.scrollTo({ x: next * width, animated: isNear && !wantsLessMotion() });
  };
  const choose = (next: number) => {
    show(next);
    if (next === current) onAgain?.();
    else onPage?.(next);
  };
  const followProperty = useEffectEvent(show);
  useEffect(() => followProperty(page), [page]);
  const stay = () => pages.current?.scrollTo({ x: current * width, animated: false });
  const keepPlace = useEffectEvent(stay);
  // biome-ignore lint/correctness/useExhaustiveDependencies: also after a while out of sight, which may lose the place
  useLayoutEffect(() => keepPlace(), [size]);

  const follow = (x: number) => {
    position.setValue(x / width);
    const there = Math.round(x / width);
    if (target.current !== undefined) {
      if (Math.abs(x - target.current * width) < 1) target.current = undefined;
    } else if (there !== current) {
      setCurrent(there);
      onPage?.(there);
    }
  };

  return (
    <View style={styles.fill}>
      {titles && <TabStrip titles={titles} current={current} position={position} onPress={choose} />}
      <View
        style={styles.fill}
        onLayout={({ nativeEvent: { layout } }) => {
          // Out of sight it has no size.
          if (layout.width > 0) setSize(layout);
        }}
      >
        <ScrollView
          ref={pages}
          horizontal
          pagingEnabled
          bounces={false}
          showsHorizontalScrollIndicator={false}
          onScrollBeginDrag={() => {
            target.current = undefined;
          }}
          // Android has scrolled before it gave the pages their new width, and then no further than their old end.
          onContentSizeChange={stay}
          onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
            // In a window that has just become wider the system scrolls by itself, until the pages are as wide.
            if (contentSize.width > Children.count(children) * layoutMeasurement.width - 1)
              follow(contentOffset.x);
          }}
        >
          {Children.map(children, (content, index) => (
            // Else a phone puts all that is on the page into its window anew whenever the page is shown or hidden.
            <View collapsable={false} style={{ width, height }} aria-hidden={index !== current}>
              {Math.abs(index - current) <= near && content}
            </View>
          ))}
        </ScrollView>
      </View>
      {!titles && dotsBottom !== false && (
        <View style={styles.dots}>
          {Children.map(children, (_, index) => (
            <Touchable
              accessibilityLabel={`${index + 1} / ${Children.count(children)}`}
              aria-selected={index === current}
              style={[styles.touch, { paddingBottom: dotsBottom }]}
              onPress={() => choose(index)}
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
      )}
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
