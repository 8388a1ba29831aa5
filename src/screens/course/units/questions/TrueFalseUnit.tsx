import { View } from 'react-native';

import type { SentenceData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { textsOf } from '#/translations/textsOf';
import { ChoiceUnitBase } from '../base/ChoiceUnitBase';
import { Choice } from '../shared/Choice';
import { Question } from '../shared/sentences';

const t = textsOf('screens.course.units.poca3unit');

/** Is a statement right or wrong? */
export class TrueFalseUnit extends ChoiceUnitBase<{ question?: SentenceData; answer: boolean }, boolean> {
  rightAnswer() {
    return this.data.answer;
  }

  _renderBody() {
    return (
      <>
        <View style={UnitStyles.marginBottom30}>
          <Question data={this.data.question} />
        </View>
        <Choice {...this.choice(true)}>{t('right')}</Choice>
        <Choice {...this.choice(false)}>{t('wrong')}</Choice>
      </>
    );
  }
}
