import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { SentenceData, WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors, AppSizes } from '#/common/theme';
import { isPunctuation } from '#/common/utils/words';
import { LookUp } from '#/components/chinese/LookUp';
import { SentenceView } from '#/components/chinese/SentenceView';
import { WordDialog, type WordDialogHandle } from '#/components/dictionary/WordDialog';
import { Speaker } from '#/components/media/Speaker';
import { PlainUnitBase } from '../base/PlainUnitBase';
import { colors, texts } from '../colors';
import { ScrollingExercise } from '../shared/ExerciseFrame';
import { PinyinWord, Translation } from '../shared/sentences';

type State = {
  /** What is still to be heard: a word that is looked up meanwhile silences the text, which then goes on from there. */
  playList: readonly string[];
};

/** A text to listen to from its first sentence to its last. Its longer words are explained, except in a test. */
export class G1Unit extends PlainUnitBase<{ sentences: SentenceData[] }, State> {
  static override contextType = LookUp;
  private dialog = createRef<WordDialogHandle>();
  private wholeText = this.data.sentences.flatMap(({ audioPath }) => audioPath || []);
  override state: State = { playList: this.wholeText };

  /** The same ones each time, so that the sentences rest. */
  private explained = {
    words: this.data.sentences
      .flatMap(({ words }) => words)
      .filter(({ chars }) => chars.length > 1 && !chars.every(isPunctuation)),
    renderOverriddenWord: (word: WordData) =>
      this.context ? (
        <PinyinWord
          data={word}
          style={styles.explained}
          onPress={({ chars }) => this._showWordDialog(chars)}
        />
      ) : undefined,
  };

  _showWordDialog(chars: string[]) {
    this.dialog.current?.show(chars);
  }

  private finish = () => {
    this.setState({ playList: this.wholeText });
    this.processUnitDone();
  };

  override render() {
    const { pinyinVisible = false } = this.props.settings;
    return (
      <View style={UnitStyles.flex1}>
        <View style={styles.speaker}>
          <Speaker
            path={this.state.playList}
            onNext={(playList) => this.setState({ playList })}
            onEnd={this.finish}
          />
        </View>
        <ScrollingExercise contentContainerStyle={styles.page}>
          <View style={styles.text}>
            {this.data.sentences.map((sentence, i) => (
              <View key={i}>
                <SentenceView
                  data={sentence}
                  pinyinVisible={pinyinVisible}
                  overriddenWords={this.explained}
                />
                <Translation of={sentence} style={texts.translation} />
              </View>
            ))}
          </View>
          <WordDialog ref={this.dialog} />
        </ScrollingExercise>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  /** It stays beside a long text. Who scrolls there moves the text, too. */
  speaker: { position: 'absolute', zIndex: 1, top: 15, left: 15 },
  page: { padding: 15, paddingLeft: 15 + AppSizes.touch + 10 },
  text: { gap: 10 },
  explained: {
    marginHorizontal: 2,
    paddingHorizontal: 4,
    borderRadius: 6,
    color: colors.explained,
    backgroundColor: AppColors.night,
  },
});
