import type { SpokenSentenceAnswer } from '#/services/speech/spokenScore';
import { DialogResultView } from './DialogResultView';

/** How one sentence was read aloud. It always shows, also when all of it was right. */
export class Poka3ResultView extends DialogResultView {
  protected override listLines() {
    const { content } = this.props.data;
    return content ? [{ number: 0, sentence: content }] : [];
  }

  protected override readAnswers(answer: unknown) {
    return [{ ...(answer as SpokenSentenceAnswer), dialogIndex: 0 }];
  }

  protected override writeAnswers([{ dialogIndex, ...answer } = {}]: SpokenSentenceAnswer[]): unknown {
    return answer;
  }

  protected override isListed() {
    return true;
  }
}
