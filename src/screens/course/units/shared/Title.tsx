import { StyleSheet } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { ScalableText } from '#/components/ui/ScalableText';
import { texts } from '../colors';

/** Says what to do. It stands first, and in each exercise at the same height. */
export const Title = ({ children }: { children: string }) => (
  <ScalableText style={[UnitStyles.baseTitle, texts.task, styles.first]}>{children}</ScalableText>
);

const styles = StyleSheet.create({ first: { marginTop: 0 } });
