import { StyleSheet, View } from 'react-native';

import { dialogUnitStyles } from '#/common/styles/dialogUnitStyles';
import { AppColors, AppSizes } from '#/common/theme';
import { KaraokeParagraph } from '#/components/chinese/KaraokeParagraph';
import { AsrDiffText } from '#/components/speech/AsrDiffText';
import { RecordingPanel } from '#/components/speech/RecordingPanel';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { ScalableText } from '#/components/ui/ScalableText';
import { SecondTap } from '#/components/ui/SecondTap';
import { getWrongChars } from '#/services/speech/spokenScore';
import { textsOf } from '#/translations/textsOf';
import { WaitingPanel } from '../shared/WaitingPanel';
import { AgainButton, JudgeButton, pill } from './AgainButton';
import { reasonOf } from './attempt';
import { colors, texts } from './colors';
import { Deduction } from './Deduction';
import { PlayButton } from './PlayButton';
import type { LineProps, Track } from './ResultRecorderBase';
import { recognised, type Said } from './said';

const t = textsOf('screens.homework.resultviews.poka1resultview');
const waitingText = textsOf('screens.homework.practiceresult');

type Props = LineProps & {
  said: Said;
  /** Of the whole exercise: mistakes cost their share of these. */
  totalChars: number;
  model?: Track;
  own?: Track;
};

/** A line, what was heard of it, and the way to speak it again. */
export function SaidRow(props: Props) {
  const { said, model, own, current, work, isBusy, readonly, onPlay, onStop, onJudge } = props;
  const { sentence, currAnswer } = said;
  const isSpeaking = work === 'recording' || work === 'recorded';
  const line = (
    <KaraokeParagraph
      data={{ sentences: [sentence] }}
      textStyle={{ ...dialogUnitStyles.dialogsFontSize, fontWeight: isSpeaking ? '700' : '400' }}
      pinyinStyle={dialogUnitStyles.pinyinFontSize}
      disableExplanation
      style={styles.fill}
    />
  );
  if (isSpeaking)
    return (
      <View style={styles.speaking}>
        <View style={styles.spoken}>{line}</View>
        {work === 'recording' ? (
          <RecordingPanel title={t('clickToEndRecord')} onPress={onStop} />
        ) : (
          <WaitingPanel text={waitingText('analysis')} />
        )}
        <SecondTap />
      </View>
    );
  const heard = recognised(currAnswer, getWrongChars(currAnswer).totalChars);
  const reason = currAnswer.result && 'error' in currAnswer.result && reasonOf(currAnswer.result.error);
  const play = (track?: Track) =>
    track && <PlayButton tracks={[track]} current={current} disabled={isBusy} onPlay={onPlay} />;
  return (
    <View style={styles.line}>
      <View style={styles.part}>
        {line}
        {play(model)}
      </View>
      <View style={[styles.part, styles.heard]}>
        <View style={styles.fill}>
          {heard ? (
            <AsrDiffText nodes={heard} showRealAnswer style={texts.heard} />
          ) : (
            <ScalableText look="body" style={styles.fault}>
              {[t('aiNoRecog'), reason].filter(Boolean).join('\n')}
            </ScalableText>
          )}
        </View>
        {!heard && !readonly && own && <JudgeButton disabled={isBusy} onPress={onJudge} />}
        {play(own)}
      </View>
      {!readonly && <Action {...props} />}
    </View>
  );
}

function Action({ said, totalChars, work, isBusy, onSpeak }: Props) {
  const { currAnswer, lastAnswer } = said;
  if (work === 'judgedAgain') return <LoadingIndicator useNativeLoading="pop" />;
  if (currAnswer.result && 'passed' in currAnswer.result && currAnswer.result.passed)
    return (
      <View style={[pill, styles.night]}>
        <ScalableText look="strong" style={styles.perfect}>
          Perfect!
        </ScalableText>
      </View>
    );
  return (
    <View style={styles.action}>
      <AgainButton disabled={isBusy} onPress={onSpeak} />
      <View style={pill}>
        <Deduction currAnswer={currAnswer} lastAnswer={lastAnswer} totalChars={totalChars} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  speaking: { gap: AppSizes.paddingSml, marginTop: AppSizes.edge, paddingTop: AppSizes.paddingSml },
  // Where it stands otherwise.
  spoken: { flexDirection: 'row', paddingHorizontal: AppSizes.edge + AppSizes.paddingSml },
  line: {
    gap: AppSizes.paddingSml,
    margin: AppSizes.edge,
    marginBottom: 0,
    padding: AppSizes.paddingSml,
    borderRadius: 6,
    backgroundColor: colors.line,
  },
  part: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml },
  // Its colours are made for a white ground.
  heard: {
    margin: -AppSizes.paddingXs,
    padding: AppSizes.paddingXs,
    borderRadius: 4,
    backgroundColor: AppColors.cardBackground,
  },
  fault: { color: colors.fault },
  action: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: AppSizes.paddingSml },
  night: { backgroundColor: AppColors.night },
  perfect: { color: colors.perfect },
});
