import { TABLE_COLUMN_TYPE } from '#/common/Constants';
import type { ArticleData } from '../base/BasePracticeUnitWithGeneralArticle';
import { LinkAnswer, type Pair } from './LinkAnswer';
import type { Column } from './MatchBox';
import { EDGE, MatchingUnitBase } from './MatchingUnitBase';

type Data = ArticleData & {
  /** For each column whether it shows pictures or texts. */
  columnTypes?: number[];
  /** Rows of texts and paths of pictures, one for each column. */
  tableData: string[][];
};

/** Columns of texts or pictures, in which equal ones may stand in several rows. */
export class MultiColumnMatchingUnit extends MatchingUnitBase<Data> {
  entries = (this.data.tableData[0] ?? []).map((_, column) =>
    this.data.tableData.map((row) => row[column] ?? ''),
  );

  /** Two columns fill it. */
  private readonly page = this.width - 2 * EDGE;
  columns = this.placeColumns();

  private placeColumns() {
    const isPicture = this.entries.map(
      (_, column) => this.data.columnTypes?.[column] === TABLE_COLUMN_TYPE.IMAGE,
    );
    const [forPicture, forText] = isPicture[0] === isPicture[1] ? [0.32, 0.32] : [0.25, 0.48];
    const [pictureWidth, textWidth] = [this.page * forPicture, this.page * forText];
    const gap = this.page - pictureWidth - textWidth - 2 * EDGE;
    let x = EDGE;
    return isPicture.map((is): Column => {
      const column: Column = is
        ? { x, width: pictureWidth, height: 0.9 * pictureWidth, look: 'wholePicture' }
        : { x, width: textWidth, height: textWidth / 2.5, look: 'text' };
      x += column.width + gap;
      return column;
    });
  }

  /** Right answers are many. The student sees his own. */
  override get currentResult() {
    return this.userResult;
  }

  linkAnswer(column: number, left: string[], right: string[], drawn: Pair[]) {
    return new LinkAnswer(this.entries[column] ?? [], this.entries[column + 1] ?? [], left, right, drawn);
  }
}
