import { SheetAnswerUnitBase } from '../base/SheetAnswerUnitBase';
import { RecordedAnswer } from '../shared/RecordedAnswer';
import { type Article, ArticleToAnswer } from './ArticleToAnswer';

type Data = { article: Article; answers: string[] };

/** A short text is answered in writing. In POAB1 it is also read aloud. */
export class ReadAndAnswerUnit extends SheetAnswerUnitBase<Data> {
  isSpoken = this.unitType === 'POAB1';

  override rightAnswer() {
    return this.data.answers.join('/');
  }

  override scoreOf(answer: string) {
    return answer && [...this.data.answers, this.rightAnswer()].includes(answer) ? 1 : 0;
  }

  override _answerIsEnd() {
    return super._answerIsEnd() && (!this.isSpoken || Boolean(this.userResult.files?.length));
  }

  _renderTask() {
    return <ArticleToAnswer {...this.data.article} />;
  }

  override _renderFooter() {
    if (!this.isSpoken) return null;
    const isReview = this.props.mode === 2;
    return (
      <RecordedAnswer
        earlier={isReview ? this.userResult.files : undefined}
        model={this.data.article.audioPath}
        isClosed={isReview}
        onRecorded={(files) => this.finish({ files })}
      />
    );
  }
}
