import { StyleSheet } from 'react-native';

import { textsOf } from '#/translations/textsOf';
import { MeaningUnitBase } from '../base/MeaningUnitBase';
import { Title } from '../shared/Title';
import { AskedWord, type WordCard } from './cards';

const t = textsOf('screens.course.units.b4unit');

/** What does the word mean? */
export class B4Unit extends MeaningUnitBase<WordCard> {
  _renderBody() {
    return (
      <>
        <Title>{t('title')}</Title>
        <AskedWord of={this.asked} style={styles.asked} />
        {this.renderChoices().reverse()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  asked: { flexGrow: 1, minHeight: 160 },
});
