import { StyleSheet, View } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { PinyinText } from '#/components/chinese/PinyinText';
import { WordFlow } from '#/components/chinese/WordFlow';
import { WordView } from '#/components/chinese/WordView';
import { textsOf } from '#/translations/textsOf';
import { WordSlotsUnitBase } from '../base/WordSlotsUnitBase';
import { texts } from '../colors';
import { Tile } from '../shared/Tile';
import { Title } from '../shared/Title';
import { isSeen } from '../shared/textOf';

const t = textsOf('screens.course.units.i2unit');

type Data = { words: WordData[]; answers: WordData[]; choices: WordData[] };

/** Words that are missing in a sentence are taken from a bank. Their pinyin stands where they belong. */
export class I2Unit extends WordSlotsUnitBase<Data> {
  answers = this.data.answers.filter(isSeen);
  choices = this.data.choices.filter(isSeen);
  /** For each word of the sentence its slot. */
  private slots = this.findSlots();

  override get hasPinyin() {
    return false;
  }

  override isTwoChoicesSame(one: WordData, other: WordData) {
    return one.chars.join('') === other.chars.join('');
  }

  isAnswer(word: WordData) {
    return this.answers.some((answer) => this.isTwoChoicesSame(answer, word));
  }

  /** A word that occurs more often than the content asks for it has none the last times, and stays blank. */
  private findSlots() {
    const taken = new Set<number>();
    return this.data.words.map((word) => {
      const slot = this.answers.findIndex(
        (answer, i) => !taken.has(i) && this.isTwoChoicesSame(answer, word),
      );
      taken.add(slot);
      return slot;
    });
  }

  private renderBlank({ chars, syllables = [] }: WordData, slot: number) {
    const look = { width: 40 * chars.length, height: 36, style: styles.slot };
    return (
      <View style={[styles.blank, this.above]}>
        <PinyinText data={syllables.join(' ')} style={texts.blankPinyin} />
        {/* On phones a tile in a column is as tall as the page. */}
        <View style={styles.row}>
          {slot < 0 ? <Tile aria-hidden {...look} /> : this.renderSlot(slot, { ...look, sign: 'foot' })}
        </View>
      </View>
    );
  }

  _renderBody() {
    const { words } = this.data;
    return (
      <>
        <Title>{t('title')}</Title>
        <WordFlow words={words} align="flex-start" style={[styles.sentence, this.above]}>
          {(word, place) =>
            this.isAnswer(word) ? (
              this.renderBlank(word, this.slots[place] ?? -1)
            ) : (
              <WordView data={word} style={UnitStyles.fontSize20} />
            )
          }
        </WordFlow>
        {this.renderBank()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  sentence: { justifyContent: 'center', marginTop: 60, marginBottom: 50 },
  blank: { alignItems: 'center', marginHorizontal: 2, marginVertical: 4 },
  row: { flexDirection: 'row' },
  slot: { marginRight: 0, marginVertical: 0 },
});
