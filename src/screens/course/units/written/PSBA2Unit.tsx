import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { phrasesInAnswer } from '#/common/utils/words';
import { ScalableText } from '#/components/ui/ScalableText';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { locale } from '#/platform/locale';
import { textsOf } from '#/translations/textsOf';
import { BlankSentencesUnitBase } from '../base/BlankSentencesUnitBase';
import { hintsOf } from '../shared/blanks';
import { type Text, textOf } from '../shared/textOf';

const t = textsOf('screens.course.units.psba2unit');

type Data = { content: { sentences: Text[] }; phrases?: Text[] };

/** Sentences are completed, with the help of some phrases that all have to be used. */
export class PSBA2Unit extends BlankSentencesUnitBase<Data> {
  lines = this.data.content.sentences.map(textOf);
  phrases = this.data.phrases?.map(textOf) ?? [];

  override accepts(answer: string[][]) {
    return phrasesInAnswer(this.phrases, answer.flat().join(''), (phrase) =>
      ToastHelper.danger({
        text: t('phraseNotInAnswer', { phrase }),
        position: 'center',
        duration: 5000,
        untilTyping: true,
      }),
    );
  }

  override hintsOf(line: string) {
    return hintsOf(line);
  }

  override _renderBody() {
    return (
      <>
        <View ref={locale.inChinese} style={styles.phrases}>
          {this.phrases.map((phrase, i) => (
            <ScalableText key={i} style={[UnitStyles.defFont, locale.chineseFont]}>
              {phrase}
            </ScalableText>
          ))}
        </View>
        {super._renderBody()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  phrases: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: 2 * AppSizes.paddingSml,
    marginVertical: 20,
  },
});
