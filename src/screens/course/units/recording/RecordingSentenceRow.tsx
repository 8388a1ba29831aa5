import { type Ref, useImperativeHandle } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { dialogUnitStyles } from '#/common/styles/dialogUnitStyles';
import { KaraokeParagraph } from '#/components/chinese/KaraokeParagraph';
import { SpeakerButton } from '#/components/media/Speaker';
import { Avartar, type NickNames } from '#/components/speech/Avartar';
import type { Line } from '#/services/recording/lines';
import { useGlide } from '../shared/movements';
import { colors, texts } from './colors';
import { LateSpinner } from './LateSpinner';
import { PromptedLine } from './PromptedLine';

type Props = {
  ref?: Ref<View>;
  line: Line;
  isCurrent: boolean;
  isRecorded: boolean;
  nickNames?: NickNames;
  /** The student makes up his lines. */
  practiceType?: number;
  showPinYin: boolean;
  showTranslate: boolean;
  /** Over how many milliseconds its text is coloured; 0 while it isn't. */
  duration: number;
  /** Its reading is still on the way. */
  isLoading: boolean;
  /** Lets the student hear how his line should sound. */
  speaker?: { isOn: boolean; disabled: boolean; onPress: () => void };
};

/** A line beside who says it: the student's own from the right, all others from the left. */
export function RecordingSentenceRow({
  ref,
  line: { role, isOwn, sentences },
  isCurrent,
  isRecorded,
  nickNames,
  practiceType,
  showPinYin,
  showTranslate,
  duration,
  isLoading,
  speaker,
}: Props) {
  const { place, gliding } = useGlide();
  useImperativeHandle(ref, () => place.current as View, [place]);
  const paragraph = {
    data: { sentences },
    duration,
    progressColor: colors.readAlong,
    textStyle: isCurrent ? texts.currentLine : texts.otherLine,
    pinyinStyle: dialogUnitStyles.pinyinFontSize,
    pinyinVisible: showPinYin,
    disableExplanation: true,
  };
  return (
    <View ref={place}>
      <Animated.View style={[styles.row, isOwn && styles.own, gliding]}>
        {role !== undefined && (
          <Avartar
            role={role}
            nickNames={nickNames}
            disabled={!isCurrent}
            turn={isCurrent ? (isOwn ? 'speak' : 'hear') : undefined}
          />
        )}
        <View style={[styles.bubble, isCurrent && (isOwn ? styles.toSpeak : styles.toHear)]}>
          {isOwn && practiceType !== undefined ? (
            <PromptedLine
              paragraph={paragraph}
              practiceType={practiceType}
              isCurrent={isCurrent}
              isRecorded={isRecorded}
            />
          ) : (
            <KaraokeParagraph
              {...paragraph}
              translationVisible={showTranslate}
              translationStyle={dialogUnitStyles.dialogsTranslation}
            />
          )}
        </View>
        {speaker && practiceType === undefined && (
          <SpeakerButton
            kind="line"
            playing={speaker.isOn ? { key: duration, time: duration / 1000 } : null}
            disabled={speaker.disabled}
            onPress={speaker.onPress}
          />
        )}
        {isLoading && <LateSpinner />}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  own: { flexDirection: 'row-reverse' },
  bubble: { flexShrink: 1, padding: 8, borderRadius: 5, backgroundColor: colors.otherLine },
  toHear: { backgroundColor: colors.lineToHear },
  toSpeak: { backgroundColor: colors.lineToSpeak },
});
