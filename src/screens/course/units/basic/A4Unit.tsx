import { StyleSheet, View } from 'react-native';

import { PinyinText } from '#/components/chinese/PinyinText';
import { Speaker } from '#/components/media/Speaker';
import { textsOf } from '#/translations/textsOf';
import { SlotChoiceUnitBase } from '../base/SlotChoiceUnitBase';
import { texts } from '../colors';
import type { Ink } from '../shared/Piece';
import { Title } from '../shared/Title';

const t = textsOf('screens.course.units.a4unit');

type Part = { syllable: string };
type Data = { audioPath: string; initial: Part; final: Part; otherSyllables?: Part[] };

/** A syllable that is heard is put together from its initial and its final. */
export class A4Unit extends SlotChoiceUnitBase<Data, Part> {
  answers = [this.data.initial, this.data.final];
  choices = [...this.answers, ...(this.data.otherSyllables ?? [])];

  isTwoChoicesSame(one: Part, other: Part) {
    return one.syllable === other.syllable;
  }

  renderTile({ syllable }: Part, ink: Ink) {
    return <PinyinText data={syllable} style={[texts.tile, ink]} />;
  }

  _renderBody() {
    return (
      <>
        <Title>{t('title')}</Title>
        <View style={styles.sound}>
          <Speaker kind="question" path={this.data.audioPath} />
        </View>
        {this.renderSlots()}
        <View style={styles.bank}>{this.renderBank()}</View>
      </>
    );
  }
}

const styles = StyleSheet.create({
  sound: { alignItems: 'center', marginVertical: 50 },
  bank: { marginTop: 50 },
});
