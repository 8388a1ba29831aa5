import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, type View } from 'react-native';

import { wantsLessMotion } from '#/common/motion';
import type { NickNames } from '#/components/speech/Avartar';
import { ScrollView } from '#/components/ui/ScrollView';
import { isHearing, isLoading, mayPressSpeaker, type Run, readingTime } from '#/services/recording/run';
import { RecordingSentenceRow } from './RecordingSentenceRow';

/** Above the current line, where not all fit. */
const DISTANCE_TO_TOP = 60;

type Props = {
  run: Run;
  nickNames?: NickNames;
  practiceType?: number;
  showPinYin: boolean;
  showTranslate: boolean;
  onSpeakerPress: () => void;
};

/** The current line between the one before and the next: more would only distract. */
export function RecordingLines({ run, showPinYin, showTranslate, onSpeakerPress, ...props }: Props) {
  const { lines, at, step, settings } = run;
  const isDone = step.is === 'done' || run.isSubmitted;
  const scroll = useRef<ScrollView>(null);
  const current = useRef<View>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another line is scrolled to
  useLayoutEffect(() => {
    const y = (current.current?.offsetTop ?? 0) - DISTANCE_TO_TOP;
    scroll.current?.scrollTo({ y: Math.max(0, y), animated: !wantsLessMotion() });
  }, [at]);

  const first = Math.max(0, at - 1);
  return (
    <ScrollView ref={scroll} contentContainerStyle={styles.lines}>
      {lines.slice(first, at + 2).map((line, i) => {
        const place = first + i;
        const isCurrent = place === at && !isDone;
        return (
          <RecordingSentenceRow
            {...props}
            key={place}
            ref={place === at ? current : undefined}
            line={line}
            isCurrent={isCurrent}
            isRecorded={place < at || isDone}
            showPinYin={isCurrent && showPinYin}
            showTranslate={isCurrent && showTranslate}
            duration={isCurrent ? readingTime(run) : 0}
            isLoading={isCurrent && isLoading(run)}
            speaker={
              isCurrent && line.isOwn && !settings.continuous
                ? { isOn: isHearing(run), disabled: !mayPressSpeaker(run), onPress: onSpeakerPress }
                : undefined
            }
          />
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  lines: { flexGrow: 1, justifyContent: 'center', padding: 10, paddingVertical: 20, gap: 24 },
});
