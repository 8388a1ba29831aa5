import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { convertToPinyin } from '#/common/utils/pinyinToneMarks';
import { WordView } from '#/components/chinese/WordView';
import { Speaker } from '#/components/media/Speaker';
import { ScalableText } from '#/components/ui/ScalableText';
import { textsOf } from '#/translations/textsOf';
import { SlotChoiceUnitBase } from '../base/SlotChoiceUnitBase';
import { texts } from '../colors';
import type { Ink } from '../shared/Piece';
import { Title } from '../shared/Title';

const t = textsOf('screens.course.units.i1unit');

const INITIAL_AND_FINAL = /^([zcs]h|[bpmfdtnlgkhjqxrzcsyw])(\p{L}.*)$/u;

type Data = { chars: string[]; syllables: string[]; audioPath: string };

/** The pinyin of a word is put together from initials and finals. */
export class I1Unit extends SlotChoiceUnitBase<Data, string> {
  answers = this._buildAnswers(this.data.syllables);
  choices = this.answers;

  /**
   * "zhong1" is put together from "zh" and "ōng", "er2" is a piece by itself. A 儿 that only colours the syllable before
   * it has none: 哪儿 is "nar3" and an empty one.
   */
  _buildAnswers(syllables: string[]) {
    const spoken = syllables.filter((syllable) => syllable?.trim());
    return spoken.map(convertToPinyin).flatMap((pinyin) => {
      const [, ...pieces] = INITIAL_AND_FINAL.exec(pinyin) ?? [pinyin, pinyin];
      return pieces;
    });
  }

  isTwoChoicesSame(one: string, other: string) {
    return one === other;
  }

  renderTile(piece: string, ink: Ink) {
    return <ScalableText style={[texts.tile, ink]}>{piece}</ScalableText>;
  }

  _renderBody() {
    const { audioPath, ...word } = this.data;
    return (
      <>
        <Title>{t('title')}</Title>
        {this.renderHalves(
          <View style={styles.word}>
            <Speaker path={audioPath} />
            <WordView data={word} pinyinVisible={false} style={UnitStyles.fontSize32} />
          </View>,
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  word: { flexDirection: 'row', alignItems: 'center', gap: 15, marginBottom: 20 },
});
