import type { SentenceData } from '#/common/sentence/types';
import { ScalableText } from '#/components/ui/ScalableText';
import { OneAnswerUnitBase } from '../base/OneAnswerUnitBase';
import { Sentence } from '../shared/sentences';
import { Pictured } from './Pictured';

type Data = {
  article: {
    imagePath?: string | null;
    /** One without words is an empty line. */
    sentences?: (SentenceData | { words: null; audioPath?: string })[];
  };
};

/** A short text is answered freely: aloud in PSAB1, in writing in PSAB3, and both ways in PSAB2. */
export class OpenAnswerUnit extends OneAnswerUnitBase<Data> {
  override isWritten = this.unitType !== 'PSAB1';
  override isSpoken = this.unitType !== 'PSAB3';

  override model() {
    return this.data.article.sentences?.flatMap(({ audioPath }) => audioPath || []);
  }

  renderTask() {
    const { imagePath, sentences = [] } = this.data.article;
    return (
      <Pictured path={imagePath}>
        {sentences.map((sentence, i) =>
          sentence.words?.length ? (
            <Sentence key={i} data={sentence} />
          ) : (
            <ScalableText key={i}> </ScalableText>
          ),
        )}
      </Pictured>
    );
  }
}
