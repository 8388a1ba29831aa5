import type { SentenceData, WordData } from '#/common/sentence/types';
import { OneAnswerUnitBase } from '../base/OneAnswerUnitBase';
import { Sentence } from '../shared/sentences';
import { Phrases, usesPhrases } from './Phrases';

type Data = { article?: { sentences?: SentenceData[] | null } | null; phrases?: WordData[] };

/** A text is answered in writing, with phrases that all have to be used. */
export class PSAB4Unit extends OneAnswerUnitBase<Data> {
  phrases = this.data.phrases ?? [];

  override get isWhole() {
    return super.isWhole && usesPhrases(this.phrases, this.userResult.answer);
  }

  override sheet() {
    return { ...super.sheet(), initialRowCount: 1 };
  }

  renderTask() {
    return (
      <>
        {this.data.article?.sentences?.map((sentence, i) => (
          <Sentence key={i} data={sentence} />
        ))}
        <Phrases of={this.phrases} />
      </>
    );
  }
}
