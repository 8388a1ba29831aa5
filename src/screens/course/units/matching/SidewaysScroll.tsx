import { type ReactNode, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { wantsLessMotion } from '#/common/motion';
import { AppColors, AppSizes } from '#/common/theme';
import { ScrollView } from '#/components/ui/ScrollView';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { phoneColumn } from '#/platform/phoneColumn';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.course.unit');

type Props = {
  contentWidth: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** What is wider than its place has arrows above it: they tell that there is more, and lead there. */
export function SidewaysScroll({ contentWidth, style, children }: Props) {
  // Mostly that of the page. An article may stand beside it, and a tablet may be turned in the middle of it.
  const [width, setWidth] = useState(phoneColumn.size().width);
  const view = useRef<ScrollView>(null);
  const [x, setX] = useState(0);
  const end = contentWidth - width;
  const arrow = (side: 'back' | 'forward', isThere: boolean, to: number) => (
    <Touchable
      accessibilityLabel={t(side === 'back' ? 'moreLeft' : 'moreRight')}
      disabled={!isThere}
      style={styles.arrow}
      onPress={() => view.current?.scrollTo({ x: to, animated: !wantsLessMotion() })}
    >
      <Icon name={`chevron-${side}`} size={24} color={AppColors.link} />
    </Touchable>
  );
  return (
    <View style={style} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {end > 0 && (
        <View style={styles.arrows}>
          {arrow('back', x > 1, x - 0.75 * width)}
          {arrow('forward', x < end - 1, x + 0.75 * width)}
        </View>
      )}
      <ScrollView
        ref={view}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.content}
        onScroll={({ nativeEvent }) => setX(nativeEvent.contentOffset.x)}
      >
        {children}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center' },
  arrows: { flexDirection: 'row', justifyContent: 'space-between' },
  arrow: {
    alignItems: 'center',
    justifyContent: 'center',
    width: AppSizes.touch,
    height: AppSizes.touch,
  },
});
