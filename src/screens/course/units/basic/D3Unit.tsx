import { StyleSheet, View } from 'react-native';

import type { SentenceData, WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { translateChinese } from '#/common/utils/language';
import { Speaker } from '#/components/media/Speaker';
import { ScalableText } from '#/components/ui/ScalableText';
import { textsOf } from '#/translations/textsOf';
import { WordSlotsUnitBase } from '../base/WordSlotsUnitBase';
import { Title } from '../shared/Title';

const t = { D3: textsOf('screens.course.units.d3unit'), D4: textsOf('screens.course.units.d4unit') };

type Data = { sentence: SentenceData; otherChoices?: WordData[] };

/** A sentence is put together from its words. D3 shows its translation, D4 lets it be heard. */
export class D3Unit extends WordSlotsUnitBase<Data> {
  answers = this.data.sentence.words;
  choices = [...this.answers, ...(this.data.otherChoices ?? [])];
  isHeard = this.unitType === 'D4';

  override get hasPinyin() {
    return this.isHeard;
  }

  _renderBody() {
    const { audioPath, translation } = this.data.sentence;
    return this.isHeard ? (
      <>
        <Title>{t.D4('title')}</Title>
        {this._renderHalves(
          <View style={styles.sound}>
            <Speaker kind="question" path={audioPath} />
          </View>,
        )}
      </>
    ) : (
      <>
        <Title>{t.D3('title')}</Title>
        {this._renderHalves(
          <ScalableText style={[UnitStyles.defFont, styles.meaning]}>
            {translateChinese(translation)}
          </ScalableText>,
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  meaning: { marginBottom: 10 },
  sound: { alignItems: 'center', marginBottom: 15 },
});
