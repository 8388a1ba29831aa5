import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { AppStyles } from '#/common/theme';
import { Text as AppText } from './Text';

/** Room of `size` between two things that stand below each other. */
const Spacer = ({ size = 10 }: { size?: number }) => (
  <View style={{ left: 0, right: 0, height: 1, marginTop: size - 1 }} />
);

const kinds = ['p', 'h1', 'h2', 'h3', 'h4', 'h5'] as const;
type TextProps = ComponentProps<typeof AppText> & { [kind in (typeof kinds)[number]]?: boolean };

/** A text in the theme's look: a paragraph, a heading, and a link where it can be pressed. */
function Text({ p, h1, h2, h3, h4, h5, style, ...props }: TextProps) {
  const asked = { p, h1, h2, h3, h4, h5 };
  const kind = kinds.findLast((name) => asked[name]) ?? 'baseText';
  return <AppText {...props} style={[AppStyles[kind], props.onPress && AppStyles.link, style]} />;
}

export const StyledKit = { Spacer, Text };
