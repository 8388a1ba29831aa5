import { StyleSheet, View } from 'react-native';
import Svg, { Line as Stroke } from 'react-native-svg';

import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import { AppSizes } from '#/common/theme';
import { createArrayWithNumbers, randomizeArray } from '#/common/utils/lists';
import { Covered } from '#/components/ui/ReadonlyCover';
import { phoneColumn } from '#/platform/phoneColumn';
import { textsOf } from '#/translations/textsOf';
import {
  type ArticleData,
  BasePracticeUnitWithGeneralArticle,
  MIN_ANSWERS,
} from '../base/BasePracticeUnitWithGeneralArticle';
import { colors } from '../colors';
import { share } from '../shared/share';
import { beep } from './beep';
import type { Link, LinkAnswer, Pair } from './LinkAnswer';
import { type Column, MatchBox } from './MatchBox';
import { SidewaysScroll } from './SidewaysScroll';

const t = textsOf('screens.course.unit');

/** For each column the place that the line joins there, or null. */
type Line = (number | null)[];
type Matching = {
  /** What each column shows, from top to bottom. The lines name places in it. */
  order: string[][];
  lines: Line[];
};

type Point = [column: number, place: number];
type State = {
  focusPoint: Point | null;
  /** The column where the line began that has left its end in focus. */
  lineStart: number | null;
  wrongPoint: Point | null;
  submitted: boolean;
  /** Of the boxes that have been measured, by column and place. */
  heights: Record<string, number>;
};

const isAt = (point: Point | null, column: number, place: number) =>
  point?.[0] === column && point[1] === place;

const keyOf = (column: number, place: number) => `${column}/${place}`;

const pairsOf = (lines: Line[], column: number) =>
  lines.flatMap((line): Pair[] => {
    const [left, right] = [line[column], line[column + 1]];
    return typeof left === 'number' && typeof right === 'number' ? [[left, right]] : [];
  });

/** Beside the first column and above its first box; and between two boxes. */
export const EDGE = 10;
const GAP = 20;
/** The edges of the page, and the button below the drawing. */
const AROUND = 100;
/** A box of one line is lower than a finger needs. */
const HIT = { top: 5, bottom: 5 };

/** What belongs together in neighbouring columns is joined with lines. Only right lines stay; the last one hands in. */
export abstract class MatchingUnitBase<Data extends ArticleData> extends BasePracticeUnitWithGeneralArticle<
  Data,
  Matching,
  State
> {
  override state: State = {
    focusPoint: null,
    lineStart: null,
    wrongPoint: null,
    submitted: false,
    heights: {},
  };

  protected abstract readonly columns: Column[];
  /** What belongs to each column, in any order. Beside an entry without a partner there is an empty one, or null. */
  protected abstract readonly entries: string[][];
  /** The name of their order in a stored answer. */
  protected readonly orderName: string = 'randomPhraseArray';

  /** The drawing may be wider than the page. */
  protected get drawingWidth() {
    const last = this.columns.at(-1);
    return last ? last.x + last.width + EDGE : 0;
  }

  /** The lines from a column to the next one, between what both show. */
  protected abstract linkAnswer(column: number, left: string[], right: string[], drawn: Pair[]): LinkAnswer;

  /** What a screen reader says of an entry. */
  private nameOf(column: number, place: number) {
    const value = String(this.userResult.answer.order[column]?.[place] ?? '');
    const look = this.columns[column]?.look;
    if (look === 'text') return value;
    if (look === 'markedText') return SentenceMarkup.GetPlainTextFromSentence(value);
    return t('picture', { number: place + 1 });
  }

  /** The ends of a line are best seen together. */
  override get room() {
    const arrows = this.drawingWidth > this.width ? AppSizes.touch : 0;
    const most = this.props.mode === 2 ? MIN_ANSWERS : 0.45 * phoneColumn.size().height;
    return Math.min(arrows + this.totalHeight + AROUND, most);
  }

  override get hasTask() {
    return this.expectedLines(this.userResult.answer).length > 0;
  }

  /** Whoever can't join anything any more can still scroll sideways. */
  override get noReadonlyOverlay() {
    return true;
  }

  get emptyAnswer(): Matching {
    // In a table a number may stand for a text.
    const shown = this.entries.map((column) => column.filter((entry) => String(entry ?? '').trim()));
    return { order: shown.map(randomizeArray), lines: [] };
  }

  override store({ order, lines }: Matching) {
    return { [this.orderName]: order, lines };
  }

  override restore(stored: { lines?: Line[] | null; [orderName: string]: unknown }): Matching {
    const order = stored[this.orderName] as string[][] | null | undefined;
    return order?.length ? { order, lines: stored.lines ?? [] } : this.emptyAnswer;
  }

  /** For each column but the last. */
  private linksOf({ order, lines }: Matching) {
    return order
      .slice(1)
      .map((right, column) => this.linkAnswer(column, order[column] ?? [], right, pairsOf(lines, column)));
  }

  private toLine(column: number, [left, right]: Pair): Line {
    return this.entries.map((_, each) => (each === column ? left : each === column + 1 ? right : null));
  }

  private expectedLines({ order }: Matching) {
    return this.linksOf({ order, lines: [] }).flatMap((links, column) =>
      links.lines.map(({ pair }) => this.toLine(column, pair)),
    );
  }

  override rightAnswer() {
    const { answer } = this.userResult;
    return { order: answer.order, lines: this.expectedLines(answer) };
  }

  /** Equal entries can be joined in such a way that one is left without a partner. Nothing more is expected then. */
  private isAllJoined(answer: Matching) {
    return answer.lines.length > 0 && !this.linksOf(answer).some(({ isOpen }) => isOpen);
  }

  override scoreOf(answer: Matching) {
    if (this.isAllJoined(answer)) return 1;
    return share(this.expectedLines(answer).map((_, count) => count < answer.lines.length));
  }

  _answerIsEnd() {
    const { answer } = this.userResult;
    return answer.lines.length >= this.expectedLines(answer).length || this.isAllJoined(answer);
  }

  override submitResult() {
    this.setState({ focusPoint: null, wrongPoint: null, submitted: true });
    this.report();
  }

  /** Nothing can be joined any more. */
  private get isOver() {
    return this.isClosed || this.state.submitted;
  }

  /** What is in focus after a right line to an entry. */
  protected focusAfter(_column: number, _place: number): Point | null {
    return null;
  }

  _handlePress(column: number, place: number) {
    const { focusPoint, lineStart } = this.state;
    const focus = (point: Point | null, from: number | null = null) =>
      this.setState({ focusPoint: point, lineStart: from, wrongPoint: null });
    if (isAt(focusPoint, column, place)) return focus(null);
    if (!focusPoint || Math.abs(focusPoint[0] - column) !== 1) return focus([column, place]);

    const { answer } = this.userResult;
    const first = Math.min(focusPoint[0], column);
    const pair: Pair = first === column ? [place, focusPoint[1]] : [focusPoint[1], place];
    const links = this.linksOf(answer)[first];
    if (links?.isJoined(pair)) return focus([column, place]);
    if (!links?.canLink(...pair)) {
      // Nobody has chosen the end of a line: who goes back to the column where it began begins the next one.
      if (column === lineStart) return focus([column, place]);
      this.setState({ wrongPoint: [column, place] });
      return beep.failure();
    }
    this.keep({ answer: { ...answer, lines: [...answer.lines, this.toLine(first, pair)] } });
    focus(this.focusAfter(column, place), focusPoint[0]);
    beep.success();
    if (this._answerIsEnd()) this.submitResult();
  }

  protected heightOf(column: number, place: number) {
    return this.state.heights[keyOf(column, place)] ?? this.columns[column]?.height ?? 0;
  }

  /** How much room a box and its neighbours take. */
  protected rowHeight(_column: number, place: number) {
    const { order } = this.userResult.answer;
    return Math.max(...order.map((entries, each) => (place in entries ? this.heightOf(each, place) : 0)));
  }

  getTopLeftPoint(column: number, place: number) {
    const above = createArrayWithNumbers(place).map((each) => this.rowHeight(column, each) + GAP);
    return { x: this.columns[column]?.x ?? 0, y: above.reduce((sum, height) => sum + height, EDGE) };
  }

  get totalHeight() {
    const { order } = this.userResult.answer;
    return Math.max(0, ...order.map((entries, column) => this.getTopLeftPoint(column, entries.length).y));
  }

  /** From the middle of a box to the middle of the one beside it. */
  private renderLine(column: number, { pair: [left, right], kind }: Link) {
    const [start, end] = [this.getTopLeftPoint(column, left), this.getTopLeftPoint(column + 1, right)];
    return (
      <Stroke
        key={keyOf(left, right)}
        x1={start.x + (this.columns[column]?.width ?? 0)}
        y1={start.y + this.heightOf(column, left) / 2}
        x2={end.x}
        y2={end.y + this.heightOf(column + 1, right) / 2}
        {...strokes[kind]}
      />
    );
  }

  private renderBox(column: number, place: number, lines: Line[]) {
    const partners = lines
      .filter((line) => line[column] === place)
      .flatMap((line) =>
        line.flatMap((other, each) => (other === null || each === column ? [] : this.nameOf(each, other))),
      );
    const isFocused = !this.isOver && isAt(this.state.focusPoint, column, place);
    const isWrong = !this.isOver && isAt(this.state.wrongPoint, column, place);
    const entry = this.nameOf(column, place);
    const joined = partners.length > 0;
    const { x, y } = this.getTopLeftPoint(column, place);
    const { look, width, height } = this.columns[column] as Column;
    return (
      <MatchBox
        key={keyOf(column, place)}
        look={look}
        value={this.userResult.answer.order[column]?.[place] ?? ''}
        mark={isWrong ? 'no' : isFocused ? 'picked' : joined ? 'yes' : undefined}
        // A tick would say that nothing else belongs to it.
        sign={isWrong ? 'corner' : 'none'}
        accessibilityLabel={joined ? t('joined', { entry, others: partners.join(', ') }) : entry}
        aria-checked={isFocused}
        hitSlop={HIT}
        style={{ left: x, top: y, width, minHeight: height }}
        onPress={() => this._handlePress(column, place)}
        onLayout={({ nativeEvent: { layout } }) =>
          this.setState(({ heights }) => ({
            heights: { ...heights, [keyOf(column, place)]: layout.height },
          }))
        }
      />
    );
  }

  _renderBody() {
    const { answer } = this.currentResult;
    const size = { width: this.drawingWidth, height: this.totalHeight };
    return (
      <SidewaysScroll contentWidth={this.drawingWidth} style={styles.page}>
        <View style={size}>
          <Covered value={this.isOver}>
            {answer.order.map((entries, column) =>
              entries.map((_, place) => this.renderBox(column, place, answer.lines)),
            )}
          </Covered>
          <View aria-hidden style={styles.lines}>
            <Svg {...size}>
              {this.linksOf(answer).map(({ lines }, column) =>
                lines
                  .filter(({ kind }) => kind === 1 || this.showRightOrWrong)
                  .map((link) => this.renderLine(column, link)),
              )}
            </Svg>
          </View>
        </View>
      </SidewaysScroll>
    );
  }
}

const strokes = {
  '1': { stroke: colors.right, strokeWidth: 2 },
  '-1': { stroke: colors.wrong, strokeWidth: 2, strokeDasharray: [2, 4] },
  '0': { stroke: colors.missedLine, strokeWidth: 2, strokeDasharray: [6, 4] },
};

const styles = StyleSheet.create({
  // From edge to edge.
  page: { marginHorizontal: -AppSizes.edge },
  lines: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
