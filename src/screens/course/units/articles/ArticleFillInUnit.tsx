import { StyleSheet, View } from 'react-native';

import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import { withoutUnseen } from '#/common/sentence/sentenceTexts';
import type { ExpectedAnswer } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { texts } from '#/components/blanks/colors';
import { isDrawn } from '#/components/blanks/drawings';
import { MarkedSentenceView } from '#/components/blanks/MarkedSentenceView';
import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { GOING_ON } from '#/components/typing/useIsWriting';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { ScalableText } from '#/components/ui/ScalableText';
import {
  type ArticleData,
  BasePracticeUnitWithGeneralArticle,
} from '../base/BasePracticeUnitWithGeneralArticle';
import { MIN_BODY } from '../base/BaseStandardUnit';
import { blanksOf } from '../shared/blanks';
import { type ReferenceAnswer, ReferenceAnswerView } from '../shared/ReferenceAnswerView';
import { Sign } from '../shared/Sign';
import { share } from '../shared/share';
import { type Text, textOf } from '../shared/textOf';

type Data = ArticleData & {
  /** The texts, each with its lines. */
  contents: { sentences: Text[] }[];
  referenceAnswers?: (ReferenceAnswer | null)[] | null;
};

/** By text, line and blank. */
type PerBlank<Value> = Value[][][];

/** The blanks of numbered texts are filled in. A text counts when all of it is right. */
export class ArticleFillInUnit extends BasePracticeUnitWithGeneralArticle<Data, PerBlank<string>> {
  contents = this.data.contents.map(({ sentences }) => sentences.map(textOf));
  expected: PerBlank<ExpectedAnswer> = this.contents.map((lines) =>
    lines.map((line) => blanksOf(line).map(({ setting }) => setting.defaultValue ?? '')),
  );
  emptyAnswer: PerBlank<string> = [];
  readonly #views = this.contents.map((): (MarkedSentenceView | null)[] => []);
  /** Where the lines of all texts stand, one after the other. */
  readonly #lines: (View | null)[] = [];
  /** Something is still missing, as far as the student has been led. */
  #hasGap = true;

  override get hasTask() {
    return this.expected.flat(2).length > 0;
  }

  override get noReadonlyOverlay() {
    return true;
  }

  override rightAnswer() {
    return this.expected.map((lines) =>
      lines.map((blanks) => blanks.map((expected) => SentenceMarkup.GetDefaultAnswerToShow(expected))),
    );
  }

  /** Whether each blank is right. Nobody knows the right drawing, so none is, unless they may be. */
  private judge(answer: PerBlank<string>, allowsDrawings = false): PerBlank<boolean> {
    return this.expected.map((lines, text) =>
      lines.map((blanks, line) =>
        blanks.map((expected, blank) => {
          const value = answer[text]?.[line]?.[blank];
          if (!value) return false;
          return (allowsDrawings && isDrawn(value)) || SentenceMarkup.IsAnswerRightForInput(value, expected);
        }),
      ),
    );
  }

  /** Whether each text is right as a whole. */
  private judgeTexts(...answer: Parameters<typeof this.judge>) {
    return this.judge(...answer).map((lines) => lines.length > 0 && lines.flat().every(Boolean));
  }

  override scoreOf(answer: PerBlank<string>) {
    return share(this.judgeTexts(answer));
  }

  override store(answer: PerBlank<string>) {
    return { answer, right: this.judge(answer) };
  }

  override restore(stored: { answer?: PerBlank<string> | null }) {
    return stored.answer ?? this.emptyAnswer;
  }

  /** What stands in the blanks now. It is read when it is needed: typing draws one blank only. */
  private read(): PerBlank<string> {
    return this.contents.map((lines, text) =>
      lines.map((_, line) => {
        const values = this.#views[text]?.[line]?.getInputValueArray() ?? [];
        return values.map((value, blank) => withoutUnseen(value, this.expected[text]?.[line]?.[blank]));
      }),
    );
  }

  _answerIsEnd() {
    return this.read().flat(2).every(Boolean);
  }

  override submitResult() {
    this.#hasGap = false;
    this.report({ answer: this.read() });
  }

  /** Some keyboards leave "Continue" in reach: what stands there counts before its blank is left. */
  private noteChange = () => {
    if (this.localVars.numOfTries > 0) this.keep({ answer: this.read() });
  };

  /**
   * Once nothing is missing, the button is in view with what was written. Who has gone on to another blank, or scrolled
   * elsewhere, stays there.
   */
  private leave(place: number) {
    setTimeout(() => {
      if (PYIMEManager.currentFocusInput()) return;
      const hadGap = this.#hasGap;
      this.#hasGap = !this._answerIsEnd();
      if (!hadGap || this.#hasGap || this.scroll.current?.isMoved()) return;
      this.scroll.current?.show(this.#lines[place], this.button.current);
    }, GOING_ON);
  }

  private placeOf(text: number, line: number) {
    return this.contents.slice(0, text).flat().length + line;
  }

  /** What follows the first drawing in a blank comes into view. Its own line stays there: more may belong to the blank. */
  private showBehind(place: number) {
    const hasGap = this.read()
      .flat()
      .map((blanks) => blanks.includes(''));
    if (!hasGap[place]) return;
    const next = hasGap.indexOf(true, place + 1);
    if (next < 0) return this.showNext();
    const own = this.#lines[place];
    const { top = 0, bottom = 0 } = own?.getBoundingClientRect() ?? {};
    // One that is longer than the page would go back to its beginning.
    if (bottom - top < MIN_BODY) this.scroll.current?.show(this.#lines[next], own);
  }

  private renderLine(content: string, text: number, line: number, isWrong: boolean) {
    const covers = this.props.settings.answerVisible ? this.rightAnswer() : undefined;
    const views = this.#views[text];
    return (
      <MarkedSentenceView
        ref={(view) => {
          if (view && views) views[line] = view;
        }}
        multiline
        content={content}
        initialInputValue={this.userResult.answer[text]?.[line]}
        inputValues={covers?.[text]?.[line]}
        isReadonly={this.isClosed}
        showRightOrWrongColor={this.showRightOrWrong}
        showTipsBelow={isWrong}
        containerStyle={styles.line}
        onContentChange={this.noteChange}
        onBlur={() => this.leave(this.placeOf(text, line))}
        onSaveImage={(...drawing) => {
          this.saveImage(...drawing);
          this.showBehind(this.placeOf(text, line));
        }}
      />
    );
  }

  _renderBody() {
    const { answer } = this.userResult;
    const right = this.judgeTexts(answer);
    const maybeRight = this.judgeTexts(answer, this.isSubjective);
    return this.contents.map((lines, text) => {
      const isRight = Boolean(this.props.settings.answerVisible || right[text]);
      // Whether a drawing is right, the teacher will say.
      const mark = isRight || !maybeRight[text] ? this.verdict(isRight) : undefined;
      return (
        <View key={text} style={styles.text}>
          <View style={styles.row}>
            <ScalableText style={[texts.sentence, styles.number]}>{`${text + 1}.`}</ScalableText>
            <ReadonlyCover readonly={this.isClosed} style={UnitStyles.flex1}>
              {lines.map((line, i) => (
                <View
                  key={i}
                  ref={(view) => {
                    this.#lines[this.placeOf(text, i)] = view;
                  }}
                >
                  {this.renderLine(line, text, i, mark === 'no')}
                </View>
              ))}
            </ReadonlyCover>
            {mark && <Sign mark={mark} place="end" size={18} />}
          </View>
          {this.isClosed && <ReferenceAnswerView {...this.data.referenceAnswers?.[text]} />}
        </View>
      );
    });
  }
}

const styles = StyleSheet.create({
  text: { marginBottom: 15 },
  // The end is the sign's, which also takes some of the page's edge.
  row: { flexDirection: 'row', alignItems: 'baseline', marginRight: -12, paddingRight: 34 },
  number: { minWidth: 26 },
  // An empty line parts what is above it from what is below.
  line: { minHeight: 32 },
});
