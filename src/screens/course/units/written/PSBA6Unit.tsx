import { StyleSheet, View } from 'react-native';

import { ChineseText } from '#/components/chinese/ChineseText';
import { ShortAnswersUnitBase } from '../base/ShortAnswersUnitBase';
import { cutTyped } from '../shared/cutTyped';
import { type Text, textOf } from '../shared/textOf';

const LIMIT = 10;

/** A short answer to each of several phrases. */
export class PSBA6Unit extends ShortAnswersUnitBase<{ phrases: Text[] }> {
  emptyAnswer = this.data.phrases.map(() => '');

  override scoreOf() {
    return null;
  }

  override _changeAnswer(place: number, text: string) {
    super._changeAnswer(place, cutTyped(text, LIMIT));
  }

  _renderBody() {
    return this.data.phrases.map(textOf).map((phrase, place) => (
      <View key={place} style={styles.row}>
        <ChineseText style={styles.phrase}>{`${phrase}    ——`}</ChineseText>
        <View style={styles.answer}>
          {this.renderField(place, { 'aria-label': phrase, initialCharCount: 6 })}
        </View>
      </View>
    ));
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 15, minHeight: 60, paddingVertical: 5 },
  phrase: { flex: 1, textAlign: 'right' },
  answer: { flex: 1, alignItems: 'flex-start' },
});
