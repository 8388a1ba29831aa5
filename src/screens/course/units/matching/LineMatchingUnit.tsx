import type { ArticleData } from '../base/BasePracticeUnitWithGeneralArticle';
import { type Text, textOf } from '../shared/textOf';
import { type Pair, PhraseLinkAnswer } from './LinkAnswer';
import type { Column } from './MatchBox';
import { EDGE, MatchingUnitBase } from './MatchingUnitBase';

type Data = ArticleData & {
  /** Rows of cells, one for each column. A cell has a phrase on each line. */
  tableData: Text[][];
};

/** Phrases are joined with all that stand beside them in some row. */
export class LineMatchingUnit extends MatchingUnitBase<Data> {
  private readonly rows = this.data.tableData.map((row) => row.map((cell) => textOf(cell).split('\n')));
  private readonly count = this.data.tableData[0]?.length ?? 0;
  entries = Array.from({ length: this.count }, (_, column) => [
    ...new Set(this.rows.flatMap((row) => row[column] ?? [])),
  ]);

  private readonly pages = Math.ceil(this.count / (this.count % 2 === 0 ? 2 : 3));
  columns = this.entries.map((_, column): Column => {
    // So that a part of the next column is seen.
    const hint = this.pages > 1 ? 0.25 : 0;
    const width = (this.width - 2 * EDGE) / ((this.count % 2 === 0 ? 2.5 : 4) + hint);
    return { x: EDGE + column * (width + width / 3), width, height: 35, look: 'markedText' };
  });

  override get drawingWidth() {
    return this.pages > 1 ? this.pages * this.width : super.drawingWidth;
  }

  /** A chain can go on into the next column. */
  override focusAfter(column: number, place: number): [number, number] {
    return [column, place];
  }

  /** Each column stacks its own boxes. */
  override rowHeight(column: number, place: number) {
    return this.heightOf(column, place);
  }

  linkAnswer(column: number, left: string[], right: string[], drawn: Pair[]) {
    const pairs = this.rows.flatMap((row) =>
      (row[column] ?? []).flatMap((phrase) =>
        (row[column + 1] ?? []).map((other): [string, string] => [phrase, other]),
      ),
    );
    const [phrases, others] = [pairs.map(([phrase]) => phrase), pairs.map(([, other]) => other)];
    return new PhraseLinkAnswer(phrases, others, left, right, drawn);
  }
}
