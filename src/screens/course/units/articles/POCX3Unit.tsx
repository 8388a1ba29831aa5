import { StyleSheet, View } from 'react-native';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors } from '#/common/theme';
import { replaceAt } from '#/common/utils/lists';
import { trimUnseen } from '#/common/utils/unseen';
import { BottomPopInputInstance } from '#/components/typing/BottomPopInputInstance';
import { ScalableText } from '#/components/ui/ScalableText';
import { textsOf } from '#/translations/textsOf';
import {
  type ArticleData,
  BasePracticeUnitWithGeneralArticle,
} from '../base/BasePracticeUnitWithGeneralArticle';
import { share } from '../shared/share';
import { type Text, textOf } from '../shared/textOf';
import { CorrectionTile } from './CorrectionTile';

const t = textsOf('screens.course.units.pocx3unit');

type Data = ArticleData & { sentences: Text[] };

/** What is pressed as a whole: one character, or a mistake of any length. */
type Letter = { id: string; text: string; rightText?: string };
type Correction = { id: string; userText: string; isRight: boolean };

function readLetters(sentence: Text, place: number): Letter[] {
  return SentenceMarkup.ParseSentence(textOf(sentence))
    .words.flatMap(({ type, text, setting }): Omit<Letter, 'id'>[] => {
      const shown = SentenceMarkup.GetDefaultAnswerToShow(text);
      if (type !== TEXT_MARK_TYPE.ERRORLETTER) return [...shown].map((text) => ({ text }));
      return [{ text: shown, rightText: trimUnseen(setting.rightText) }];
    })
    .map((letter, i) => ({ ...letter, id: `${place}-${i}` }));
}

const correct = ({ id, rightText }: Letter, userText: string): Correction => ({
  id,
  userText,
  isRight: userText === rightText,
});

const isMistake = ({ rightText }: Letter) => rightText !== undefined;

/** The wrong characters of some sentences are found and put right. */
export class POCX3Unit extends BasePracticeUnitWithGeneralArticle<
  Data,
  Correction[][],
  { current?: string }
> {
  override state: { current?: string } = {};
  listLetter = this.data.sentences.map(readLetters);
  emptyAnswer = this.listLetter.map((): Correction[] => []);

  override rightAnswer() {
    return this.listLetter.map((letters) =>
      letters.filter(isMistake).map((letter) => correct(letter, letter.rightText ?? '')),
    );
  }

  override restore(stored: (Correction[] | null)[]) {
    return this.listLetter.map((letters, sentence) =>
      (stored[sentence] ?? []).flatMap(({ id, userText }) => {
        const letter = letters.find((each) => each.id === id);
        return letter ? correct(letter, userText) : [];
      }),
    );
  }

  private isRight(sentence: number, corrections: Correction[]) {
    const mistakes = this.listLetter[sentence]?.filter(isMistake) ?? [];
    return (
      mistakes.length > 0 &&
      mistakes.length === corrections.length &&
      corrections.every(({ isRight }) => isRight)
    );
  }

  override scoreOf(answer: Correction[][]) {
    return share(answer.map((corrections, sentence) => this.isRight(sentence, corrections)));
  }

  _answerIsEnd() {
    return this.userResult.answer.every((corrections) => corrections.length > 0);
  }

  /** Nothing is written in place of this character, or not any more. */
  private reset(sentence: number, { id }: Letter) {
    if (this.isClosed) return;
    const { answer } = this.userResult;
    const others = answer[sentence]?.filter((correction) => correction.id !== id) ?? [];
    this.keep({ answer: replaceAt(answer, sentence, others) });
    if (this.state.current === id) this.setState({ current: undefined });
  }

  private take(sentence: number, letter: Letter, sent: string) {
    const text = sent.trim();
    if (!text) return this.displayError(t('fieldIsRequired'));
    if (text === letter.text) {
      this.displayError(t('errorAnswer'));
      return this.reset(sentence, letter);
    }
    const most = Math.max(1, [...(letter.rightText ?? '')].length);
    const characters = [...text];
    if (characters.length > most && most === 1) this.displayError(t('onChinese'));
    const { answer } = this.userResult;
    const correction = correct(letter, characters.slice(0, most).join(''));
    this.keep({ answer: replaceAt(answer, sentence, [...(answer[sentence] ?? []), correction]) });
    this.setState({ current: undefined });
  }

  private begin(sentence: number, letter: Letter) {
    let isSent = false;
    BottomPopInputInstance.show({
      openCallback: () => this.scrollToFocusedInput(`${sentence}`, letter.id),
      submitCallback: (text) => {
        isSent = true;
        this.take(sentence, letter, text);
      },
      closeCallback: () => isSent || this.reset(sentence, letter),
    });
    // The sheet may still have been open for another one.
    this.setState({ current: letter.id });
  }

  private renderLetter(sentence: number, letter: Letter, correction?: Correction) {
    const { id, text, rightText } = letter;
    const isRight = correction ? correction.isRight : !isMistake(letter);
    const isMarked = this.showRightOrWrong && (correction || !isRight);
    return (
      <View key={id} ref={(view) => this.setNodeRefs(id, view)}>
        <CorrectionTile
          text={text}
          userText={correction?.userText}
          isCurrent={!this.isClosed && id === this.state.current}
          mark={isMarked ? this.verdict(isRight) : undefined}
          right={isMarked && !isRight ? (rightText ?? text) : undefined}
          canReset={!this.isClosed}
          onPress={() => (correction ? this.reset(sentence, letter) : this.begin(sentence, letter))}
        />
      </View>
    );
  }

  _renderBody() {
    return this.currentResult.answer.map((corrections, sentence) => (
      <View key={sentence} style={styles.sentence}>
        <ScalableText style={[UnitStyles.defFont, styles.number]}>{`${sentence + 1}.`}</ScalableText>
        <View ref={(view) => this.setNodeRefs(`${sentence}`, view)} style={styles.letters}>
          {this.listLetter[sentence]?.map((letter) =>
            this.renderLetter(
              sentence,
              letter,
              corrections.find(({ id }) => id === letter.id),
            ),
          )}
        </View>
      </View>
    ));
  }
}

const styles = StyleSheet.create({
  sentence: {
    flexDirection: 'row',
    paddingVertical: 15,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: AppColors.border,
  },
  // In line with the first row.
  number: { minWidth: 26, marginTop: 8 },
  letters: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 7, rowGap: 10 },
});
