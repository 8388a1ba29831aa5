import { memo, useContext, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { moveTo } from '#/common/motion';
import { AppColors, AppSizes } from '#/common/theme';
import { ScreenIsShown } from '#/components/ui/Layer';
import { Pager } from '#/components/ui/Pager';
import { ScrollView } from '#/components/ui/ScrollView';
import { Touchable } from '#/components/ui/Touchable';
import { useBackKey } from '#/components/ui/useBackKey';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors, texts } from '../colors';
import { EmojiHelper } from '../common/EmojiHelper';
import { EmojiText } from '../common/EmojiText';

const t = textsOf('screens.conversation.chat');

/** The last cell of each page takes back what was written. */
const ON_A_PAGE = 23;
const IN_A_ROW = 6;

const categories = Object.values(EmojiHelper.emojiOneData);
type Page = { category: number; emoji: string[] };
/** All pages of all categories, side by side. */
const pages: Page[] = categories.flatMap(({ emoji }, category) =>
  Array.from({ length: Math.ceil(emoji.length / ON_A_PAGE) }, (_, page) => ({
    category,
    emoji: emoji.slice(page * ON_A_PAGE, (page + 1) * ON_A_PAGE).map(EmojiHelper.getUnicodeCharFromShortName),
  })),
);
const firstPageOf = (category: number) => pages.findIndex((page) => page.category === category);

type Props = {
  show: boolean;
  /** Somebody has chosen these characters. */
  onEmoticonPress: (characters: string) => void;
  onBackspacePress: () => void;
  /** The back key closes it. */
  onClose: () => void;
};

/** The emoji below the input, a category beside the other. It keeps its place while it is closed. */
export function EmojiPicker({ show, onClose, ...does }: Props) {
  useBackKey(useContext(ScreenIsShown) && show, onClose);
  const [current, setCurrent] = useState(0);
  const [position] = useState(() => new Animated.Value(show ? 0 : HEIGHT));
  useEffect(() => moveTo(position, show ? 0 : HEIGHT).start(), [position, show]);
  if (!show) return null;
  const { category = 0 } = pages[current] ?? {};
  return (
    <View style={styles.box}>
      <Animated.View style={[styles.panel, { transform: [{ translateY: position }] }]}>
        <Pager page={current} onPage={setCurrent} dotsBottom={false}>
          {pages.map(({ emoji }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the pages don't change
            <EmojiPage key={index} emoji={emoji} {...does} />
          ))}
        </Pager>
        <EmojiPageDotBar category={category} current={current} onPress={setCurrent} />
        <EmojiCategoryBar current={category} onPress={(chosen) => setCurrent(firstPageOf(chosen))} />
      </Animated.View>
    </View>
  );
}

/** It is drawn once, though the input changes with each press. */
const EmojiPage = memo(function EmojiPage({
  emoji,
  onEmoticonPress,
  onBackspacePress,
}: Omit<Props, 'show' | 'onClose'> & { emoji: string[] }) {
  return (
    <View style={styles.page}>
      {emoji.map((characters) => (
        <Touchable key={characters} style={styles.cell} onPress={() => onEmoticonPress(characters)}>
          <EmojiText style={texts.emoji}>{characters}</EmojiText>
        </Touchable>
      ))}
      <Touchable accessibilityLabel={t('delete')} style={styles.cell} onPress={onBackspacePress}>
        <Icon name="backspace-outline" size={26} color={AppColors.textQuiet} />
      </Touchable>
    </View>
  );
});

type BarProps = { current: number; onPress: (index: number) => void };

/** A dot for each page of the category that is shown. */
const EmojiPageDotBar = ({ category, current, onPress }: BarProps & { category: number }) => (
  <View style={styles.dots}>
    {pages.map((page, index) =>
      page.category === category ? (
        <Touchable
          // biome-ignore lint/suspicious/noArrayIndexKey: the pages don't change
          key={index}
          accessibilityLabel={`${index - firstPageOf(category) + 1}`}
          aria-selected={index === current}
          style={styles.dotPlace}
          onPress={() => onPress(index)}
        >
          <View
            style={[styles.dot, { backgroundColor: index === current ? colors.dot.shown : colors.dot.other }]}
          />
        </Touchable>
      ) : null,
    )}
  </View>
);

const EmojiCategoryBar = ({ current, onPress }: BarProps) => {
  const bar = useRef<ScrollView>(null);
  // Whoever swipes on sees the next category among its neighbours.
  useEffect(() => bar.current?.scrollTo({ x: (current - 2) * TAB, animated: true }), [current]);
  return (
    <ScrollView ref={bar} horizontal showsHorizontalScrollIndicator={false} style={styles.categories}>
      {categories.map(({ icon, title }, index) => (
        <Touchable
          key={title}
          accessibilityRole="tab"
          accessibilityLabel={title}
          aria-selected={index === current}
          style={[styles.category, index === current && styles.chosen]}
          onPress={() => onPress(index)}
        >
          <EmojiText style={texts.category}>{EmojiHelper.getUnicodeCharFromShortName(icon)}</EmojiText>
        </Touchable>
      ))}
    </ScrollView>
  );
};

const HEIGHT = 300;
const BAR = 40;
const TAB = 60;

const styles = StyleSheet.create({
  box: { height: HEIGHT, overflow: 'hidden' },
  panel: {
    height: HEIGHT,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: AppColors.border,
    backgroundColor: AppColors.cardBackground,
  },
  page: { flexDirection: 'row', flexWrap: 'wrap', padding: AppSizes.edge, paddingBottom: 0 },
  cell: { width: `${100 / IN_A_ROW}%`, height: 50, alignItems: 'center', justifyContent: 'center' },
  dots: { flexDirection: 'row', height: BAR, justifyContent: 'center' },
  dotPlace: { width: 22, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 8, height: 8, borderRadius: 4 },
  categories: {
    flexGrow: 0,
    height: BAR,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: AppColors.border,
  },
  category: {
    width: TAB,
    alignItems: 'center',
    justifyContent: 'center',
    borderRightWidth: StyleSheet.hairlineWidth,
    borderRightColor: AppColors.border,
  },
  chosen: { backgroundColor: colors.field },
});
