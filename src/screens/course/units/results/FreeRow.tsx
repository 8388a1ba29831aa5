import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Avartar } from '#/components/speech/Avartar';
import { RecordingPanel } from '#/components/speech/RecordingPanel';
import { ScalableText } from '#/components/ui/ScalableText';
import { SecondTap } from '#/components/ui/SecondTap';
import { ALL_ROLES } from '#/services/recording/lines';
import { textsOf } from '#/translations/textsOf';
import { FROM_KEYWORDS, listKeywords } from '../recording/SpeakingPrompt';
import { WaitingPanel } from '../shared/WaitingPanel';
import { AgainButton, JudgeButton } from './AgainButton';
import { reasonOf } from './attempt';
import { colors, texts } from './colors';
import { type FreeTurn, modelOf, saidIn, translationIn } from './freeTurns';
import { KeywordHighlightText } from './KeywordHighlightText';
import { PlayButton } from './PlayButton';
import type { LineProps, Track } from './ResultRecorderBase';
import type { SpokenUnitData } from './types';

const t = textsOf('screens.homework.resultviews.pska1resultview');
const waitingText = textsOf('screens.homework.practiceresult');

type Props = LineProps & {
  turn: FreeTurn;
  content: SpokenUnitData;
  /** What is heard of the turn. */
  tracks: Track[];
};

/** What is shown of a turn: what the student said, else how it could sound. */
function readTurn({ isOwn, currAnswer, sentences }: FreeTurn, { practiceRole }: SpokenUnitData) {
  if (!isOwn || (!currAnswer && practiceRole === ALL_ROLES)) return modelOf(sentences);
  const text = saidIn(currAnswer);
  const reason = reasonOf(currAnswer?.result?.error);
  return {
    text: text ?? '',
    translation: translationIn(currAnswer),
    problem: [!text && t('aiNoRecog'), reason].filter(Boolean).join('\n'),
  };
}

/** A turn of a role play beside who speaks it: the student's own as it was understood. */
export function FreeRow(props: Props) {
  const { turn, content, tracks, current, work, isBusy, onPlay, onStop } = props;
  const { role, sentences, isOwn } = turn;
  const isPrompted = content.practiceType === FROM_KEYWORDS;
  const keywords = isPrompted ? listKeywords(sentences).map(({ chars }) => chars.join('')) : [];
  const { text } = readTurn(turn, content);
  const missing = isOwn && !work ? keywords.filter((keyword) => !text.includes(keyword)) : [];
  return (
    <View style={styles.turn}>
      <View style={[styles.row, isOwn && styles.own]}>
        <Avartar role={role} nickNames={content.nickNames} disabled={!isOwn} />
        {(!work || isPrompted) && (
          <View style={[styles.bubble, isOwn && styles.ownBubble]}>
            {work ? <Prompt keywords={keywords} /> : <Content {...props} keywords={keywords} />}
          </View>
        )}
        {tracks.length > 0 && (
          <PlayButton tracks={tracks} current={current} disabled={isBusy} onPlay={onPlay} />
        )}
      </View>
      {missing.length > 0 && (
        <View style={styles.missing}>
          <ScalableText look="note">
            {t('misskeywords')}
            <ScalableText style={styles.fault}>{missing.join('、')}</ScalableText>
          </ScalableText>
        </View>
      )}
      {work === 'recording' && <RecordingPanel title={t('ClickToStop')} onPress={onStop} />}
      {(work === 'recorded' || work === 'judgedAgain') && <WaitingPanel text={waitingText('analysis')} />}
      {work && <SecondTap />}
    </View>
  );
}

type Keywords = { keywords: string[] };

const Prompt = ({ keywords }: Keywords) => (
  <ScalableText look="body">
    {t('keywords')}
    {(keywords.length > 0 ? keywords : [t('noKey')]).map((word) => `(${word})`).join('')}
  </ScalableText>
);

function Content({ turn, content, keywords, isBusy, readonly, onSpeak, onJudge }: Props & Keywords) {
  const { isOwn, currAnswer } = turn;
  const { text, translation, problem } = { problem: '', ...readTurn(turn, content) };
  return (
    <>
      {text !== '' && <KeywordHighlightText text={text} keywords={keywords} style={texts.heard} />}
      {translation !== '' && (
        <ScalableText look="note" style={isOwn && styles.onGreen}>
          {translation}
        </ScalableText>
      )}
      {problem !== '' && (
        <View style={styles.problem}>
          <ScalableText look="note" style={[styles.fault, styles.reason]}>
            {problem}
          </ScalableText>
          {!readonly && text === '' && currAnswer?.wavFilePath && (
            <JudgeButton disabled={isBusy} onPress={onJudge} />
          )}
        </View>
      )}
      {isOwn && !readonly && <AgainButton disabled={isBusy} onPress={onSpeak} />}
    </>
  );
}

const styles = StyleSheet.create({
  turn: { gap: AppSizes.paddingXs, marginTop: AppSizes.edge },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: AppSizes.edge },
  own: { flexDirection: 'row-reverse' },
  bubble: {
    flexShrink: 1,
    gap: AppSizes.paddingXs,
    padding: AppSizes.paddingSml,
    borderWidth: 1,
    borderColor: AppColors.border,
    borderRadius: 6,
  },
  ownBubble: { borderColor: colors.line, backgroundColor: colors.line },
  problem: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: AppSizes.paddingXs,
    borderRadius: 4,
    backgroundColor: AppColors.cardBackground,
  },
  onGreen: { color: AppColors.textPrimary },
  reason: { flexShrink: 1, paddingVertical: AppSizes.paddingXs },
  fault: { color: colors.fault },
  // Below the bubble, clear of the badge.
  missing: { alignSelf: 'flex-end', marginHorizontal: AppSizes.edge + 48 },
});
