import {
  createContext,
  type ReactNode,
  type RefObject,
  use,
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { LiftContext } from '#/components/typing/keyboardRoom';
import { useIsWriting } from '#/components/typing/useIsWriting';
import { MoreBelow } from '#/components/ui/MoreBelow';
import { ScrollView, type ScrollViewProps } from '#/components/ui/ScrollView';
import type { ToastPlace } from '#/components/ui/ToastHost';
import { phoneColumn } from '#/platform/phoneColumn';
import { initialInsets } from '#/platform/safeArea';
import { isDrafted } from '../runner/drafts';
import { ContinueFooter, FOOTER } from './ContinueFooter';

const ROOM = FOOTER + initialInsets.bottom;

/** How an exercise ends: anyhow, with free room for the way on, or with something that stays at its foot. */
type End = 'open' | 'room' | 'foot';

type Frame = {
  setEnd: (end: End) => void;
  /** The way on will need room. */
  keepsRoom: boolean;
  /** The exercise ends above what the system shows at the lower edge. */
  isClear: boolean;
  /** The way on lies over what is at its lower end. */
  isCovered: boolean;
};
const AroundExercise = createContext<Frame>({
  setEnd: () => {},
  keepsRoom: false,
  isClear: false,
  isCovered: false,
});

function useEnd(end: End) {
  const { setEnd } = useContext(AroundExercise);
  useLayoutEffect(() => {
    setEnd(end);
    return () => setEnd('open');
  }, [setEnd, end]);
}

/**
 * Whether the way on may be there. Who goes from one field to the next would press it, rising over the one that he touches:
 * it rises when nobody writes any more, and stays then.
 */
function useRisen(isDue: boolean, isHandedIn: boolean) {
  const isWriting = useIsWriting();
  const hasRisen = useRef(false);
  hasRisen.current = isDue && (hasRisen.current || isHandedIn || !isWriting);
  return hasRisen.current;
}

type Props = {
  unitType?: string;
  /** There is going to be a way on. */
  keepsRoom?: boolean;
  /** What the way on is called. */
  title?: string;
  /** The way on; it appears once the exercise is answered. */
  onContinue?: () => void;
  /** No other field is to be written in before it: the answer has been handed in. */
  isHandedIn?: boolean;
  /** Told where a message hides nothing that is pressed. */
  placeMessages?: (place: ToastPlace) => void;
  children: ReactNode;
};

/**
 * An exercise and the way on from it. Room is kept free for that from the start, so that nothing moves when it rises;
 * only what stands at the exercise's foot is pushed up.
 */
export function ExerciseFrame({
  unitType,
  keepsRoom = true,
  title,
  onContinue: goOn,
  isHandedIn = false,
  placeMessages,
  children,
}: Props) {
  const onContinue = useRisen(Boolean(goOn), isHandedIn) ? goOn : undefined;
  const around = useContext(AroundExercise);
  const [end, setEnd] = useState<End>('open');
  // With each turn of a dialogue its foot goes and comes again: then nothing is to move.
  const isPushed = end === 'foot' && !isDrafted(unitType);
  // A composite stands in the runner's frame, and has one of its own.
  useEnd(isPushed ? 'foot' : 'room');
  // What has no buttons at its foot has them at the top.
  const isFootFree = keepsRoom && end !== 'foot';
  useLayoutEffect(() => {
    placeMessages?.(isFootFree ? 'aboveFooter' : 'top');
    return () => placeMessages?.('top');
  }, [placeMessages, isFootFree]);
  const isClear = Boolean(onContinue) || !keepsRoom || !isPushed || around.isClear;
  const isCovered = (Boolean(onContinue) && !isPushed) || around.isCovered;
  const frame = useMemo(() => ({ setEnd, keepsRoom, isClear, isCovered }), [keepsRoom, isClear, isCovered]);
  return (
    <View style={styles.frame}>
      <View style={[styles.frame, keepsRoom && !isPushed && end !== 'room' && styles.above]}>
        <AroundExercise value={frame}>{children}</AroundExercise>
      </View>
      {onContinue && <ContinueFooter title={title} isOver={!isPushed} onContinue={onContinue} />}
    </View>
  );
}

/** The free room at the end of what scrolls. So the exercise reaches the lower edge until the way on rises. */
export function RoomForFooter() {
  useEnd('room');
  return useContext(AroundExercise).keepsRoom && <View style={styles.room} />;
}

/** How much of an exercise's lower end the way on lies over, for what scrolls there without free room of its own. */
export const useCoveredEnd = () => (useContext(AroundExercise).isCovered ? ROOM : 0);

/**
 * Scrolls up what has just been chosen when the way on rises over it: it tells whether that was right. Gives what is to be
 * called when it is pressed: another one that looks the same is marked with it, and moves nothing.
 */
export function useClearOfWayOn(view: RefObject<View | null>, isChosen: boolean) {
  const lift = useContext(LiftContext);
  // Only what is chosen asks: all else needn't be drawn again when the way on rises.
  const isDue = isChosen && use(AroundExercise).isCovered;
  const isPressed = useRef(false);
  useEffect(() => {
    if (!isDue || !isPressed.current) return;
    isPressed.current = false;
    view.current?.measureInWindow((_x, y, _width, height) => {
      const end = phoneColumn.size().height;
      const covered = y + height + AppSizes.paddingSml - (end - ROOM);
      // On a slow line the way on comes late. Who has scrolled elsewhere by then stays there.
      if (covered > 0 && y < end) lift.scrollBy?.(covered);
    });
  }, [isDue, view, lift]);
  return () => {
    isPressed.current = true;
  };
}

/** An exercise that scrolls as a whole. */
export const ScrollingExercise = ({ children, ...props }: ScrollViewProps) => (
  <ScrollView {...props}>
    {children}
    <RoomForFooter />
  </ScrollView>
);

/** What stays in view below an exercise that scrolls. The end of what is cut off there fades. */
export function Foot({ children }: { children: ReactNode }) {
  useEnd('foot');
  const { isClear } = useContext(AroundExercise);
  return (
    <View style={!isClear && styles.clear}>
      <MoreBelow above height={AppSizes.edge} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  above: { marginBottom: ROOM },
  room: { height: ROOM },
  clear: { marginBottom: initialInsets.bottom },
});
