import { useRef, useState } from 'react';

import { sound } from '#/components/media/sound';
import { leaveWithoutSpeech } from '#/components/speech/leaveWithoutSpeech';
import { SpeechTestBox } from '#/components/speech/SpeechTestBox';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NoWayOn } from './NoWayOn';
import { PlayRecordingButton } from './PlayRecordingButton';

type Props = {
  /** What was recorded when the exercise was done before. It has a button of its own. */
  earlier?: string[] | null;
  /** How it should sound. Several recordings follow each other. */
  model?: string | string[];
  /** Nothing can be recorded, or not yet. */
  isClosed?: boolean;
  /** What was recorded has been handed in. It can still be heard. */
  isFinal?: boolean;
  /** A recording is complete: its path, as a result names it. */
  onRecorded: (files: string[]) => void;
  /** The learner begins to speak; and what came of it is known. */
  onRecording?: (isRecording: boolean) => void;
};

/** The footer in which the learner speaks an answer. There is none where nothing can be recorded or heard. */
export const recordedAnswer = (props: Props) =>
  props.isClosed && !props.earlier?.length ? null : <RecordedAnswer {...props} />;

function RecordedAnswer({
  earlier,
  model,
  isClosed = false,
  isFinal = false,
  onRecorded,
  onRecording,
}: Props) {
  const box = useRef<SpeechTestBox>(null);
  const [isRecording, setRecording] = useState(false);
  const note = (isRecording: boolean) => {
    setRecording(isRecording);
    onRecording?.(isRecording);
  };
  return (
    <>
      {!isClosed && (
        <SpeechTestBox
          ref={box}
          audioPath={model}
          showRecordButton={!isFinal}
          onStartRecord={() => note(true)}
          onEndRecord={() =>
            box.current?.getLastWavFilePath((path) => {
              onRecorded([path]);
              note(false);
            })
          }
          onError={({ message }) => {
            ToastHelper.warning({ text: message, duration: 5000 });
            note(false);
          }}
          onDropRecord={() => note(false)}
          {...leaveWithoutSpeech}
        />
      )}
      {/* Who speaks anew would go on with what he said before. */}
      {isRecording && <NoWayOn />}
      {earlier && earlier.length > 0 && <PlayRecordingButton onPlayAudio={() => sound.play(earlier)} />}
    </>
  );
}
