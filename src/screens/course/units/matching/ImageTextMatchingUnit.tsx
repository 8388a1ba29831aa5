import type { ArticleData } from '../base/BasePracticeUnitWithGeneralArticle';
import { type Text, textOf } from '../shared/textOf';
import { type Pair, RowLinkAnswer } from './LinkAnswer';
import type { Column } from './MatchBox';
import { EDGE, MatchingUnitBase } from './MatchingUnitBase';

type Data = ArticleData & { imageData: (Text & { imagePath: string })[] };

/** Pictures are joined with texts. */
export class ImageTextMatchingUnit extends MatchingUnitBase<Data> {
  override orderName = 'randomImageArray';
  private readonly pictures = this.data.imageData.map(({ imagePath }) => imagePath);
  private readonly texts = this.data.imageData.map(textOf);
  entries = [this.pictures, this.texts];

  private readonly pictureWidth = 0.25 * this.width;
  private readonly textWidth = 0.48 * this.width;
  columns: Column[] = [
    { x: EDGE, width: this.pictureWidth, height: 0.9 * this.pictureWidth, look: 'picture' },
    {
      x: this.width - EDGE - this.textWidth - 15,
      width: this.textWidth,
      height: this.textWidth / 2.5,
      look: 'text',
    },
  ];

  linkAnswer(_column: number, left: string[], right: string[], drawn: Pair[]) {
    return new RowLinkAnswer(this.pictures, this.texts, left, right, drawn);
  }
}
