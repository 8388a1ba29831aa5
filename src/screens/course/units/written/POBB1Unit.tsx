import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { MarkedSentenceView } from '#/components/blanks/MarkedSentenceView';
import { BlanksUnitBase, bubbles } from '../base/BlanksUnitBase';
import { type Text, textOf } from '../shared/textOf';

type Data = { exampleSentences?: Text[]; sentences: Text[] };

/** A dialogue is completed after some examples. */
export class POBB1Unit extends BlanksUnitBase<Data> {
  lines = this.data.sentences.map(textOf);

  override _renderBody() {
    return (
      <>
        {this.data.exampleSentences?.map((example, i) => (
          <MarkedSentenceView key={i} multiline content={textOf(example)} containerStyle={styles.example} />
        ))}
        <View style={styles.dialogue}>{this.renderDialogue(bubbles.white)}</View>
      </>
    );
  }
}

const styles = StyleSheet.create({
  example: {
    ...StyleSheet.flatten(bubbles.grey),
    alignSelf: 'flex-start',
    marginBottom: AppSizes.paddingSml,
  },
  dialogue: {
    ...StyleSheet.flatten(UnitStyles.LeftConversation),
    alignSelf: 'stretch',
    padding: 10,
    borderRadius: 8,
  },
});
