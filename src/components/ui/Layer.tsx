import {
  type ComponentProps,
  createContext,
  Fragment,
  type ReactNode,
  useContext,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';

import { hostState } from '#/common/hostState';
import { MOTION, moveTo, wantsLessMotion } from '#/common/motion';
import { AppSizes } from '#/common/theme';
import { focus } from '#/platform/focus';
import { keyboard } from '#/platform/keyboard';
import { system } from '#/platform/system';
import { noteTouch, SecondTap } from './SecondTap';
import { useBackKey } from './useBackKey';

export type LayerProps = {
  visible: boolean;
  /** What a screen reader says when it opens; all that is written in it unless set. */
  label?: string;
  /** The back key was pressed while this was the uppermost layer. */
  onBack: () => void;
  /** How it comes and goes; "none" also suits a content that moves by itself. */
  animationType?: 'none' | 'slide' | 'fade';
  children: ReactNode;
};

/** What the host draws over the screens. One that leaves doesn't `cover` them any more. */
type Drawn = { id: number; covers: boolean; content: ReactNode };

/** The layer that was opened last comes last. */
const layers = hostState<readonly Drawn[]>([]);
let lastId = 0;

const remove = (id: number) => {
  const all = layers.get();
  const gone = all.find((layer) => layer.id === id);
  if (!gone) return;
  layers.set(all.filter((layer) => layer !== gone));
  if (gone.covers) catchSecondTap();
};

/** Who taps a layer's button twice doesn't mean what lies below it. */
const catchSecondTap = () => {
  const id = ++lastId;
  layers.set([...layers.get(), { id, covers: false, content: <SecondTap /> }]);
  setTimeout(() => remove(id), MOTION);
};

const draw = (drawn: Drawn) => {
  const all = layers.get();
  const before = all.find(({ id }) => id === drawn.id);
  if (before?.covers || !drawn.covers) {
    layers.set(all.map((layer) => (layer === before ? drawn : layer)));
    if (before?.covers && !drawn.covers) catchSecondTap();
    return;
  }
  // What is typed no longer belongs to the field below.
  keyboard.dismiss();
  layers.set([...all.filter((layer) => layer !== before), drawn]);
};

/** Whether the screen around a layer is seen. What a covered one has open waits for its return. */
export const ScreenIsShown = createContext(true);

/**
 * A layer over the whole screen. The back key reaches the uppermost one and nothing below it.
 *
 * Its content is drawn one step after its owner. So refs into it are still empty in the owner's `componentDidMount`, and
 * it still stands when the owner's `setState` that closes it calls back.
 *
 * These are views of the app's own root, not the system's modal windows: iOS opens no second one of those while
 * another is still leaving, so a dialog that follows a dialog would never be seen.
 */
export function Layer({ visible: isOpen, label, onBack, animationType = 'fade', children }: LayerProps) {
  const visible = useContext(ScreenIsShown) && isOpen;
  const moves = animationType !== 'none';
  const [id] = useState(() => ++lastId);
  const [shown] = useState(() => new Animated.Value(0));
  // A layer that fades out is still there, though nothing in it can be touched.
  const [present, setPresent] = useState(visible);
  if (visible && !present) setPresent(true);

  useEffect(() => {
    if (!present || !moves) return;
    moveTo(shown, visible ? 1 : 0).start();
    if (visible) return;
    const timer = setTimeout(() => setPresent(false), MOTION);
    return () => clearTimeout(timer);
  }, [visible, present, moves, shown]);

  useBackKey(visible, onBack);

  const motion = {
    none: {},
    fade: { opacity: shown },
    slide: {
      transform: [
        { translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [AppSizes.screen.height, 0] }) },
      ],
    },
  };
  useLayoutEffect(() => {
    if (!visible && !(moves && present)) return remove(id);
    const content = (
      <Dialog
        visible={visible}
        label={label}
        style={motion[moves && wantsLessMotion() ? 'fade' : animationType]}
      >
        {children}
      </Dialog>
    );
    draw({ id, covers: visible, content });
  });
  useLayoutEffect(() => () => remove(id), [id]);
  return null;
}

type DialogProps = Pick<LayerProps, 'visible' | 'label' | 'children'> & {
  style: ComponentProps<typeof Animated.View>['style'];
};

function Dialog({ visible, label, style, children }: DialogProps) {
  const own = useRef<View>(null);
  const id = useId();
  useEffect(() => (visible ? focus.enter(own.current) : undefined), [visible]);
  return (
    <Animated.View
      ref={own}
      role="dialog"
      aria-modal
      aria-label={label}
      {...(system.isBrowser && !label && { id, 'aria-labelledby': id })}
      tabIndex={-1}
      style={[styles.dialog, style, { pointerEvents: visible ? 'auto' : 'none' }]}
    >
      {children}
      <SecondTap />
    </Animated.View>
  );
}

/** The dimmed screen around a dialog that has buttons of its own: for a finger only, not for keys and screen readers. */
export const Surroundings = ({ onPress }: { onPress: () => void }) => (
  <Pressable accessible={false} tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onPress} />
);

/** Holds the screens, and the layers that they open above them. */
export function LayerHost({ children }: { children: ReactNode }) {
  const open = layers.use();
  const isCovered = open.some(({ covers }) => covers);
  const screens = useRef<View>(null);
  useLayoutEffect(() => focus.setCovered(screens.current, isCovered), [isCovered]);
  return (
    <View style={styles.fill} onStartShouldSetResponderCapture={noteTouch}>
      {/* Phones would leave the view out until it is hidden, and put all screens into the window anew each time. */}
      <View ref={screens} collapsable={false} style={styles.fill} aria-hidden={isCovered}>
        {children}
      </View>
      {open.map(({ id, content }) => (
        <Fragment key={id}>{content}</Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // It has the focus as a whole: a browser would draw a frame around the screen.
  dialog: { ...StyleSheet.absoluteFill, outlineStyle: 'solid', outlineWidth: 0 },
});
