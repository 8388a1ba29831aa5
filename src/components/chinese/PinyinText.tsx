import { convertToPinyin } from '#/common/utils/pinyinToneMarks';
import { ScalableText } from '#/components/ui/ScalableText';
import type { TextProps } from '#/components/ui/Text';

type Props = Omit<TextProps, 'children'> & {
  /** A syllable with its tone as a number, such as "ni3". */
  data?: string;
};

/** A syllable with its tone mark. Without one there is a blank, which keeps the line. */
export const PinyinText = ({ data = '', ...props }: Props) => (
  <ScalableText {...props}>{data.trim() ? convertToPinyin(data) : ' '}</ScalableText>
);
