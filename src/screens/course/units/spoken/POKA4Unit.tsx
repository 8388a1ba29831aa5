import { StyleSheet, View } from 'react-native';

import { GetPlainTextFromSentence } from '#/common/sentence/sentenceTexts';
import { AppSizes } from '#/common/theme';
import type { TextsByLanguage } from '#/common/utils/language';
import type { Letter } from '#/components/chinese/CharPinyinCell';
import { letterLooks } from '#/components/chinese/letterLooks';
import { PinyinText } from '#/components/chinese/PinyinText';
import { WordView } from '#/components/chinese/WordView';
import { Speaker } from '#/components/media/Speaker';
import { colors as speech } from '#/components/speech/colors';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { ScalableText } from '#/components/ui/ScalableText';
import { EveningSkyPicture } from '#/images/EveningSkyPicture';
import { locale } from '#/platform/locale';
import { splitPinyinToInitialAndFinal } from '#/services/speech/splitPinyin';
import { scoreWord } from '#/services/speech/spokenScore';
import type { RecognitionResult } from '#/services/speech/types';
import { textsOf } from '#/translations/textsOf';
import { type ReadAloudAnswer, ReadAloudUnitBase } from '../base/ReadAloudUnitBase';
import { colors, texts } from '../colors';
import { Picture } from '../shared/Picture';
import { Translation } from '../shared/sentences';
import { buildZeroResult, type JudgedLetter, parseSpeechTestResultForWordComponent } from './judgedWord';

const table = 'screens.course.units.poka4unit';
const t = textsOf(table);

type Data = {
  imagePath?: string;
  content: { chars: string[]; syllables: string[]; audioPath: string; translation?: TextsByLanguage };
};

/** From this score on it is good. */
const GOOD = 70;

/** A word is read aloud as often as one likes. Each time the initials and finals are judged that it is made of. */
export class POKA4Unit extends ReadAloudUnitBase<Data> {
  readonly table = table;

  override scoreOf(answer: ReadAloudAnswer) {
    return scoreWord(answer);
  }

  get waitingText() {
    return t('recognizing');
  }

  get reference() {
    const { chars } = this.data.content;
    return { words: chars, chars: GetPlainTextFromSentence(chars.join('')) };
  }

  get box() {
    const { audioPath, wavFilePath } = this.userResult.answer;
    return {
      enableSpeechReview: true,
      showLeftPlayButton: this.resultStatus === 2,
      showRecordButton: !this.isReadonly && this.resultStatus !== 1,
      ...(this.isReadonly ? { initUserWavPath: audioPath } : { countedWavPath: wavFilePath }),
    };
  }

  override _buildZeroResult() {
    const { chars, syllables } = this.data.content;
    return buildZeroResult(chars, syllables);
  }

  /** What the recording that counts was found to be. One that waits for a network has no score yet. */
  private get evaluation(): Partial<RecognitionResult> {
    const { result } = this.userResult.answer;
    return this.hasResult && result && !('error' in result) ? result : {};
  }

  private renderScore() {
    const { accuracyScore } = this.evaluation;
    if (accuracyScore == null) return null;
    const color = accuracyScore >= GOOD ? speech.score : speech.lowScore;
    return (
      <>
        <EveningSkyPicture />
        <ScalableText style={[texts.score, { color }]}>
          {Number(accuracyScore).toFixed(0) + t('scoreSuffix')}
        </ScalableText>
      </>
    );
  }

  private renderOverrideLetter = (letters: JudgedLetter[], drawn: Letter, place: number) => {
    // The same character may occur twice.
    const own = letters[place]?.char === drawn.char ? letters[place] : (drawn as JudgedLetter);
    const { char, pinyin, initialPassed, finalPassed } = own;
    const { initialStr, finalStr } = splitPinyinToInitialAndFinal(pinyin);
    const looks = letterLooks(texts.spokenWord, texts.spokenPinyin);
    return (
      <View ref={locale.inChinese} style={looks.cell}>
        <View aria-hidden style={styles.halves}>
          <PinyinText data={initialStr} style={[looks.pinyin, styles.half, markOf(initialPassed)]} />
          <PinyinText data={finalStr} style={[looks.pinyin, styles.half, markOf(finalPassed)]} />
        </View>
        <ScalableText style={looks.character}>{char}</ScalableText>
      </View>
    );
  };

  _renderBody() {
    const { imagePath, content } = this.data;
    const { accuracyScore, wordResultArray } = this.evaluation;
    const letters = parseSpeechTestResultForWordComponent(wordResultArray, content.syllables);
    return (
      <>
        <View style={styles.frame}>
          {this.hasResult ? (
            this.renderScore()
          ) : (
            <Picture path={imagePath} resizeMode="cover" style={styles.picture} />
          )}
        </View>
        <ReadonlyCover readonly={this.recording} style={styles.row}>
          <Speaker kind="model" color={colors.wordSound} path={content.audioPath} />
          <WordView
            data={content}
            style={texts.spokenWord}
            syllableStyle={[texts.spokenPinyin, accuracyScore != null && styles.right]}
            overriddenLetters={{
              letters,
              renderOverriddenLetter: (...drawn) => this.renderOverrideLetter(letters, ...drawn),
            }}
          />
        </ReadonlyCover>
        <Translation
          of={{ translation: content.translation }}
          style={[texts.spokenMeaning, styles.meaning]}
        />
      </>
    );
  }
}

const markOf = (passed: boolean) => (passed ? styles.right : styles.wrong);

const styles = StyleSheet.create({
  frame: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    maxWidth: 360,
    aspectRatio: 1.8,
    // On a low phone the word below it stays in view, and what it means.
    maxHeight: Math.min(0.24 * AppSizes.screen.height, Math.max(AppSizes.screen.height - 472, 80)),
    borderRadius: 5,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: AppSizes.paddingSml,
    minHeight: 100,
    marginTop: 30,
  },
  halves: { flexDirection: 'row', marginHorizontal: 2 },
  half: { marginHorizontal: 0 },
  right: { color: speech.good },
  wrong: { color: speech.bad, textDecorationLine: 'underline' },
  meaning: { textAlign: 'center' },
});
