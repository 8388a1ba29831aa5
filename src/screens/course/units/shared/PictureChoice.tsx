import { StyleSheet, View, type ViewProps } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { ScalableText } from '#/components/ui/ScalableText';
import { colors } from '../colors';
import { Picture } from './Picture';
import { Piece, type PieceProps } from './Piece';

/** Stands around pictures to pick from: two are beside each other. */
export const PictureChoices = (props: ViewProps) => <View {...props} style={styles.choices} />;

type Props = Omit<PieceProps, 'children'> & {
  path?: string;
  /** Is said to who can't see the picture. */
  name: string;
  /** Everybody can read the name. */
  isNamed?: boolean;
};

/** A picture to pick. */
export const PictureChoice = ({ path, name, isNamed = false, ...props }: Props) => (
  <Piece accessibilityLabel={name} keepsGround {...props} style={styles.choice}>
    {() => (
      <>
        <Picture path={path} resizeMode="contain" style={styles.picture} />
        {isNamed && <ScalableText style={[UnitStyles.defFont, styles.name]}>{name}</ScalableText>}
      </>
    )}
  </Piece>
);

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 15 },
  choice: {
    width: '48%',
    minHeight: 150,
    gap: 5,
    padding: 10,
    borderRadius: 3,
    borderColor: colors.pictureGround,
    backgroundColor: colors.pictureGround,
  },
  picture: { flexGrow: 1, minHeight: 100, width: '100%' },
  name: { textAlign: 'center' },
});
