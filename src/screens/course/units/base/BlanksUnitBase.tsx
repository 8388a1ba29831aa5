import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import { AppColors } from '#/common/theme';
import type { SaveImage } from '#/components/blanks/drawings';
import { MarkedSentenceView } from '#/components/blanks/MarkedSentenceView';
import { SpokenLine } from '#/components/chinese/SpokenLine';
import { colors } from '../colors';
import { blanksOf } from '../shared/blanks';
import { handSaveImage } from '../shared/handSaveImage';
import type { UnitResult } from '../types';
import { FieldsUnitBase } from './FieldsUnitBase';

/**
 * Blanks are filled in, line by line. The answer is read when a blank is left, and handed in once nothing is missing:
 * typing draws one blank only. Where a teacher judges, there are no right answers.
 */
export abstract class BlanksUnitBase<Data> extends FieldsUnitBase<Data, string[][]> {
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

  /** The learner alone knows how many drawings belong to an answer: with one it is a draft until he goes on. */
  private get isDrawn() {
    return this.lines.some((line) => blanksOf(line).some(({ type }) => type === TEXT_MARK_TYPE.WRITE_INPUT));
  }

  private saveImage: SaveImage = (...drawing) => {
    this.props.onDraftChange?.(null);
    void handSaveImage(this, ...drawing);
  };

  protected handIn() {
    const answer = this.lines.map((_, place) => this.#views[place]?.getInputValueArray() ?? []);
    const isComplete = this._answerIsEnd(answer) && this.accepts(answer);
    if (isComplete && !this.isDrawn && !this.isPutAway) this.report({ answer });
    else this.props.onDraftChange?.(isComplete ? this.makeResult({ answer }) : null);
  }

  /** Who has only put the sheet away may want to hear something again, or to mend another blank: he goes on himself. */
  private isPutAway = false;

  /** A draft holds at any time what stands there. Who only looks into another blank changes nothing about it. */
  private leave = (isPutAway = this.isPutAway) => {
    // What is sent hands itself in, with what is mended until then.
    if (!isPutAway) this.takeDraftBack();
    const { reportResultDone, onDraftChange } = this.props;
    this.isPutAway = isPutAway && !this.isDrawn && !reportResultDone && Boolean(onDraftChange);
    if (this.isDrawn || this.isPutAway) this.endLeaving();
    else this.leaveField(this.lines.flatMap(blanksOf).length);
  };

  private takeDraftBack = () => {
    if (!this.isPutAway) return;
    this.isPutAway = false;
    this.props.onDraftChange?.(null);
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
        onContentChange={this.takeDraftBack}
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
