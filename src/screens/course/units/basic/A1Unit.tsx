import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { PinyinText } from '#/components/chinese/PinyinText';
import { PlainUnitBase } from '../base/PlainUnitBase';
import { SpeakingPage } from '../shared/SpeakingPage';

/** A syllable to listen to. */
export class A1Unit extends PlainUnitBase<{ syllable: string; audioPath: string }> {
  override render() {
    const { syllable, audioPath } = this.data;
    return (
      <SpeakingPage
        showLeftPlayButton={false}
        showRecordButton={false}
        placeStyle={styles.speaker}
        audioPath={audioPath}
        onPlayAudio={() => this.processUnitDone()}
      >
        <View style={styles.middle}>
          {/* It is as large as the narrowest phone allows. */}
          <PinyinText
            allowFontScaling={false}
            data={syllable}
            style={[UnitStyles.fontSyllable, UnitStyles.itemDefColor]}
          />
        </View>
      </SpeakingPage>
    );
  }
}

const styles = StyleSheet.create({
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  speaker: { flexBasis: '33%', justifyContent: 'center' },
});
