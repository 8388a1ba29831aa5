import { StyleSheet } from 'react-native';

import type { SentenceData, WordData } from '#/common/sentence/types';
import { localizeString, type TextsByLanguage } from '#/common/utils/language';
import { SentenceView } from '#/components/chinese/SentenceView';
import { WordView } from '#/components/chinese/WordView';
import { ScalableText } from '#/components/ui/ScalableText';
import { textsOf } from '#/translations/textsOf';
import { ChoiceUnitBase } from '../base/ChoiceUnitBase';
import { texts } from '../colors';
import { Choice } from '../shared/Choice';
import { Title } from '../shared/Title';

const t = textsOf('screens.course.units.i8unit');

type Data = { text?: Partial<SentenceData>; question: TextsByLanguage; choices: WordData[]; answer: number };

/** A question about a text. */
export class I8Unit extends ChoiceUnitBase<Data, number> {
  rightAnswer() {
    return this.data.answer;
  }

  _renderBody() {
    const { text, question, choices } = this.data;
    const words = text?.words;
    return (
      <>
        <Title>{t('title')}</Title>
        {words && (
          <SentenceView data={{ ...text, words }} pinyinVisible style={[texts.reading, styles.text]} />
        )}
        <ScalableText
          style={[texts.question, styles.question]}
        >{`${localizeString(question)} ?`}</ScalableText>
        {choices.map((word, i) => (
          <Choice key={i} {...this.choice(i)}>
            {(ink) => <WordView data={word} style={ink} />}
          </Choice>
        ))}
      </>
    );
  }
}

const styles = StyleSheet.create({
  text: { marginTop: 10 },
  question: { marginVertical: 20 },
});
