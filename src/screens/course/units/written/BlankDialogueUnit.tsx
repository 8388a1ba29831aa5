import { BlankSentencesUnitBase } from '../base/BlankSentencesUnitBase';
import { type Text, textOf } from '../shared/textOf';

/** A dialogue is completed freely. */
export class BlankDialogueUnit extends BlankSentencesUnitBase<{ sentences: Text[] }> {
  lines = this.data.sentences.map(textOf);

  override _renderBody() {
    return this.renderDialogue();
  }
}
