/*
 * Draws the dialogue of a battle and follows it as it is spoken. `RoomService` holds the current
 * step; `useStep` copies it into React state, and from there it decides the colour of each
 * sentence and where the view scrolls to. Layout events fill a table of positions that the
 * scrolling relies on. For a player, a `PKSpeaker` lives as long as the dialogue is shown; those
 * who watch get none.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { wantsLessMotion } from '#/common/motion';
import { GetPlainTextFromSentence } from '#/common/sentence/sentenceTexts';
import { AppColors, AppSizes } from '#/common/theme';
import { localizeString } from '#/common/utils/language';
import { Avatar } from '#/components/ui/Avatar';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { keyboard } from '#/platform/keyboard';
import { locale } from '#/platform/locale';
import { ownRole, PKSpeaker } from '#/services/rooms/PKSpeaker';
import type { RoomMedia } from '#/services/rooms/RoomMedia';
import { RoomService } from '#/services/rooms/RoomService';
import type { PKDialog, PKState, PKStep } from '#/services/rooms/types';
import { colors } from '../colors';
import { t } from '../common/texts';
import { HighlightText } from './HighlightText';

const { PK_STATE_READY, PK_STATE_CDOWN, PK_STATE_START } = RoomService;

/** What stays free above the sentence that is spoken. */
const ABOVE = 60;

function useStep() {
  const [step, setStep] = useState(RoomService.pkstep);
  useEffect(() => {
    // React skips a state that is the same object, so a new step shows only if `pkstep` was
    // replaced and not changed in place.
    const read = () => setStep(RoomService.pkstep);
    // One may have come since this was drawn.
    read();
    // Both events lead to the same reading, so the step is also taken up when only the state of
    // the battle is announced.
    const stops = [RoomService.events.on('onPKStep', read), RoomService.events.on('onPKState', read)];
    return () => {
      for (const stop of stops) stop();
    };
  }, []);
  return step;
}

/** Keeps the sentence in sight that is spoken. */
function useAutoScroll({ dialogIndex = 0, sentenceIndex = 0 }: PKStep) {
  const view = useRef<ScrollView>(null);
  // Keys are `2` for a turn and `2.1` for a sentence in it. It is a ref because measuring must not
  // cause another drawing.
  const tops = useRef(new Map<string, number>());
  // Made anew only when the turn or the sentence changes, which is what sets off the effect below.
  const scroll = useCallback(() => {
    // The first key is the top of the whole dialogue, the others are the current turn and
    // sentence.
    const [first = 0, turn, sentence] = ['0', `${dialogIndex}`, `${dialogIndex}.${sentenceIndex}`].map(
      (key) => tops.current.get(key),
    );
    // Nothing has been measured yet. The view calls `scroll` again when its content changes size,
    // so the first position isn't lost.
    if (turn === undefined || sentence === undefined) return;
    // A sentence is measured inside its bubble, so the top of its turn has to be added. With the
    // first turn at 120, the current one at 400 and the sentence at 50, the view goes to 390. In
    // the first turn, 120 + 9 - 60 = 69 lies above 120, so it goes to 0.
    const y = turn + sentence - ABOVE;
    // What stands above the dialogue is seen whole or not at all.
    view.current?.scrollTo({ y: y < first ? 0 : y, animated: !wantsLessMotion() });
  }, [dialogIndex, sentenceIndex]);
  useEffect(scroll, [scroll]);
  /** For the layout of a turn, or of a sentence in it. */
  const place =
    (key: string) =>
    ({ nativeEvent: { layout } }: { nativeEvent: { layout: { y: number } } }) => {
      tops.current.set(key, layout.y);
    };
  return { view, scroll, place };
}

function Countdown({ pkstate: { state, cdown } }: { pkstate: PKState }) {
  // The seconds are made a string, so a count of 0 is still shown instead of being taken for no
  // text.
  const texts: Record<number, string> = {
    [PK_STATE_READY]: 'Ready',
    [PK_STATE_CDOWN]: `${cdown}`,
    [PK_STATE_START]: 'Start!',
  };
  const text = texts[state];
  // In every other state there is no countdown, and it takes up no room.
  if (!text) return null;
  return (
    <Text look="large" accessibilityLiveRegion="polite" style={styles.countdown}>
      {text}
      {state === PK_STATE_CDOWN && <Text look="note" style={styles.quiet}>{` s`}</Text>}
    </Text>
  );
}

type SentenceProps = { text: string; role: number; place: number; step: PKStep };

/** `place` tells whether it lies before (below 0), at or behind the sentence whose turn it is. */
function Sentence({ text, role, place, step }: SentenceProps) {
  // Role 0 has the first set of colours; every other role shares the second.
  const look = colors.battle.roles[role === 0 ? 0 : 1];
  if (!look) return null;
  const { duration = 0, elapsed, prepare } = step;
  // The duration must be above 0, because `HighlightText` divides by it. The key is the number of
  // the step, so a new step starts a fresh clock from its own `elapsed` instead of going on with
  // the old one.
  if (place === 0 && duration > 0 && !prepare)
    return (
      <HighlightText
        key={step.step}
        {...{ content: text, duration, elapsed }}
        highlightColor={look.spoken}
        style={[styles.current, { color: look.base }]}
      />
    );
  // The sentence whose turn it is also comes here while it is being prepared or has no duration;
  // its place is 0, so it looks pending.
  return (
    <Text look="body" style={{ color: place < 0 ? look.done : look.pending }}>
      {text}
    </Text>
  );
}

type Props = { pkstate: PKState; media: RoomMedia };

/** The dialogue of a battle, for players and for those who watch. It covers the chat. */
export function PKDialogue({ pkstate, media }: Props) {
  const step = useStep();
  const { view, scroll, place } = useAutoScroll(step);
  const isPlayer = ownRole() !== undefined;
  // The chat may have left the keyboard open, so it goes first. The speaker is released when the
  // dialogue disappears, and before a new one is made for another `media`.
  useEffect(() => {
    keyboard.dismiss();
    if (!isPlayer) return;
    const speaker = new PKSpeaker(media);
    return () => speaker.release();
  }, [isPlayer, media]);

  // The subject may not be there yet; then there are neither title data nor turns to draw.
  const { title: given, singleUnits } = pkstate.subject?.data ?? {};
  const title = typeof given === 'string' ? given : localizeString(given);
  const { dialogIndex = 0, sentenceIndex = 0 } = step;
  // `place` compares turns first and sentences only within the same turn. With the step at turn 2,
  // sentence 1, all of turn 1 gets -1 and all of turn 3 gets 1; in turn 2, sentence 0 gets -1,
  // sentence 1 gets 0 and sentence 2 gets 1.
  const drawTurn = ({ role, sentences }: PKDialog, turn: number) => (
    <View key={turn} style={[styles.turn, role !== 0 && styles.reversed]} onLayout={place(`${turn}`)}>
      <Avatar icon={(role === 0 ? pkstate.user1 : pkstate.user2).icon} radius={5} />
      <View style={[styles.bubble, { backgroundColor: colors.battle.roles[role === 0 ? 0 : 1]?.bubble }]}>
        {sentences.map(({ chars }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a sentence is known by its place
          <View key={index} ref={locale.inChinese} onLayout={place(`${turn}.${index}`)}>
            <Sentence
              text={GetPlainTextFromSentence(chars.join(''))}
              role={role}
              place={turn - dialogIndex || index - sentenceIndex}
              step={step}
            />
          </View>
        ))}
      </View>
    </View>
  );
  return (
    <ScrollView
      ref={view}
      style={styles.ground}
      contentContainerStyle={styles.content}
      onContentSizeChange={scroll}
    >
      <Text look="note" style={[styles.quiet, styles.heading]}>
        {t('2 person dialogue')}
      </Text>
      {title !== '' && (
        <View style={styles.title}>
          <Text look="title" style={styles.titleText}>
            {title}
          </Text>
        </View>
      )}
      <Countdown pkstate={pkstate} />
      {singleUnits?.[0]?.dialogs.map(drawTurn)}
    </ScrollView>
  );
}

/**
 * `flex-start` in a turn matters for scrolling: the bubble begins at the top of its turn, so the
 * two measured heights can simply be added.
 */
const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, backgroundColor: colors.header },
  content: { padding: AppSizes.edge, paddingTop: 0, paddingBottom: AppSizes.padding, gap: AppSizes.edge },
  quiet: { color: colors.battle.quiet },
  heading: { paddingTop: 14, textAlign: 'center' },
  title: {
    padding: AppSizes.paddingSml,
    borderRadius: AppSizes.corner,
    backgroundColor: colors.battle.title,
  },
  titleText: { color: AppColors.textWhite, textAlign: 'center' },
  countdown: { color: AppColors.textWhite, textAlign: 'center' },
  turn: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, paddingRight: 30 },
  reversed: { flexDirection: 'row-reverse', paddingRight: 0, paddingLeft: 30 },
  bubble: { flexShrink: 1, paddingHorizontal: AppSizes.edge, paddingVertical: 9, borderRadius: 10, gap: 5 },
  current: { fontWeight: '700' },
});
