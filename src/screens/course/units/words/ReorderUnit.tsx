import { StyleSheet, View } from 'react-native';

import type { SentenceData, WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { WordSlotsUnitBase } from '../base/WordSlotsUnitBase';
import { PinyinWord, Sentence } from '../shared/sentences';
import { isSeen } from '../shared/textOf';
import type { UnitCode } from '../types';

type Data = {
  /** What is to be built. */
  sentence?: SentenceData;
  /** The same, where it is built after another sentence. */
  targetSentence?: SentenceData;
  sourceSentence?: SentenceData;
  /** What the new sentence uses. Only POEA4 and POEB1 tell. */
  phrases?: WordData[];
};

const AFTER_ANOTHER: UnitCode[] = ['POEA3', 'POEA4', 'POEB3', 'POEB4'];

const mark = (text: string): WordData => ({ chars: [...text] });

/** The phrases as they follow a sentence: （A...B...C） */
const inBrackets = (phrases: WordData[]) =>
  phrases.length > 0
    ? [...phrases.flatMap((phrase, i) => [mark(i === 0 ? '（' : '...'), phrase]), mark('）')]
    : [];

/** The words of a sentence are put in order, below what it is built from. */
export class ReorderUnit extends WordSlotsUnitBase<Data> {
  isBuiltAfter = AFTER_ANOTHER.includes(this.unitType);
  answers = ((this.isBuiltAfter ? this.data.targetSentence : this.data.sentence)?.words ?? []).filter(isSeen);
  choices = this.answers;

  override get hasPinyin() {
    return this.props.settings.pinyinVisible ?? false;
  }

  _renderTop() {
    const { sourceSentence, phrases = [] } = this.data;
    if (this.isBuiltAfter) {
      const added = this.unitType === 'POEA4' ? inBrackets(phrases) : [];
      return (
        sourceSentence && (
          <Sentence data={{ ...sourceSentence, words: [...(sourceSentence.words ?? []), ...added] }} />
        )
      );
    }
    return (
      this.unitType === 'POEB1' && (
        <View style={UnitStyles.flexRowWrap}>
          {phrases.map((phrase, i) => (
            <PinyinWord key={i} data={phrase} style={styles.phrase} />
          ))}
        </View>
      )
    );
  }

  _renderBody() {
    return this.renderHalves(this._renderTop());
  }
}

const styles = StyleSheet.create({
  phrase: { marginRight: 20, marginVertical: 10 },
});
