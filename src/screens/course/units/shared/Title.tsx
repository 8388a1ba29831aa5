import type { StyleProp, TextStyle } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { ScalableText } from '#/components/ui/ScalableText';
import { texts } from '../colors';

/** Says what to do. */
export const Title = ({ children, style }: { children: string; style?: StyleProp<TextStyle> }) => (
  <ScalableText style={[UnitStyles.baseTitle, texts.task, style]}>{children}</ScalableText>
);
