import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { PinyinText } from '#/components/chinese/PinyinText';
import { Speaker } from '#/components/media/Speaker';
import { sound } from '#/components/media/sound';
import { ListChoiceUnitBase } from '../base/ListChoiceUnitBase';
import { Piece } from '../shared/Piece';

type Written = { syllables: { syllable: string }[]; audioPath: string };

const spell = ({ syllables }: Written, between = '') =>
  syllables.map(({ syllable }) => syllable).join(between);

/** Lets a long word break between its syllables. */
const BREAK = '\u200b';

/** Which of the written words was heard? */
export class A5Unit extends ListChoiceUnitBase<Written, Written> {
  answerOf(choice: Written) {
    return choice;
  }

  /** What looks the same is marked together. */
  override isSame(one: Written, other: Written) {
    return spell(one) === spell(other);
  }

  /** Only "xi an" is right where "xi an" was heard, not "xian". */
  override scoreOf(answer: Written) {
    return spell(answer, ' ') === spell(this.asked, ' ') ? 1 : 0;
  }

  override _handleSelectAnswer(answer: Written) {
    if (this.props.mode === 0 && answer.audioPath) sound.play(answer.audioPath);
    super._handleSelectAnswer(answer);
  }

  _renderBody() {
    return (
      <>
        <View style={styles.sound}>
          <Speaker kind="question" path={this.asked.audioPath} />
        </View>
        <View style={styles.choices}>
          {this.data.choices.map((choice, i) => (
            <View key={i} style={styles.half}>
              <Piece {...this.choice(choice)} style={[UnitStyles.blockSelect, styles.choice]}>
                {(ink) => (
                  <PinyinText data={spell(choice, BREAK)} style={[UnitStyles.defFont, styles.text, ink]} />
                )}
              </Piece>
            </View>
          ))}
        </View>
      </>
    );
  }
}

const styles = StyleSheet.create({
  sound: { alignItems: 'center', marginTop: 100, marginBottom: 60 },
  choices: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 30 },
  half: { width: '50%', alignItems: 'center' },
  choice: { width: 154, maxWidth: '92%', minHeight: 46, borderRadius: 3, padding: 7 },
  text: { textAlign: 'center' },
});
