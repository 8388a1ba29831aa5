import { StyleSheet, View } from 'react-native';

import { dialogUnitStyles } from '#/common/styles/dialogUnitStyles';
import { AppSizes } from '#/common/theme';
import { KaraokeParagraph } from '#/components/chinese/KaraokeParagraph';
import { sound } from '#/components/media/sound';
import { Text } from '#/components/ui/Text';
import type { SpokenContent } from '#/services/recording/lines';
import type { SpokenSentenceAnswer } from '#/services/speech/spokenScore';
import { textsOf } from '#/translations/textsOf';
import { BaseDialogRecordUnit } from '../base/BaseDialogRecordUnit';
import { colors } from '../recording/colors';

const t = textsOf('screens.course.units.poka2unit');

/** The student reads a text aloud, sentence by sentence. */
export class POKA2Unit extends BaseDialogRecordUnit<Pick<SpokenContent, 'paragraphs'>> {
  override texts = t;

  /** Sentences are known by their number alone. */
  override store(answers: SpokenSentenceAnswer[]) {
    return answers.map(({ sentenceIndex, ...answer }) => answer);
  }

  override _renderPracticeView(heard: number) {
    return (
      <View style={styles.page}>
        <Text look="title" style={styles.title}>
          {t('title')}
        </Text>
        {this.turns.map(({ sentences, places }, i) => (
          <View key={i} ref={this.keepTurn(i)}>
            <KaraokeParagraph
              data={{ sentences }}
              textStyle={dialogUnitStyles.dialogsFontSizeKL}
              textIndent
              specificSentenceStyle={{ index: places.indexOf(heard), style: { color: colors.heardTurn } }}
              pinyinVisible={this.isPinyinVisible}
              translationVisible={Boolean(this.props.settings.translationVisible)}
              translationStyle={dialogUnitStyles.dialogsTranslationKL}
              onLetterPress={sound.stop}
            />
          </View>
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { gap: AppSizes.paddingSml },
  title: { textAlign: 'center' },
});
