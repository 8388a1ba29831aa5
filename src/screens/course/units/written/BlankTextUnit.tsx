import { BlanksUnitBase } from '../base/BlanksUnitBase';
import { type Text, textOf } from '../shared/textOf';

/** The blanks of a text are filled in: the right way, or freely where a teacher judges. */
export class BlankTextUnit extends BlanksUnitBase<{ content: { sentences: Text[] } }> {
  lines = textOf(this.data.content.sentences[0]).split('\n');
}
