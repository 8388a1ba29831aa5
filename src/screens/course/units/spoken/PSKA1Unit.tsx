import { answersOf, freeResultOf } from '#/services/recording/answers';
import type { Run } from '#/services/recording/run';
import type { Turn } from '../base/BaseDialogRecordUnit';
import { texts } from '../recording/colors';
import { SpeakingPrompt } from '../recording/SpeakingPrompt';
import type { UnitResult } from '../types';
import { type DialogueData, POKA1Unit } from './POKA1Unit';

type Data = DialogueData & { practiceType?: number };

/** A role play: the student makes up his lines, from keywords or freely. What they could be he doesn't see. */
export class PSKA1Unit extends POKA1Unit<Data> {
  private isOwn({ role = 0 }: Turn) {
    return this._isPracticeDialog(role);
  }

  protected override get allPlaces() {
    return this.turns.flatMap((turn) => (this.isOwn(turn) ? [] : turn.places));
  }

  protected override canBeHeard(turn: Turn) {
    return !this.isOwn(turn);
  }

  protected override renderLines(turn: Turn) {
    if (!this.isOwn(turn)) return super.renderLines(turn);
    return (
      <SpeakingPrompt
        sentences={turn.sentences}
        practiceType={this.data.practiceType}
        textStyle={texts.prompt}
        isCurrent
      />
    );
  }

  protected override get recordingOptions() {
    const { practiceType = 0 } = this.data;
    return { recording: { showPinYin: 1 }, practiceType };
  }

  /** A teacher says how good it was. */
  protected override resultOf(run: Run): UnitResult {
    const answer = answersOf(run).map(({ dialogIndex, result, wavFilePath, audioPath }) => ({
      dialogIndex,
      result: freeResultOf(result),
      wavFilePath,
      audioPath,
    }));
    return { answer };
  }
}
