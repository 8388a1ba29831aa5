import { textSize } from '#/platform/textSize';
import { ScalableText } from './ScalableText';
import type { TextProps } from './Text';

/** From here on a name in a list is more often cut than not. */
const LARGE = 1.3;

/** The name of a homework, a class, a person or a conversation. It takes two lines, in large letters three. */
export function NameText({ numberOfLines, ...props }: TextProps) {
  const lines = textSize.useScale() < LARGE ? 2 : 3;
  return <ScalableText numberOfLines={numberOfLines ?? lines} {...props} />;
}
