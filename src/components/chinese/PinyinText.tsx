import { convertToPinyin } from '#/common/utils/pinyinToneMarks';
import { ScalableText } from '#/components/ui/ScalableText';
import type { TextProps } from '#/components/ui/Text';

type Props = Omit<TextProps, 'children'> & {
  /** A syllable with its tone as a number, such as "ni3". */
  data?: string;
  /** The character that it stands above. */
  char?: string;
};

/**
 * A syllable with its tone mark. Without one there is a blank, which keeps the line. Letters of a Latin name are their
 * own syllables, whose v is no ü.
 */
export const PinyinText = ({ data, char, ...props }: Props) => {
  // In tables and earlier answers a digit may be a number.
  const [syllable, letter] = [String(data ?? ''), String(char)];
  const isLatin = syllable.toLowerCase() === letter.toLowerCase();
  const text = isLatin ? syllable : convertToPinyin(syllable);
  return <ScalableText {...props}>{text.trim() ? text : ' '}</ScalableText>;
};
