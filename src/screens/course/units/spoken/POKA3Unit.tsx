import { StyleSheet, View } from 'react-native';

import { GetPlainTextFromSentence } from '#/common/sentence/sentenceTexts';
import type { SentenceData } from '#/common/sentence/types';
import { AppSizes } from '#/common/theme';
import { SentenceView } from '#/components/chinese/SentenceView';
import { Speaker } from '#/components/media/Speaker';
import { Button } from '#/components/ui/Button';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { scoreSentence } from '#/services/speech/spokenScore';
import { textsOf } from '#/translations/textsOf';
import { type ReadAloudAnswer, ReadAloudUnitBase } from '../base/ReadAloudUnitBase';
import { texts } from '../colors';
import { Translation } from '../shared/sentences';

const table = 'screens.course.units.poka3unit';
const t = textsOf(table);

type Data = { content: SentenceData & { audioPath: string; chars: string[]; syllables: string[] } };

/** A sentence is heard and read aloud. */
export class POKA3Unit extends ReadAloudUnitBase<Data> {
  readonly table = table;

  override scoreOf(answer: ReadAloudAnswer) {
    return scoreSentence(answer);
  }

  get waitingText() {
    return t('analysis');
  }

  get reference() {
    const { words } = this.data.content;
    return { words, chars: GetPlainTextFromSentence(words.flatMap(({ chars }) => chars).join('')) };
  }

  /** A runner that knows it by an id shows its result in its place, and lets it be said again there. */
  get box() {
    const isOver = this.resultStatus === 2 && this.props.unitId !== undefined;
    return { showLeftPlayButton: false, showRecordButton: this.resultStatus !== 1 && !isOver };
  }

  _renderBody() {
    const { content } = this.data;
    const pinyinVisible = !this.props.settings.pinyinVisible;
    return (
      <ReadonlyCover readonly={this.recording} style={styles.row}>
        <View style={pinyinVisible ? styles.besidePinyin : styles.besideCharacters}>
          <Speaker kind="model" path={content.audioPath} />
        </View>
        <View style={styles.sentence}>
          <SentenceView
            data={content}
            pinyinVisible={pinyinVisible}
            style={texts.readAloud}
            syllableStyle={texts.readAloudPinyin}
          />
          <Translation of={content} style={[texts.readAloudMeaning, styles.meaning]} />
        </View>
      </ReadonlyCover>
    );
  }

  override _renderFooter() {
    if (!this.isReadonly) return super._renderFooter();
    const { showResult } = this.props;
    return showResult && <Button title={t('result')} style={styles.result} onPress={showResult} />;
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: AppSizes.paddingSml,
    marginTop: 40,
  },
  sentence: { flexShrink: 1 },
  // The button stands at the height of the first characters.
  besidePinyin: { marginTop: 17 },
  besideCharacters: { marginTop: -6 },
  meaning: { marginTop: 12 },
  result: { alignSelf: 'center', minWidth: 200, marginBottom: AppSizes.paddingSml },
});
