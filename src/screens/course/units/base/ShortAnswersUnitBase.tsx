import type { ComponentProps } from 'react';

import { replaceAt } from '#/common/utils/lists';
import { AnswerField } from '../shared/AnswerField';
import { FieldsUnitBase } from './FieldsUnitBase';

/** Several short answers, each in a field of its own. They are handed in when one is left and none is empty. */
export abstract class ShortAnswersUnitBase<Data> extends FieldsUnitBase<Data, string[]> {
  override get isCovered() {
    return this.isFinal;
  }

  override restore(stored: unknown) {
    const texts = stored as (string | string[] | null | undefined)[];
    return this.emptyAnswer.map((_, place) => [texts[place] ?? ''].flat().join(''));
  }

  protected _changeAnswer(place: number, text: string) {
    this.keep({ answer: replaceAt(this.userResult.answer, place, text) });
  }

  protected handIn() {
    if (this.userResult.answer.every(Boolean)) this.report();
    else this.props.onDraftChange?.(null);
  }

  protected renderField(place: number, look: Partial<ComponentProps<typeof AnswerField>>) {
    return (
      <AnswerField
        key={place}
        value={this.currentResult.answer[place] ?? ''}
        onChangeText={(text) => this._changeAnswer(place, text)}
        onBlur={() => this.leaveField(this.emptyAnswer.length)}
        {...look}
      />
    );
  }
}
