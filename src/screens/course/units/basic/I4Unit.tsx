import { StyleSheet, View } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { WordView } from '#/components/chinese/WordView';
import { Speaker } from '#/components/media/Speaker';
import { textsOf } from '#/translations/textsOf';
import { ListChoiceUnitBase } from '../base/ListChoiceUnitBase';
import { Choice } from '../shared/Choice';
import { Title } from '../shared/Title';

const t = textsOf('screens.course.units.i4unit');

type Recorded = WordData & { audioPath: string };

/** Which characters belong to the word that is heard? */
export class I4Unit extends ListChoiceUnitBase<Recorded, string> {
  answerOf({ chars }: Recorded) {
    return chars.join('');
  }

  _renderBody() {
    return (
      <>
        <Title>{t('title')}</Title>
        <View style={[UnitStyles.centerAlign, styles.asked]}>
          <Speaker kind="question" path={this.asked.audioPath} />
        </View>
        {this.data.choices
          .map((word, i) => (
            <Choice key={i} {...this.choice(this.answerOf(word))}>
              {(ink) => <WordView data={word} pinyinVisible={false} style={ink} />}
            </Choice>
          ))
          .reverse()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  asked: { flexGrow: 1, minHeight: 160 },
});
