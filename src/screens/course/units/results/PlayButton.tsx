import { SpeakerButton } from '#/components/media/Speaker';
import { sound } from '#/components/media/sound';
import type { Track } from './ResultRecorderBase';

type Props = {
  /** One after the other. */
  tracks: Track[];
  /** What was begun last. */
  current?: Track;
  disabled?: boolean;
  onPlay: (tracks: Track[]) => void;
};

/** Lets a line be heard, as it should sound or as it was said, and ends it. */
export function PlayButton({ tracks, current, disabled, onPlay }: Props) {
  const playing = sound.usePlaying();
  const isHeard = playing?.path === current?.path && tracks.some(({ id }) => id === current?.id);
  return (
    <SpeakerButton
      kind="line"
      isOwn={tracks[0]?.isOwn}
      playing={isHeard && playing ? { key: current?.id ?? '', time: playing.time } : null}
      disabled={disabled}
      onPress={() => (isHeard ? sound.stop() : onPlay(tracks))}
    />
  );
}
