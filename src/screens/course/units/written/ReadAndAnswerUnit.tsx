import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import { OneAnswerUnitBase } from '../base/OneAnswerUnitBase';
import { type Article, ArticleToAnswer } from './ArticleToAnswer';

type Data = { article: Article; answers: string[] };

/** A short text is answered in writing. In POAB1 it is also read aloud. */
export class ReadAndAnswerUnit extends OneAnswerUnitBase<Data> {
  override isSpoken = this.unitType === 'POAB1';

  override get hasTask() {
    return this.data.answers.length > 0;
  }

  override rightAnswer() {
    return this.data.answers.join('/');
  }

  override scoreOf(answer: string) {
    const right = [...this.data.answers, this.rightAnswer()];
    return answer && SentenceMarkup.IsAnswerRightForInput(answer, right) ? 1 : 0;
  }

  override model() {
    return this.data.article.audioPath;
  }

  renderTask() {
    return <ArticleToAnswer {...this.data.article} />;
  }
}
