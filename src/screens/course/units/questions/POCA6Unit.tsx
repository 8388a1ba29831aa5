import { StyleSheet, View } from 'react-native';

import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { LookUp } from '#/components/chinese/LookUp';
import { ChoiceUnitBase } from '../base/ChoiceUnitBase';
import { Piece } from '../shared/Piece';
import { PinyinWord } from '../shared/sentences';
import { WritingBoard } from '../shared/WritingBoard';

/** The characters of a choice are a marked text, of which the first run is offered. */
const readFirstRun = ({ chars, syllables }: WordData): WordData => ({
  chars: [...String(SentenceMarkup.ParseMarkText(chars)[0]?.text ?? '')],
  syllables,
});

/** One of several characters is right. Whoever has picked it may write it stroke by stroke, but in a test. */
export class POCA6Unit extends ChoiceUnitBase<{ choices: WordData[]; answer: number }, number> {
  static override contextType = LookUp;
  offered = this.data.choices.map(readFirstRun);
  /** An answer of an earlier day brings no board. */
  showWritingBoard = false;

  rightAnswer() {
    return this.data.answer;
  }

  override _handleSelectAnswer(index: number) {
    this.showWritingBoard = this.context === true && index === this.data.answer;
    super._handleSelectAnswer(index);
  }

  _renderBody() {
    const right = this.data.choices[this.data.answer];
    return (
      <>
        <View style={[UnitStyles.flexRowWrap, UnitStyles.centerMain]}>
          {this.offered.map((word, i) => {
            const choice = this.choice(i);
            return (
              <Piece
                key={i}
                {...choice}
                onPress={choice.mark ? null : choice.onPress}
                style={[UnitStyles.blockItem, UnitStyles.blockAnswer, styles.choice]}
              >
                {() => <PinyinWord data={word} style={UnitStyles.onlyWordFontSize} />}
              </Piece>
            );
          })}
        </View>
        {this.showWritingBoard && (
          <WritingBoard
            char={SentenceMarkup.GetPlainTextFromSentence(right?.chars.join(''))}
            mode={this.props.mode}
          />
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  choice: { minWidth: 56, minHeight: 44, marginHorizontal: 10 },
});
