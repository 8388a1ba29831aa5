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

  /** One of the answers will do, or all of them. */
  private get expected() {
    return [...this.data.answers, this.rightAnswer()];
  }

  override scoreOf(answer: string) {
    return answer && SentenceMarkup.IsAnswerRightForInput(answer, this.expected) ? 1 : 0;
  }

  override sheet() {
    return { ...super.sheet(), expected: this.expected };
  }

  override model() {
    return this.data.article.audioPath;
  }

  renderTask() {
    return <ArticleToAnswer {...this.data.article} />;
  }
}
