import { SpeakerButton } from '#/components/media/Speaker';
import { sound } from '#/components/media/sound';
import type { Track } from './ResultRecorderBase';

type Props = {
  track: Track;
  /** What was begun last. */
  current?: Track;
  disabled?: boolean;
  onPlay: (tracks: Track[]) => void;
};

/** Lets a line be heard, as it should sound or as it was said, and ends it. */
export function PlayButton({ track, current, disabled, onPlay }: Props) {
  const playing = sound.usePlaying();
  const isHeard = playing?.path === track.path && current?.id === track.id;
  return (
    <SpeakerButton
      kind="line"
      isOwn={track.isOwn}
      playing={isHeard ? { key: track.id, time: playing.time } : null}
      disabled={disabled}
      onPress={() => (isHeard ? sound.stop() : onPlay([track]))}
    />
  );
}
