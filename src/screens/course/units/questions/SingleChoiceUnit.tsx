import { View } from 'react-native';

import type { SentenceData, WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { ChoiceUnitBase } from '../base/ChoiceUnitBase';
import { Choice } from '../shared/Choice';
import { Sentence, Word } from '../shared/sentences';

type Data = { question?: SentenceData; choices: WordData[]; answer: number };

/** One of several answers to a question is right. */
export class SingleChoiceUnit extends ChoiceUnitBase<Data, number> {
  rightAnswer() {
    return this.data.answer;
  }

  _renderBody() {
    const { question, choices } = this.data;
    return (
      <>
        <View style={UnitStyles.marginBottom30}>{question?.words && <Sentence data={question} />}</View>
        {choices.map((word, i) => (
          <Choice key={i} {...this.choice(i)}>
            {(ink) => <Word data={word} style={ink} />}
          </Choice>
        ))}
      </>
    );
  }
}
