import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppSizes } from '#/common/theme';
import { buildFilePathInUnits } from '#/common/utils/files';
import { getImageWidthHeightWithPath } from '#/common/utils/imageSize';
import { ChineseText } from '#/components/chinese/ChineseText';
import { ScalableText } from '#/components/ui/ScalableText';
import { usePictureSize } from '#/components/ui/usePictureSize';
import { ZoomableImage } from '#/components/ui/ZoomableImage';
import { textsOf } from '#/translations/textsOf';
import { colors, texts } from '../colors';

const t = textsOf('screens.course.units.base.referenceanswerview');

export type ReferenceAnswer = {
  text?: string | null;
  /** A path of the service's data, or an address. */
  image?: string | null;
};

type Props = ReferenceAnswer & {
  maxImgWidth?: number;
  style?: StyleProp<ViewStyle>;
};

/** What the teacher would have answered, under what the student did. */
export function ReferenceAnswerView({
  text,
  image,
  maxImgWidth = Math.trunc(AppSizes.screen.width - 2 * AppSizes.edge),
  style,
}: Props) {
  const uri = image ? buildFilePathInUnits(image) : undefined;
  const size = usePictureSize(uri);
  if (!uri && !text) return null;
  const fitted = size && getImageWidthHeightWithPath(size.width, size.height, maxImgWidth);
  return (
    <View style={[styles.answer, style]}>
      <ScalableText style={styles.label}>{t('referenceAnswer')}:</ScalableText>
      {text ? <ChineseText style={texts.reference}>{text}</ChineseText> : null}
      {uri && (
        <ZoomableImage
          source={{ uri }}
          resizeMode="stretch"
          style={
            fitted
              ? { width: fitted.imgWidth, maxWidth: '100%', aspectRatio: fitted.imgWidth / fitted.imgHeight }
              : { width: '100%', height: 80 }
          }
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  answer: {
    width: '100%',
    gap: 5,
    marginTop: 10,
    paddingVertical: 10,
    paddingHorizontal: AppSizes.edge,
    borderLeftWidth: 3,
    borderLeftColor: colors.reference,
    backgroundColor: colors.referenceGround,
  },
  label: texts.referenceLabel,
});
