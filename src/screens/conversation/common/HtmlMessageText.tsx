import { useMemo } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Logger } from '#/common/Logger';
import { AppColors } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { links } from '#/platform/links';
import { colors } from '../colors';
import { EmojiHelper } from './EmojiHelper';
import { EmojiText } from './EmojiText';
import { type Piece, readMessage, textOf } from './readMessage';

type Props = {
  /** Its text is a web text. */
  currentMessage: { text: string };
  /** The user's own stands at the right. In the list of conversations it has one line. */
  position: 'left' | 'right' | 'list';
  containerStyle?: StyleProp<ViewStyle>;
};

const withEmoji = (text: string) =>
  EmojiHelper.split(text).map((part, place) =>
    // biome-ignore lint/suspicious/noArrayIndexKey: a message doesn't change
    place % 2 ? <EmojiText key={place}>{part}</EmojiText> : part,
  );

/** What a message says, with its emoji, links and pictures. */
export function HtmlMessageText({ currentMessage: { text }, position, containerStyle }: Props) {
  const blocks = useMemo(() => (position === 'list' ? [] : toBlocks(readMessage(text))), [text, position]);
  if (!text) return null;
  if (position === 'list')
    return (
      <View style={containerStyle}>
        <Text look="note" allowFontScaling numberOfLines={1}>
          {withEmoji(textOf(text).replace(/\s+/g, ' '))}
        </Text>
      </View>
    );
  const isOwn = position === 'right';
  return (
    <View style={containerStyle}>
      {blocks.map((block, at) =>
        'picture' in block ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a message doesn't change
          <Image key={at} source={{ uri: block.picture }} resizeMode="contain" style={styles.picture} />
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: a message doesn't change
          <Text key={at} look="body" allowFontScaling style={isOwn && styles.own}>
            {block.map(({ text: words, link }, place) =>
              link ? (
                <Text
                  // biome-ignore lint/suspicious/noArrayIndexKey: a message doesn't change
                  key={place}
                  accessibilityRole="link"
                  style={[styles.link, isOwn && styles.own]}
                  onPress={() => links.open(link).catch(Logger.log)}
                >
                  {withEmoji(words)}
                </Text>
              ) : (
                withEmoji(words)
              ),
            )}
          </Text>
        ),
      )}
    </View>
  );
}

type Words = Extract<Piece, { text: string }>;
type Block = Words[] | Extract<Piece, { picture: string }>;

/** The texts between two pictures flow together. */
function toBlocks(pieces: Piece[]): Block[] {
  const blocks: Block[] = [];
  for (const piece of pieces) {
    const last = blocks.at(-1);
    if ('picture' in piece) blocks.push(piece);
    else if (last && !('picture' in last)) last.push(piece);
    else blocks.push([piece]);
  }
  return blocks;
}

const styles = StyleSheet.create({
  own: { color: AppColors.textWhite },
  link: { color: colors.link, textDecorationLine: 'underline' },
  picture: { width: 180, height: 180 },
});
