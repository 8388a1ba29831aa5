import { StyleSheet, View } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { ChineseText } from '#/components/chinese/ChineseText';
import { WordFlow } from '#/components/chinese/WordFlow';
import { WordView } from '#/components/chinese/WordView';
import { Touchable } from '#/components/ui/Touchable';
import { textsOf } from '#/translations/textsOf';
import { ChoiceUnitBase } from '../base/ChoiceUnitBase';
import { colors } from '../colors';
import { Choice } from '../shared/Choice';

const t = textsOf('screens.course.unit');

type Data = { words: WordData[]; answer: WordData; choices: WordData[] };

/** Which word belongs into the blank of a sentence? */
export class I6Unit extends ChoiceUnitBase<Data, WordData> {
  rightAnswer() {
    return this.data.answer;
  }

  override isSame(one: WordData, other: WordData) {
    return one.chars.join('') === other.chars.join('');
  }

  override _handleSelectAnswer(answer: WordData) {
    if (answer !== this.userResult.answer) super._handleSelectAnswer(answer);
  }

  /** Holds what was picked. A tap takes it out again, which is no answer. */
  private renderBlank() {
    const text = this.currentResult.answer?.chars.join(' ');
    return (
      <Touchable
        accessibilityLabel={text ?? t('gap')}
        style={styles.blank}
        onPress={() => this.keep({ answer: undefined })}
      >
        <ChineseText style={UnitStyles.fontSize20}>{text}</ChineseText>
      </Touchable>
    );
  }

  _renderBody() {
    const { words, answer, choices } = this.data;
    return (
      <>
        <View style={styles.sentence}>
          <WordFlow words={words}>
            {(word) =>
              this.isSame(word, answer) ? (
                this.renderBlank()
              ) : (
                <WordView data={word} style={UnitStyles.fontSize20} />
              )
            }
          </WordFlow>
        </View>
        {choices.map((word, i) => (
          <Choice key={i} {...this.choice(word)}>
            {(ink) => <WordView data={word} style={ink} />}
          </Choice>
        ))}
      </>
    );
  }
}

const styles = StyleSheet.create({
  sentence: { marginBottom: 30 },
  blank: {
    minWidth: 60,
    minHeight: 36,
    alignItems: 'center',
    justifyContent: 'center',
    // Beside the characters, not beside their pinyin.
    marginTop: 15,
    paddingHorizontal: 7,
    borderRadius: 6,
    backgroundColor: colors.gap,
  },
});
