import { type TextsByLanguage, translateChinese } from '#/common/utils/language';
import { Choice } from '../shared/Choice';
import { ListChoiceUnitBase } from './ListChoiceUnitBase';

/** Which translation belongs to what is asked for? */
export abstract class MeaningUnitBase<
  Item extends { translation?: TextsByLanguage },
> extends ListChoiceUnitBase<Item, TextsByLanguage> {
  /** Not everything has a translation. */
  protected answerOf({ translation }: Item) {
    return translation ?? {};
  }

  /** What reads the same in the learner's language. */
  protected override isSame(one: TextsByLanguage, other: TextsByLanguage) {
    return translateChinese(one) === translateChinese(other);
  }

  protected renderChoices() {
    return this.data.choices.map(this.answerOf).map((translation, i) => (
      <Choice key={i} {...this.choice(translation)}>
        {translateChinese(translation)}
      </Choice>
    ));
  }
}
