import { StyleSheet, View } from 'react-native';

import { wantsLessMotion } from '#/common/motion';
import type { WordData } from '#/common/sentence/types';
import { AppColors, AppSizes } from '#/common/theme';
import { MarkedSentenceView } from '#/components/blanks/MarkedSentenceView';
import { SpokenLine } from '#/components/chinese/SpokenLine';
import { Button } from '#/components/ui/Button';
import { Covered, ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { ScrollView } from '#/components/ui/ScrollView';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { BaseStandardUnit } from '../base/BaseStandardUnit';
import { bubbles } from '../base/BlanksUnitBase';
import { colors } from '../colors';
import { Picture } from '../shared/Picture';
import { recordedAnswer } from '../shared/RecordedAnswer';
import { Word } from '../shared/sentences';
import { type Text, textOf } from '../shared/textOf';
import { replaceKeywords } from './replaceKeywords';

const t = textsOf('screens.course.units.psfa2unit');

type Data = {
  /** The lines of the dialogue with their marks. */
  sentences: Text[];
  keyWords?: string[];
  /** What takes the place of each keyword, and a picture of it. */
  phrases?: WordData[];
  imageList?: (string | null)[] | null;
};

/** New phrases take the places of the keywords in a dialogue, which is then read aloud. */
export class KeywordDialogueUnit extends BaseStandardUnit<Data, null, { isReplaced: boolean }> {
  override state = { isReplaced: false };
  emptyAnswer = null;
  phrases = this.data.phrases ?? [];

  override get hasTask() {
    return this.data.sentences.length > 0;
  }

  override scoreOf() {
    return null;
  }

  _handleReplaceWord = () => {
    this.setState({ isReplaced: true });
    // The dialogue may stand above what was pressed.
    this.scroll.current?.scrollTo({ y: 0, animated: !wantsLessMotion() });
  };

  _renderBody() {
    const { sentences, keyWords = [] } = this.data;
    const lines = sentences.map(textOf);
    const shown = this.state.isReplaced ? replaceKeywords(lines, keyWords, this.phrases.map(textOf)) : lines;
    return shown.map((line, place) => (
      <SpokenLine key={place} role={place % 2 === 0 ? 'a' : 'b'}>
        <MarkedSentenceView multiline content={line} containerStyle={bubbles.grey} />
      </SpokenLine>
    ));
  }

  private renderPhrases() {
    if (this.state.isReplaced) return null;
    return (
      <ReadonlyCover readonly={this.isCovered}>
        <Touchable accessibilityLabel={t('replace')} style={styles.phrases} onPress={this._handleReplaceWord}>
          {!this.isCovered && <Icon name="arrow-up-circle" size={24} color={AppColors.textPrimary} />}
          <Covered value={true}>
            {this.phrases.map((phrase, i) => (
              <View key={i} style={styles.phrase}>
                <Word data={phrase} syllableStyle={styles.pinyin} />
              </View>
            ))}
          </Covered>
        </Touchable>
      </ReadonlyCover>
    );
  }

  private renderCards() {
    const canReplace = !this.state.isReplaced && !this.isCovered;
    return (
      <>
        <ScrollView horizontal style={styles.strip} contentContainerStyle={styles.cards}>
          {this.phrases.map((phrase, i) => (
            <ReadonlyCover key={i} readonly={this.isCovered} style={styles.card}>
              <Picture path={this.data.imageList?.[i]} resizeMode="contain" style={styles.picture} />
              <View style={styles.phrase}>
                <Word data={phrase} onPress={canReplace ? this._handleReplaceWord : undefined} />
              </View>
            </ReadonlyCover>
          ))}
        </ScrollView>
        {canReplace && (
          <Button
            kind="success"
            title={t('replace')}
            style={styles.replace}
            onPress={this._handleReplaceWord}
          />
        )}
      </>
    );
  }

  /** The cards can be looked through in a review, too. */
  override renderBelowBody() {
    return this.unitType === 'PSFA2' ? this.renderCards() : this.renderPhrases();
  }

  override _renderFooter() {
    return recordedAnswer({
      earlier: this.props.result?.files,
      isClosed: !this.state.isReplaced,
      isFinal: this.props.reportResultDone,
      onRecorded: (files) => this.report({ files }),
    });
  }
}

const styles = StyleSheet.create({
  phrases: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: AppSizes.padding,
    marginTop: 30,
    padding: AppSizes.paddingSml,
    borderRadius: 6,
    backgroundColor: colors.newPhrases,
  },
  phrase: { alignItems: 'center' },
  pinyin: { color: AppColors.textPrimary },
  /** As wide as the page. */
  strip: { flexGrow: 0, marginTop: AppSizes.padding, marginHorizontal: -AppSizes.edge },
  cards: { flexGrow: 1, gap: AppSizes.paddingSml, paddingHorizontal: AppSizes.edge },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: AppSizes.paddingSml,
    minWidth: 170,
    minHeight: 130,
    padding: AppSizes.paddingSml,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: colors.phraseCard,
  },
  picture: { width: 80, height: 80 },
  replace: { alignSelf: 'center', minWidth: '60%', marginTop: AppSizes.padding },
});
