import { AutoHeightWebView } from '#/components/ui/AutoHeightWebView';
import { autoWidthHtmlFN } from '#/components/ui/articlePage';
import { OneAnswerUnitBase } from '../base/OneAnswerUnitBase';

/** A formatted text is read and talked about. */
export class PSAH1Unit extends OneAnswerUnitBase<{ article: { htmlContent: string } }> {
  override isWritten = false;
  override isSpoken = true;
  override earlier = this.props.result?.files;

  /** Nothing in it takes an answer, and a long text has to be scrolled. */
  override get isCovered() {
    return false;
  }

  override scoreOf() {
    return null;
  }

  renderTask() {
    return (
      <AutoHeightWebView source={{ html: autoWidthHtmlFN(this.data.article.htmlContent) }} maxHeight={300} />
    );
  }
}
