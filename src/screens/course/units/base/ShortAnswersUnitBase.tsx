import type { ComponentProps } from 'react';

import { replaceAt } from '#/common/utils/lists';
import { AnswerField } from '../shared/AnswerField';
import { BaseStandardUnit } from './BaseStandardUnit';

/** Several short answers, each in a field of its own. */
export abstract class ShortAnswersUnitBase<Data> extends BaseStandardUnit<Data, string[]> {
  override get isCovered() {
    return this.isFinal;
  }

  override restore(stored: unknown) {
    const texts = stored as (string | string[] | null | undefined)[];
    return this.emptyAnswer.map((_, place) => [texts[place] ?? ''].flat().join(''));
  }

  protected override get isWhole() {
    return this.userResult.answer.every(Boolean);
  }

  protected _changeAnswer(place: number, text: string) {
    this.takeBack();
    this.keep({ answer: replaceAt(this.userResult.answer, place, text) });
  }

  protected renderField(place: number, look: Partial<ComponentProps<typeof AnswerField>>) {
    return (
      <AnswerField
        key={place}
        value={this.currentResult.answer[place] ?? ''}
        onChangeText={(text) => this._changeAnswer(place, text)}
        onLeave={(ending) => this.takeAnswer({}, ending)}
        {...look}
      />
    );
  }
}
