import { Text, type TextProps } from './Text';

/** A text that follows the text size of the system's settings. */
export const ScalableText = (props: TextProps) => <Text allowFontScaling {...props} />;
