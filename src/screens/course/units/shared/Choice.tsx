import { StyleSheet } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { ScalableText } from '#/components/ui/ScalableText';
import { Piece, type PieceProps } from './Piece';

type Props = Omit<PieceProps, 'children'> & {
  /** Several may be chosen. */
  isOneOfMany?: boolean;
  children: string | PieceProps['children'];
};

/** An answer to pick, in a row of its own. */
export const Choice = ({ isOneOfMany = false, style, children, ...props }: Props) => (
  <Piece
    accessibilityRole={isOneOfMany ? 'checkbox' : 'radio'}
    aria-checked={props.mark !== undefined}
    sign="end"
    {...props}
    style={[UnitStyles.chooseView, styles.choice, style]}
  >
    {typeof children === 'string'
      ? (ink) => <ScalableText style={[UnitStyles.defFont, ink]}>{children}</ScalableText>
      : children}
  </Piece>
);

const styles = StyleSheet.create({
  // The end is the sign's.
  choice: { alignItems: 'flex-start', paddingVertical: 9, paddingRight: 44 },
});
