import { StyleSheet, View } from 'react-native';

import { Speaker } from '#/components/media/Speaker';
import { textsOf } from '#/translations/textsOf';
import { ChoiceUnitBase } from '../base/ChoiceUnitBase';
import { PictureChoice, PictureChoices } from '../shared/PictureChoice';
import { Title } from '../shared/Title';

const t = textsOf('screens.course.units.i3unit');

type Data = { audioPath: string; choices: string[]; answer: number };

/** Which picture belongs to what is heard? */
export class I3Unit extends ChoiceUnitBase<Data, number> {
  rightAnswer() {
    return this.data.answer;
  }

  _renderBody() {
    const { audioPath, choices } = this.data;
    return (
      <>
        <Title>{t('title')}</Title>
        <View style={styles.sound}>
          <Speaker kind="question" path={audioPath} />
        </View>
        <PictureChoices>
          {choices.map((path, i) => (
            <PictureChoice key={i} {...this.choice(i)} path={path} name={String(i + 1)} />
          ))}
        </PictureChoices>
      </>
    );
  }
}

const styles = StyleSheet.create({
  sound: { alignItems: 'center', marginVertical: 30 },
});
