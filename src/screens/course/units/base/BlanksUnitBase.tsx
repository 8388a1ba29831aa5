import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import { AppColors } from '#/common/theme';
import type { SaveImage } from '#/components/blanks/drawings';
import { MarkedSentenceView } from '#/components/blanks/MarkedSentenceView';
import { SpokenLine } from '#/components/chinese/SpokenLine';
import type { Ending } from '#/components/typing/ending';
import { colors } from '../colors';
import { blanksOf } from '../shared/blanks';
import { handSaveImage } from '../shared/handSaveImage';
import type { UnitResult } from '../types';
import { BaseStandardUnit } from './BaseStandardUnit';

/**
 * Blanks are filled in, line by line. The answer is read when a blank is left: typing draws one blank only. Where a teacher
 * judges, there are no right answers.
 */
export abstract class BlanksUnitBase<Data> extends BaseStandardUnit<Data, string[][]> {
  emptyAnswer: string[][] = [];
  /** The sentences with their marks. */
  protected abstract readonly lines: string[];
  readonly #views: MarkedSentenceView[] = [];

  override get hasTask() {
    return this.lines.some((line) => blanksOf(line).length > 0);
  }

  override get isCovered() {
    return this.isFinal;
  }

  override rightAnswer() {
    return this.lines.map((line) =>
      blanksOf(line).map(({ setting }) => SentenceMarkup.GetDefaultAnswerToShow(setting.defaultValue ?? '')),
    );
  }

  override scoreOf(answer: string[][]): UnitResult['score'] {
    if (this.isSubjective) return null;
    const isRight = this.lines.every((line, place) =>
      blanksOf(line).every(({ setting }, number) =>
        SentenceMarkup.IsAnswerRightForInput(answer[place]?.[number] ?? '', setting.defaultValue ?? ''),
      ),
    );
    return isRight ? 1 : 0;
  }

  protected _answerIsEnd(answer: string[][]) {
    return answer.flat().every(Boolean);
  }

  /** Whether a complete answer can be handed in. If not, the learner is told why. */
  protected accepts(_answer: string[][]) {
    return true;
  }

  protected override get isWhole() {
    const { answer } = this.userResult;
    return this._answerIsEnd(answer) && this.accepts(answer);
  }

  private get isDrawn() {
    return this.lines.some((line) => blanksOf(line).some(({ type }) => type === TEXT_MARK_TYPE.WRITE_INPUT));
  }

  private saveImage: SaveImage = (...drawing) => {
    this.takeBack();
    void handSaveImage(this, ...drawing);
  };

  private leave = (ending: Ending) => {
    const answer = this.lines.map((_, place) => this.#views[place]?.getInputValueArray() ?? []);
    if (!this.isDrawn) return this.takeAnswer({ answer }, ending);
    // The learner alone knows how many drawings belong to an answer: he always goes on himself.
    this.keep({ answer });
    this.offer(this.isWhole);
  };

  /** What stands in the empty blanks of a line, where it isn't what the line itself says. */
  protected hintsOf(_line: string): (string | undefined)[] | undefined {
    return undefined;
  }

  protected renderLine(line: string, place: number, containerStyle: StyleProp<ViewStyle> = styles.line) {
    const isJudged = !this.isSubjective;
    return (
      <MarkedSentenceView
        key={place}
        ref={(view) => {
          // A sheet that is still open brings its text when the exercise has gone.
          if (view) this.#views[place] = view;
        }}
        multiline
        content={line}
        initialInputValue={this.userResult.answer[place]}
        inputValues={isJudged && this.props.settings.answerVisible ? this.rightAnswer()[place] : undefined}
        showRightOrWrongColor={isJudged && this.showRightOrWrong}
        isFree={!isJudged}
        isReadonly={this.isFinal}
        inputPlaceHolder={this.hintsOf(line)}
        onContentChange={this.takeBack}
        onBlur={this.leave}
        onSaveImage={this.saveImage}
        containerStyle={containerStyle}
      />
    );
  }

  /** The lines as a dialogue, which A begins. */
  protected renderDialogue(bubble: ViewStyle = bubbles.grey) {
    return this.lines.map((line, place) => (
      <SpokenLine key={place} role={place % 2 === 0 ? 'a' : 'b'}>
        {this.renderLine(line, place, bubble)}
      </SpokenLine>
    ));
  }

  _renderBody(): ReactNode {
    return this.lines.map((line, place) => this.renderLine(line, place));
  }
}

const bubble = { flexShrink: 1, maxWidth: 240, padding: 10, borderRadius: 5 } as const;

export const bubbles = StyleSheet.create({
  grey: { ...bubble, backgroundColor: colors.bubble },
  white: { ...bubble, backgroundColor: AppColors.cardBackground },
});

// An empty line parts what is above it from what is below.
const styles = StyleSheet.create({ line: { minHeight: 32 } });
