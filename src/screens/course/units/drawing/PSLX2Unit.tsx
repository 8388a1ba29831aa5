import { Image, StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { buildFilePathInUnits } from '#/common/utils/files';
import { ScalableText } from '#/components/ui/ScalableText';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';
import { Picture } from '../shared/Picture';
import { type DrawingData, DrawingUnitBase } from './DrawingUnitBase';

const t = textsOf('screens.course.unit');

type Data = DrawingData & { imageData?: { imagePath?: string | null }[] | null };

/** Pictures are drawn on. The drawing alone is handed in, without the picture below it. */
export class PSLX2Unit extends DrawingUnitBase<Data> {
  imageData = this.data.imageData ?? [];
  count = this.imageData.length;

  subjectOf(place: number) {
    const path = this.imageData[place]?.imagePath;
    return { bgSrc: path ? buildFilePathInUnits(path) : undefined };
  }

  renderPlaces() {
    return this.imageData.map(({ imagePath }, place) => {
      const drawing = this.drawingAt(place);
      return (
        <View key={place} ref={place === this.next ? this.current : undefined} style={styles.picture}>
          <View style={UnitStyles.flexDirectionRow}>
            <ScalableText style={UnitStyles.defFont}>{`${place + 1}. `}</ScalableText>
            {this.renderPlace(
              place,
              t('picture', { number: place + 1 }),
              <View style={styles.paper}>
                <Picture path={imagePath} resizeMode="stretch" style={StyleSheet.absoluteFill} />
                {drawing ? <Image source={{ uri: drawing }} style={StyleSheet.absoluteFill} /> : null}
              </View>,
            )}
          </View>
          {this.renderReference(place)}
        </View>
      );
    });
  }
}

const styles = StyleSheet.create({
  picture: { marginBottom: 20 },
  paper: {
    width: 200,
    height: 200,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.drawingFrame,
  },
});
