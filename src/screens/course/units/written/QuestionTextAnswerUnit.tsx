import type { SentenceData } from '#/common/sentence/types';
import { SheetAnswerUnitBase } from '../base/SheetAnswerUnitBase';
import { Question } from '../shared/sentences';

/** A question gets a free answer, which a teacher judges. */
export class QuestionTextAnswerUnit extends SheetAnswerUnitBase<{ question?: SentenceData | null }> {
  override scoreOf() {
    return null;
  }

  _renderTask() {
    return <Question data={this.data.question} />;
  }
}
