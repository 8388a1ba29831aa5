import type { SentenceData } from '#/common/sentence/types';
import { OneAnswerUnitBase } from '../base/OneAnswerUnitBase';
import { Question } from '../shared/sentences';
import { Pictured } from './Pictured';

type Data = { imagePath?: string | null; question?: SentenceData | null };

/** After listening, a question about a picture is answered: in writing in PSDC2, aloud in PSDC3. */
export class PictureQuestionUnit extends OneAnswerUnitBase<Data> {
  override isSpoken = this.unitType === 'PSDC3';
  override isWritten = !this.isSpoken;

  override scoreOf() {
    return this.isSpoken ? null : undefined;
  }

  override model() {
    return this.data.question?.audioPath;
  }

  renderTask() {
    return (
      <Pictured path={this.data.imagePath}>
        <Question data={this.data.question} />
      </Pictured>
    );
  }
}
