import { StyleSheet, View } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { OneAnswerUnitBase } from '../base/OneAnswerUnitBase';
import { colors } from '../colors';
import { Picture } from '../shared/Picture';
import { Word } from '../shared/sentences';

type Card = WordData & { imagePath?: string | null; audioPath?: string | null };

/** What is seen on the cards is heard, and then told. */
export class PSAG1Unit extends OneAnswerUnitBase<{ article: { choices: Card[] } }> {
  override isWritten = false;
  override isSpoken = true;
  override earlier = this.props.result?.files;

  override get hasTask() {
    return this.data.article.choices.length > 0;
  }

  override scoreOf() {
    return null;
  }

  override model() {
    return this.earlier?.length
      ? this.earlier
      : this.data.article.choices.flatMap(({ audioPath }) => audioPath || []);
  }

  renderTask() {
    return (
      <View style={styles.cards}>
        {this.data.article.choices.map((card, i) => (
          <View key={i} style={styles.card}>
            <Picture path={card.imagePath} resizeMode="contain" style={UnitStyles.imagesSize} />
            <Word data={card} />
          </View>
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 10, marginTop: 15 },
  card: {
    width: 100,
    alignItems: 'center',
    padding: 9,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: colors.card,
  },
});
