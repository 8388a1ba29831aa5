import { Image, StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { createArrayWithNumbers } from '#/common/utils/lists';
import { ChineseText } from '#/components/chinese/ChineseText';
import { ScalableText } from '#/components/ui/ScalableText';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';
import { type DrawingData, DrawingUnitBase } from './DrawingUnitBase';

const t = textsOf('screens.course.units.pslx1unit');

type Data = DrawingData & {
  chineseChars: { chars: string[] };
  /** How often each is written: two to four times. */
  splitCount?: number | null;
};

/** Characters are written by hand, each several times. */
export class PSLX1Unit extends DrawingUnitBase<Data> {
  chars = this.data.chineseChars.chars;
  splitCount = Math.min(Math.max(this.data.splitCount ?? 2, 2), 4);
  count = this.chars.length * this.splitCount;

  subjectOf(place: number) {
    return { char: this.chars[Math.floor(place / this.splitCount)] };
  }

  renderPlaces() {
    return this.chars.map((char, number) => (
      <View
        key={number}
        ref={number === Math.floor(this.next / this.splitCount) ? this.current : undefined}
        style={styles.character}
      >
        <ChineseText>{`${number + 1}. ${char}`}</ChineseText>
        <View style={styles.places}>
          {createArrayWithNumbers(this.splitCount).map((time) => {
            const place = number * this.splitCount + time;
            const drawing = this.drawingAt(place);
            return (
              <View key={time} style={[styles.place, { width: 0.4 * this.width }]}>
                {this.renderPlace(
                  place,
                  `${char} ${time + 1}`,
                  <View style={styles.paper}>
                    {drawing ? (
                      <Image source={{ uri: drawing }} style={StyleSheet.absoluteFill} />
                    ) : (
                      <ScalableText look="note" style={styles.hint}>
                        {t('pleaseInput')}
                      </ScalableText>
                    )}
                  </View>,
                )}
              </View>
            );
          })}
        </View>
        {this.renderReference(number)}
      </View>
    ));
  }
}

const styles = StyleSheet.create({
  character: { marginBottom: 20 },
  places: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 10 },
  place: { paddingVertical: 5, borderBottomWidth: 1, borderBottomColor: colors.drawingLine },
  paper: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 100,
    height: 100,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.drawingFrame,
  },
  hint: { textAlign: 'center', color: AppColors.placeholder },
});
