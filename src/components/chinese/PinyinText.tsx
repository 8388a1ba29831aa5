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
export const PinyinText = ({ data = '', char, ...props }: Props) => {
  const isLatin = data.toLowerCase() === char?.toLowerCase();
  const text = isLatin ? data : convertToPinyin(data);
  return <ScalableText {...props}>{text.trim() ? text : ' '}</ScalableText>;
};
