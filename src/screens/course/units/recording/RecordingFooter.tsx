import { StyleSheet, View } from 'react-native';

import { PANEL_HEIGHT, RecordingPanel } from '#/components/speech/RecordingPanel';
import { SecondTap } from '#/components/ui/SecondTap';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon, type IconName } from '#/platform/icons';
import { isRecording, mayRecord, mayStop, type Press, type Run } from '#/services/recording/run';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';

const t = textsOf('screens.course.units.base.recordingview');

/** Below the foot, in every state. */
const ROOM_BELOW = 30;

/** "Rerecord" comes where "Record" was, and drops all that was said: who goes on tapping has to see it first. */
const TIME_TO_SEE = 1000;

type Props = { run: Run; onPress: (type: Press['type']) => void };

/** What the student can do now: begin to speak, end it, and at last hand in what he has said. */
export function RecordingFooter({ run, onPress }: Props) {
  const isDone = run.step.is === 'done';
  return (
    <View style={styles.foot}>
      {isRecording(run) ? (
        <RecordingPanel
          title={t(run.settings.continuous ? 'recording' : 'stop recording')}
          onPress={mayStop(run) ? () => onPress('stop') : undefined}
        />
      ) : (
        <View style={styles.buttons}>
          <View>
            <RecordingFooterButton
              text={t(isDone ? 'rerecord' : 'clickRecord')}
              icon="mic"
              color={colors.record}
              disabled={!mayRecord(run)}
              onPress={() => onPress('record')}
            />
            {isDone && <SecondTap time={TIME_TO_SEE} />}
          </View>
          {isDone && (
            <RecordingFooterButton
              text={t('submit')}
              icon="checkmark"
              color={colors.submit}
              outline
              disabled={run.isSubmitted}
              onPress={() => onPress('submit')}
            />
          )}
          <SecondTap key={String(isDone)} />
        </View>
      )}
    </View>
  );
}

type ButtonProps = {
  text: string;
  icon: IconName;
  color: string;
  /** A white disc with a coloured sign, instead of the reverse. */
  outline?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

function RecordingFooterButton({ text, icon, color, outline, disabled, onPress }: ButtonProps) {
  const shown = disabled ? colors.resting : color;
  return (
    <Touchable disabled={disabled} style={styles.slot} onPress={onPress}>
      <View style={[styles.disc, { borderColor: shown }, !outline && { backgroundColor: shown }]}>
        <Icon
          name={icon}
          size={32}
          color={outline ? shown : colors.onRecord}
          style={!outline && styles.sign}
        />
      </View>
      <Text look="caption">{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  foot: { height: PANEL_HEIGHT + ROOM_BELOW },
  buttons: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', height: PANEL_HEIGHT },
  slot: { width: 80, alignItems: 'center', gap: 4 },
  disc: {
    width: 46,
    height: 46,
    borderRadius: 23,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  sign: {
    textShadowColor: colors.glow,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 3,
  },
});
