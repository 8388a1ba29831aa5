import { StyleSheet } from 'react-native';

import { buildFilePathInUnits } from '#/common/utils/files';
import { MarkedSentenceView } from '#/components/blanks/MarkedSentenceView';
import { ChineseText } from '#/components/chinese/ChineseText';
import { usePictureSize } from '#/components/ui/usePictureSize';
import { colors, texts } from '../colors';
import { Picture } from '../shared/Picture';
import { Piece, type PieceProps } from '../shared/Piece';

export type Column = {
  /** Where its boxes begin. */
  x: number;
  width: number;
  /** A box with a longer text is higher. */
  height: number;
  /** A `picture` fills its box and is cropped, a `wholePicture` gives the box its own shape. */
  look: 'text' | 'markedText' | 'picture' | 'wholePicture';
};

type Props = Omit<PieceProps, 'children'> & Pick<Column, 'look'> & { value: string };

/** A text or a picture that is joined with others. */
export function MatchBox({ look, value, style, ...props }: Props) {
  const size = usePictureSize(look === 'wholePicture' ? buildFilePathInUnits(value) : undefined);
  const isPicture = look === 'picture' || look === 'wholePicture';
  return (
    <Piece
      accessibilityRole="radio"
      {...props}
      style={[
        styles.box,
        !isPicture && styles.rounded,
        style,
        size && { minHeight: 0, aspectRatio: size.width / size.height },
      ]}
    >
      {(ink) =>
        isPicture ? (
          <Picture
            key={String(size?.isLate ?? false)}
            path={value}
            resizeMode="cover"
            style={styles.picture}
          />
        ) : look === 'markedText' ? (
          <MarkedSentenceView multiline content={value} defFont={texts.match} extraTextStyle={ink} />
        ) : (
          <ChineseText style={[texts.match, ink]}>{value}</ChineseText>
        )
      }
    </Piece>
  );
}

const styles = StyleSheet.create({
  // The frame of a chosen one is 3 wide.
  box: { position: 'absolute', padding: 2, borderColor: colors.option },
  rounded: { paddingHorizontal: 6, borderRadius: 10 },
  picture: { flex: 1, width: '100%' },
});
