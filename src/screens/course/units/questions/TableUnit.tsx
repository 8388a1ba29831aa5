import { StyleSheet, View } from 'react-native';

import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import { AppSizes } from '#/common/theme';
import { replaceAt } from '#/common/utils/lists';
import { trimUnseen } from '#/common/utils/unseen';
import { ChineseText } from '#/components/chinese/ChineseText';
import type { Ending } from '#/components/typing/ending';
import { SubmitUnitBase } from '../base/SubmitUnitBase';
import { colors } from '../colors';
import { NoWayOn } from '../shared/NoWayOn';
import { Picture } from '../shared/Picture';
import { CELL, type Cell, type CellValue, TableCell } from './TableCell';

type ColumnHeader = { type: number; data: string };
type Data = {
  rowHeaders?: string[];
  columnHeaders?: ColumnHeader[];
  /** The `data` of a cell is the JSON text of its right answer and of what it offers. */
  rows: { type: number; data: string }[][];
};

/** A column header of this type is a picture. */
const PICTURE = 1;

const isRight = ({ answer }: Cell, value?: CellValue) =>
  typeof answer === 'string' && typeof value === 'string'
    ? SentenceMarkup.IsAnswerRightForInput(value, answer)
    : answer === value;

/** An expected text may be a number. Where nobody sees any, none is expected. */
function readCell({ type, data }: Data['rows'][number][number]): Cell {
  const cell: Cell = { type, ...JSON.parse(data) };
  if (type !== CELL.TEXT) return cell;
  const answer = String(cell.answer ?? '');
  return { ...cell, answer: trimUnseen(answer) && answer };
}

/** A box, or a text cell in which nothing is expected, may be left alone. Any other cell is a gap then. */
const emptyValueOf = ({ type, answer }: Cell): CellValue =>
  type === CELL.TICK ? false : type === CELL.TEXT && answer === '' ? '' : null;

const Heading = ({ children }: { children?: string }) => (
  <ChineseText style={styles.text}>{children}</ChineseText>
);

/** A table is filled in. Each of its cells is a small question. */
export class TableUnit extends SubmitUnitBase<Data, CellValue[][]> {
  cells = this.data.rows.map((row) => row.map(readCell));
  emptyAnswer = this.cells.map((row) => row.map(emptyValueOf));

  override get hasTask() {
    const cells = this.cells.flat();
    const canBeFilled = ({ type, choices = [] }: Cell) => type !== CELL.CHOICE || choices.length > 0;
    return cells.length > 0 && cells.every(canBeFilled);
  }

  override rightAnswer() {
    return this.cells.map((row) => row.map(({ answer }) => answer));
  }

  private every(values: CellValue[][], holds: (cell: Cell, value?: CellValue) => boolean) {
    return this.cells.every((row, r) => row.every((cell, c) => holds(cell, values[r]?.[c])));
  }

  override scoreOf(values: CellValue[][]) {
    return this.every(values, isRight) ? 1 : 0;
  }

  _answerIsEnd() {
    return !this.userResult.answer.flat().includes(null);
  }

  setCellAnswer(row: number, column: number, value: CellValue, ending: Ending) {
    const { answer } = this.userResult;
    const values = replaceAt(answer, row, replaceAt(answer[row] ?? [], column, value));
    // Whoever moves a tick may set the new one first: while one is missing or too many, only the button hands in.
    const isDone =
      this.localVars.numOfTries > 0 ||
      this.every(values, (cell, given) => emptyValueOf(cell) === null || isRight(cell, given));
    if (isDone) return this.takeAnswer({ answer: values }, ending);
    this.keep({ answer: values });
    this.takeBack();
  }

  /** Columns in which something is written are twice as wide as others. */
  widthOf(column: number) {
    return { flex: this.cells[0]?.[column]?.type === CELL.TEXT ? 2 : 1 };
  }

  renderCell(cell: Cell, row: number, column: number) {
    const value = this.currentResult.answer[row]?.[column] ?? null;
    const { rowHeaders = [], columnHeaders = [] } = this.data;
    const header = columnHeaders[column];
    return (
      <View key={column} style={[styles.cell, this.widthOf(column)]}>
        <TableCell
          cell={cell}
          value={value}
          mark={value === null ? undefined : this.verdict(isRight(cell, value))}
          label={[rowHeaders[row], header?.type !== PICTURE && header?.data].filter(Boolean).join(', ')}
          onAnswer={(next, ending) => this.setCellAnswer(row, column, next ?? emptyValueOf(cell), ending)}
        />
      </View>
    );
  }

  /** Where each cell has to be filled, the last one hands in. */
  override renderBelowBody() {
    const mayBeLeft = this.emptyAnswer.flat().some((value) => value !== null);
    const button = mayBeLeft && super.renderBelowBody();
    return (
      button && (
        <>
          {button}
          {/* Another way on beside it would tell that the ticks are right. */}
          {this.localVars.numOfTries === 0 && <NoWayOn />}
        </>
      )
    );
  }

  _renderBody() {
    const { rowHeaders = [], columnHeaders = [] } = this.data;
    return (
      <View style={styles.table}>
        <View style={[styles.row, styles.top]}>
          <View style={[styles.cell, styles.narrow]} />
          {columnHeaders.map(({ type, data }, i) => (
            <View key={i} style={[styles.cell, styles.heading, this.widthOf(i)]}>
              {type === PICTURE ? (
                <Picture path={data} resizeMode="contain" style={styles.picture} />
              ) : (
                <Heading>{data}</Heading>
              )}
            </View>
          ))}
        </View>
        {this.cells.map((row, r) => (
          <View key={r} style={styles.row}>
            <View style={[styles.cell, styles.heading, styles.narrow, styles.side]}>
              <Heading>{rowHeaders[r]}</Heading>
            </View>
            {row.map((cell, c) => this.renderCell(cell, r, c))}
          </View>
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  table: {
    marginTop: AppSizes.paddingSml,
    borderTopWidth: 1,
    borderLeftWidth: 1,
    borderColor: colors.tableLine,
  },
  row: { flexDirection: 'row' },
  top: { minHeight: 32, backgroundColor: colors.tableTop },
  side: { backgroundColor: colors.tableSide },
  cell: { borderRightWidth: 1, borderBottomWidth: 1, borderColor: colors.tableLine },
  heading: { alignItems: 'center', justifyContent: 'center' },
  narrow: { flex: 1 },
  // Within the cell: on it, the columns would no longer be as wide as those below.
  text: { marginHorizontal: 1, marginVertical: AppSizes.paddingXs, textAlign: 'center' },
  picture: { width: 28, height: 28, marginVertical: 2 },
});
