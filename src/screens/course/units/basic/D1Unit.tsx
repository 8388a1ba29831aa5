import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { SentenceData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { LookUp } from '#/components/chinese/LookUp';
import { SentenceView } from '#/components/chinese/SentenceView';
import { WordDialog, type WordDialogHandle } from '#/components/dictionary/WordDialog';
import { Speaker } from '#/components/media/Speaker';
import { PlainUnitBase } from '../base/PlainUnitBase';
import { texts } from '../colors';
import { SpeakingPage } from '../shared/SpeakingPage';
import { Translation } from '../shared/sentences';

/** A sentence to listen to and to repeat. */
export class D1Unit extends PlainUnitBase<SentenceData & { audioPath: string }> {
  static override contextType = LookUp;
  private dialog = createRef<WordDialogHandle>();

  override render() {
    const { audioPath } = this.data;
    const end = () => this.processUnitDone();
    return (
      <SpeakingPage audioPath={audioPath} onAudioEnd={end}>
        <View style={styles.row}>
          <Speaker path={audioPath} onEnd={end} />
          <View style={UnitStyles.flex1}>
            <SentenceView
              data={this.data}
              pinyinVisible={this.props.settings.pinyinVisible ?? false}
              onWordPress={this.context ? ({ chars }) => this.dialog.current?.show(chars) : undefined}
            />
            <Translation of={this.data} style={[texts.translation, styles.translation]} />
          </View>
        </View>
        <WordDialog ref={this.dialog} />
      </SpeakingPage>
    );
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 10, marginTop: 30 },
  translation: { marginTop: 10 },
});
