import { StyleSheet, View } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { WordView } from '#/components/chinese/WordView';
import { PlainUnitBase } from '../base/PlainUnitBase';
import { SpeakingPage } from '../shared/SpeakingPage';

/** A word to listen to and to repeat. */
export class I7Unit extends PlainUnitBase<WordData & { audioPath: string }> {
  override render() {
    return (
      <SpeakingPage audioPath={this.data.audioPath} onAudioEnd={() => this.processUnitDone()}>
        <View style={[UnitStyles.centerAlign, styles.word]}>
          <WordView data={this.data} style={UnitStyles.onlyWordFontSize} />
        </View>
      </SpeakingPage>
    );
  }
}

const styles = StyleSheet.create({ word: { minHeight: 220 } });
