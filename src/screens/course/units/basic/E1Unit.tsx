import { StyleSheet, View } from 'react-native';

import type { SentenceData, WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { localizeString, type TextsByLanguage, translateChinese } from '#/common/utils/language';
import { CharPinyinCell, type Letter } from '#/components/chinese/CharPinyinCell';
import { SentenceView } from '#/components/chinese/SentenceView';
import { Speaker } from '#/components/media/Speaker';
import { ScalableText } from '#/components/ui/ScalableText';
import { showAlert } from '#/platform/alert';
import { textsOf } from '#/translations/textsOf';
import { PlainUnitBase } from '../base/PlainUnitBase';
import { colors, texts } from '../colors';
import { ScrollingExercise } from '../shared/ExerciseFrame';
import { Title } from '../shared/Title';

const t = textsOf('screens.course.units.e1unit');

type Data = { subject: WordData; description?: TextsByLanguage; examples?: SentenceData[] };

const renderOverriddenLetter = (letter: Letter) => (
  <CharPinyinCell data={letter} style={styles.found} onPress={({ char }) => showAlert(char)} />
);

/** A card that explains a word or a rule, with examples to listen to. */
export class E1Unit extends PlainUnitBase<Data> {
  /** The examples show where the subject is. */
  inSubject = {
    letters: this.data.subject.chars.map((char, i) => ({
      char,
      pinyin: this.data.subject.syllables?.[i] ?? '',
    })),
    renderOverriddenLetter,
  };

  /** Without an example there is nothing to listen to: a card that is read is done. */
  override componentDidMount() {
    if (!this.data.examples?.length && this.props.mode !== 2) this.processUnitDone();
  }

  override render() {
    const { subject, description, examples = [] } = this.data;
    return (
      <ScrollingExercise contentContainerStyle={styles.page}>
        <Title>{t('title')}</Title>
        <View style={UnitStyles.centerCross}>
          <SentenceView data={{ words: [subject] }} style={texts.card} />
          <ScalableText style={texts.meaning}>{translateChinese(subject.translation)}</ScalableText>
        </View>
        <ScalableText style={[texts.meaning, styles.quiet]}>{localizeString(description)}</ScalableText>
        {examples.map((example, i) => (
          <View key={i} style={styles.example}>
            <Speaker path={example.audioPath ?? ''} onEnd={() => this.processUnitDone()} />
            <View style={styles.box}>
              <SentenceView
                data={{ words: example.words }}
                style={texts.card}
                overriddenLetters={this.inSubject}
              />
              <ScalableText look="body" style={styles.quiet}>
                {translateChinese(example.translation)}
              </ScalableText>
            </View>
          </View>
        ))}
      </ScrollingExercise>
    );
  }
}

const styles = StyleSheet.create({
  page: { gap: 10, padding: 15 },
  found: { ...texts.card, color: colors.subject },
  quiet: { color: colors.explanation },
  example: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  box: {
    width: 310,
    minHeight: 82,
    flexShrink: 1,
    justifyContent: 'center',
    padding: 10,
    borderWidth: 1,
    borderColor: colors.exampleFrame,
    borderRadius: 6,
  },
});
