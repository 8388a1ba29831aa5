import {
  Children,
  type ComponentProps,
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useState,
} from 'react';
import { Animated, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors, AppSizes } from '#/common/theme';
import { Icon } from '#/platform/icons';
import { system } from '#/platform/system';
import { textsOf } from '#/translations/textsOf';
import { MoreBelow } from './MoreBelow';
import { ScrollView } from './ScrollView';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { useMoving } from './useMoving';

const t = textsOf('components.ui.collapsiblePanel');

export type CollapsiblePanelHandle = {
  /** Opens or folds it; without a value the other way round. Nothing happens when all fits anyway. */
  toggleExpand(expand?: boolean): void;
  /** Whether the content is higher than `maxHeight`. */
  readonly canExpand: boolean;
  readonly expanded: boolean;
};

type Props = Omit<ComponentProps<typeof ScrollView>, 'ref' | 'style' | 'contentContainerStyle'> & {
  ref?: Ref<CollapsiblePanelHandle>;
  children?: ReactNode;
  /** How high it is when folded; 0 or less for a panel that never folds. */
  maxHeight?: number;
  /** How high it gets when open, if the rest can be reached by scrolling (`scrollEnabled`). */
  scrollMaxHeight?: number;
  /** Whether a line ends it also when it can't fold. */
  hasLine?: boolean;
  /** It doesn't fold by itself. */
  expanded?: boolean;
  style?: StyleProp<ViewStyle>;
  scrollViewStyle?: StyleProp<ViewStyle>;
  scrollViewContentContainerStyle?: StyleProp<ViewStyle>;
  expandButtonContainerStyle?: StyleProp<ViewStyle>;
  expandButtonTextStyle?: StyleProp<TextStyle>;
  expandButtonStyle?: StyleProp<TextStyle>;
};

/** The top of a page, such as an article, that folds to its first lines and leaves the room to what is below. */
export function CollapsiblePanel({
  ref,
  children,
  maxHeight = 0.32 * AppSizes.screen.height,
  scrollMaxHeight = 0.64 * AppSizes.screen.height,
  scrollEnabled = false,
  expanded = false,
  hasLine = true,
  style,
  scrollViewStyle,
  scrollViewContentContainerStyle,
  expandButtonContainerStyle,
  expandButtonTextStyle,
  expandButtonStyle,
  ...scrolling
}: Props) {
  const folds = maxHeight > 0;
  const [contentHeight, setContentHeight] = useState<number>();
  const [isOpen, setOpen] = useState(true);
  const canExpand = folds && (contentHeight ?? 0) > maxHeight;
  useImperativeHandle(
    ref,
    () => ({
      toggleExpand(expand = !isOpen) {
        // What is still to come, such as a picture, is going to be folded or open as well.
        if (canExpand || (folds && contentHeight === undefined)) setOpen(expand);
      },
      canExpand,
      expanded: isOpen,
    }),
    [canExpand, folds, contentHeight, isOpen],
  );

  const measure = (height: number) => {
    if (height === contentHeight) return;
    setContentHeight(height);
    if (!folds || height <= maxHeight) setOpen(true);
    else if (!expanded) setOpen(false);
  };

  // What doesn't scroll shows all of itself: nobody could reach the rest.
  const highest = scrollEnabled ? scrollMaxHeight : Number.POSITIVE_INFINITY;
  const openHeight = Math.min(contentHeight ?? scrollMaxHeight, highest);
  // What will fold anyway is never seen open.
  const isFolded = !isOpen || (contentHeight === undefined && folds && !expanded);
  const limit = useMoving(isFolded ? maxHeight : openHeight);

  if (Children.toArray(children).length === 0) return null;
  return (
    <View style={[style, canExpand && { minHeight: maxHeight + TOGGLE_HEIGHT }]}>
      <Animated.View style={[styles.clip, { maxHeight: limit }, canExpand && { minHeight: maxHeight }]}>
        <ScrollView
          {...scrolling}
          scrollEnabled={scrollEnabled && isOpen}
          nestedScrollEnabled
          automaticallyAdjustContentInsets={false}
          removeClippedSubviews={false}
          // In a browser the bar takes room from the content, whose new height would fold what has just been opened.
          showsVerticalScrollIndicator={!system.isBrowser || !folds || expanded}
          contentContainerStyle={[styles.grow, scrollViewContentContainerStyle]}
          // Folded, it is as high as its content, and so shows the top of it.
          style={[
            styles.grow,
            scrollViewStyle,
            isOpen && scrollEnabled ? { maxHeight: scrollMaxHeight } : styles.whole,
          ]}
        >
          <View onLayout={({ nativeEvent }) => measure(nativeEvent.layout.height)}>{children}</View>
        </ScrollView>
        {canExpand && !isOpen && <MoreBelow />}
      </Animated.View>
      <View style={styles.foot}>
        {(hasLine || canExpand) && (
          <View style={[UnitStyles.dividingLine, styles.line, canExpand && styles.lineBehind]} />
        )}
        {canExpand && (
          <Touchable
            aria-expanded={isOpen}
            hitSlop={8}
            style={[styles.toggle, expandButtonContainerStyle]}
            onPress={() => setOpen(!isOpen)}
          >
            <Text style={[styles.toggleText, expandButtonTextStyle]}>
              {t(isOpen ? 'collapse' : 'expand')}
            </Text>
            <Icon
              name={isOpen ? 'chevron-up' : 'chevron-down'}
              size={18}
              color={TOGGLE}
              style={expandButtonStyle}
            />
          </Touchable>
        )}
      </View>
    </View>
  );
}

const TOGGLE = '#5CADFF';
const TOGGLE_HEIGHT = 28;

const styles = StyleSheet.create({
  // It shrinks with the panel where that has to make room, but never below its folded height.
  clip: { flexShrink: 1, overflow: 'hidden' },
  grow: { flexGrow: 1 },
  whole: { flexShrink: 0 },
  foot: { alignItems: 'center', justifyContent: 'center' },
  line: { alignSelf: 'stretch' },
  lineBehind: { position: 'absolute', left: 0, right: 0 },
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingXs,
    minHeight: TOGGLE_HEIGHT,
    paddingHorizontal: AppSizes.edge,
    borderRadius: TOGGLE_HEIGHT / 2,
    backgroundColor: AppColors.night,
  },
  toggleText: { fontSize: 15, lineHeight: 20, color: TOGGLE },
});
