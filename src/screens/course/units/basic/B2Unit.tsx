import { StyleSheet } from 'react-native';

import { translateChinese } from '#/common/utils/language';
import { textsOf } from '#/translations/textsOf';
import { ListChoiceUnitBase } from '../base/ListChoiceUnitBase';
import { PictureChoice, PictureChoices } from '../shared/PictureChoice';
import { Title } from '../shared/Title';
import { textOf } from '../shared/textOf';
import { AskedWord, type WordCard } from './cards';

const t = { B2: textsOf('screens.course.units.b2unit'), B3: textsOf('screens.course.units.b3unit') };

/** Which picture belongs to the word? In B3 the pictures have their names below them. */
export class B2Unit extends ListChoiceUnitBase<WordCard, string> {
  isNamed = this.unitType === 'B3';

  /** Not every word has a picture. Those without one can only be told apart by their names. */
  answerOf(card: WordCard) {
    return card.imagePath || (this.isNamed ? textOf(card) : '');
  }

  _renderBody() {
    const { isNamed } = this;
    return (
      <>
        <Title>{isNamed ? t.B3('question') : t.B2('title')}</Title>
        <AskedWord of={this.asked} style={isNamed ? styles.close : styles.apart} />
        <PictureChoices>
          {this.data.choices.map((card, i) => (
            <PictureChoice
              key={i}
              {...this.choice(this.answerOf(card))}
              path={card.imagePath}
              name={translateChinese(card.translation)}
              isNamed={isNamed}
            />
          ))}
        </PictureChoices>
      </>
    );
  }
}

const styles = StyleSheet.create({
  apart: { minHeight: 100, marginTop: 75, marginBottom: 40 },
  close: { marginTop: 5, marginBottom: 28 },
});
