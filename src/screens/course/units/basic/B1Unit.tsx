import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { translateChinese } from '#/common/utils/language';
import { WordView } from '#/components/chinese/WordView';
import { ScalableText } from '#/components/ui/ScalableText';
import { PlainUnitBase } from '../base/PlainUnitBase';
import { texts } from '../colors';
import { Picture } from '../shared/Picture';
import { SpeakingPage } from '../shared/SpeakingPage';
import type { WordCard } from './cards';

/** A word with its picture, to listen to and to repeat. */
export class B1Unit extends PlainUnitBase<WordCard> {
  override render() {
    const { imagePath, audioPath, translation } = this.data;
    return (
      <SpeakingPage audioPath={audioPath} onAudioEnd={() => this.processUnitDone()}>
        <View style={styles.card}>
          <Picture path={imagePath} resizeMode="contain" style={styles.picture} />
          <WordView data={this.data} style={UnitStyles.onlyWordFontSize} />
          <ScalableText style={texts.gloss}>{`n.${translateChinese(translation)}`}</ScalableText>
        </View>
      </SpeakingPage>
    );
  }
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 10, marginTop: 60 },
  picture: { width: 100, height: 100 },
});
