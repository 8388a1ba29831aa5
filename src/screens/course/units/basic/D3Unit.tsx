import { StyleSheet, View } from 'react-native';

import type { SentenceData, WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { translateChinese } from '#/common/utils/language';
import { Speaker } from '#/components/media/Speaker';
import { ScalableText } from '#/components/ui/ScalableText';
import { textsOf } from '#/translations/textsOf';
import { WordSlotsUnitBase } from '../base/WordSlotsUnitBase';
import { Title } from '../shared/Title';
import { isSeen } from '../shared/textOf';

const t = {
  D3: textsOf('screens.course.units.d3unit'),
  D4: textsOf('screens.course.units.d4unit'),
  I5: textsOf('screens.course.units.i5unit'),
};

type Data = { sentence: SentenceData; otherChoices?: WordData[] };

/** A sentence is put together from its words. D3 shows its translation, D4 and I5 let it be heard. */
export class D3Unit extends WordSlotsUnitBase<Data> {
  answers = this.data.sentence.words.filter(isSeen);
  choices = [...this.answers, ...(this.data.otherChoices ?? []).filter(isSeen)];
  isHeard = this.unitType !== 'D3';

  override get hasPinyin() {
    return this.isHeard;
  }

  _renderBody() {
    const { audioPath, translation } = this.data.sentence;
    return (
      <>
        <Title>{t[this.unitType as keyof typeof t]('title')}</Title>
        {this.renderHalves(
          this.isHeard ? (
            <View style={styles.sound}>
              <Speaker kind="question" path={audioPath} />
            </View>
          ) : (
            <ScalableText style={[UnitStyles.defFont, styles.meaning]}>
              {translateChinese(translation)}
            </ScalableText>
          ),
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  meaning: { marginBottom: 10 },
  sound: { alignItems: 'center', marginBottom: 15 },
});
