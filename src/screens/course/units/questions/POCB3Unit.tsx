import { StyleSheet, View } from 'react-native';

import { withoutUnseen } from '#/common/sentence/sentenceTexts';
import type { WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { replaceAt } from '#/common/utils/lists';
import { keyboard } from '#/platform/keyboard';
import { BaseStandardUnit } from '../base/BaseStandardUnit';
import { colors } from '../colors';
import { asWritten } from '../containers/corrections';
import { AnswerField } from '../shared/AnswerField';
import { Piece } from '../shared/Piece';
import { PinyinWord } from '../shared/sentences';

type Data = {
  choices: WordData[];
  /** The places of the misspelt ones, in the order in which the corrections are written. */
  answers: number[];
};

/** A picked choice and a correction. They needn't belong together: the picks count as a set, the corrections by place. */
type Pair = { index: number | null; char: string | null };

/** Misspelt characters are found in a text and put right. */
export class POCB3Unit extends BaseStandardUnit<Data, Pair[]> {
  emptyAnswer: Pair[] = this.data.answers.map(() => ({ index: null, char: null }));
  answerChars = this.data.answers.map((index) => {
    const { chars = [] } = this.data.choices[index] ?? {};
    return chars[2] ?? chars[0] ?? '';
  });

  /** Else a correction would stay without its character. */
  override get hasTask() {
    return this.data.answers.length > 0 && this.data.answers.length <= this.data.choices.length;
  }

  override rightAnswer() {
    return this.data.answers.map((index, i) => ({ index, char: this.answerChars[i] ?? null }));
  }

  override scoreOf(answer: Pair[]) {
    return answer.every((pair, i) => this.isMisspelt(pair.index) && pair.char === this.answerChars[i])
      ? 1
      : 0;
  }

  isMisspelt(index: number | null) {
    return index !== null && this.data.answers.includes(index);
  }

  isComplete({ index, char }: Pair) {
    return index !== null && Boolean(char);
  }

  protected override get isWhole() {
    return this.userResult.answer.every(this.isComplete);
  }

  change(place: number, change: Partial<Pair>) {
    const { answer } = this.userResult;
    this.keep({ answer: replaceAt(answer, place, { ...(answer[place] as Pair), ...change }) });
  }

  _handleSelect(index: number) {
    const places = this.userResult.answer.map((pair) => pair.index);
    const isPicked = places.includes(index);
    const place = places.indexOf(isPicked ? index : null);
    if (place < 0) return;
    this.change(place, { index: isPicked ? null : index });
    const answer = this.userResult.answer.map((pair, i) => ({
      ...pair,
      char: pair.char && withoutUnseen(pair.char, this.answerChars[i]),
    }));
    this.takeAnswer({ answer }, 'sent');
    // It would cover the way on.
    if (this.isWhole) keyboard.dismiss();
  }

  _renderBody() {
    const { answer } = this.currentResult;
    const isFull = answer.every(this.isComplete);
    return (
      <>
        <View style={UnitStyles.flexRowWrap}>
          {this.data.choices.map((word, i) => {
            const isPicked = answer.some(({ index }) => index === i);
            return (
              <Piece
                key={i}
                accessibilityRole="checkbox"
                aria-checked={isPicked}
                mark={isPicked && isFull ? this.verdict(this.isMisspelt(i)) : undefined}
                style={[UnitStyles.blockItem, UnitStyles.blockSelect, isPicked && styles.picked]}
                onPress={() => this._handleSelect(i)}
              >
                {() => <PinyinWord data={asWritten(word)} style={UnitStyles.defFont} />}
              </Piece>
            );
          })}
        </View>
        <View style={UnitStyles.dividingLine} />
        <View style={styles.corrections}>
          {answer.map(({ char }, i) => (
            <AnswerField
              key={i}
              aria-label={String(i + 1)}
              value={char ?? ''}
              expected={this.answerChars[i]}
              initialCharCount={3}
              mark={isFull ? this.verdict(char === this.answerChars[i]) : undefined}
              style={styles.field}
              onChangeText={(text) => {
                this.takeBack();
                this.change(i, { char: text });
              }}
              onLeave={(ending) => this.takeAnswer({}, ending)}
            />
          ))}
        </View>
      </>
    );
  }
}

const selected = StyleSheet.flatten(UnitStyles.blockSelected);

const styles = StyleSheet.create({
  picked: { ...selected, boxShadow: `inset 0 0 0 1px ${String(selected.borderColor)}` },
  corrections: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: AppSizes.paddingSml,
    marginTop: AppSizes.paddingSml,
  },
  field: { backgroundColor: colors.field, borderColor: colors.field },
});
