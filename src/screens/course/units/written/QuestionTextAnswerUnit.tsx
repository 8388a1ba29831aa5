import type { SentenceData } from '#/common/sentence/types';
import { OneAnswerUnitBase } from '../base/OneAnswerUnitBase';
import { Question } from '../shared/sentences';

/** A question gets a free answer, which a teacher judges. */
export class QuestionTextAnswerUnit extends OneAnswerUnitBase<{ question?: SentenceData | null }> {
  override scoreOf() {
    return null;
  }

  renderTask() {
    return <Question data={this.data.question} />;
  }
}
