import { textSize } from '#/platform/textSize';
import { ScalableText } from './ScalableText';
import type { TextProps } from './Text';

/** From here on a name in a list is more often cut than not. */
const LARGE = 1.3;

/** The name of a homework, a person or a conversation, cut at the end of its line. Large letters have a second line. */
export const NameText = (props: TextProps) => (
  <ScalableText numberOfLines={textSize.useScale() < LARGE ? 1 : 2} {...props} />
);
