import { SpeakerButton } from '#/components/media/Speaker';
import { sound } from '#/components/media/sound';

type Props = {
  /** The sound that plays now is one of this turn. */
  isHeard: boolean;
  onPress: () => void;
};

/** Lets a turn of a dialogue be heard, and ends it. Turns may share a recording: who draws them knows which one plays. */
export function TurnSpeaker({ isHeard, onPress }: Props) {
  const playing = sound.usePlaying();
  return (
    <SpeakerButton
      kind="line"
      playing={isHeard && playing ? { key: playing.path, time: playing.time } : null}
      onPress={onPress}
    />
  );
}
