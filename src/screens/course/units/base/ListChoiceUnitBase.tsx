import { ChoiceUnitBase } from './ChoiceUnitBase';

/** One of the choices that the content lists is what was asked for. */
export abstract class ListChoiceUnitBase<Item, Pick> extends ChoiceUnitBase<
  { choices: Item[] /** The place of the right one. */; answer: number },
  Pick
> {
  protected readonly asked = this.data.choices[this.data.answer] as Item;

  /** What is reported of a choice, and compared. */
  protected abstract answerOf(choice: Item): Pick;

  protected override rightAnswer() {
    return this.answerOf(this.asked);
  }
}
