import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Text } from '#/components/ui/Text';

const ALPHABET = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];
const BUBBLE = 50;

type Props = { onLetter: (letter: string) => void };
type Touched = { letter: string; top: number };

/** The letters at the edge of a long list: the finger slides over them, and the list follows. */
export function AlphabetIndexBar({ onLetter }: Props) {
  const column = useRef<View>(null);
  const [touched, setTouched] = useState<Touched>();

  /** The finger's place is one in the window, whatever letter lies under it. */
  const touch = ({ nativeEvent: { pageY } }: GestureResponderEvent) =>
    column.current?.measureInWindow((_x, columnTop, _width, height) => {
      const top = pageY - columnTop;
      const letter = ALPHABET[Math.floor((top / height) * ALPHABET.length)];
      if (!letter) return;
      setTouched({ letter, top });
      if (letter !== touched?.letter) onLetter(letter);
    });
  const end = () => setTouched(undefined);

  return (
    <View aria-hidden style={styles.bar}>
      <View
        ref={column}
        testID="alphabet"
        onStartShouldSetResponder={() => true}
        onMoveShouldSetResponder={() => true}
        onResponderTerminationRequest={() => false}
        onResponderGrant={touch}
        onResponderMove={touch}
        onResponderRelease={end}
        onResponderTerminate={end}
        style={styles.column}
      >
        {ALPHABET.map((letter) => (
          <View key={letter} style={styles.cell}>
            <Text look="tab" style={styles.letter}>
              {letter}
            </Text>
          </View>
        ))}
        {touched && <LetterBubble {...touched} />}
      </View>
    </View>
  );
}

/** The letter under the finger, where the finger doesn't hide it. */
const LetterBubble = ({ letter, top }: Touched) => (
  <View style={[styles.bubble, { top: top - BUBBLE / 2 }]}>
    <Text look="title" style={styles.bubbleLetter}>
      {letter}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    width: 30,
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  column: { flexShrink: 1, height: 450, userSelect: 'none' },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  letter: { fontWeight: '700' },
  bubble: {
    position: 'absolute',
    right: 45,
    width: BUBBLE,
    height: BUBBLE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BUBBLE / 2,
    backgroundColor: AppColors.accent,
    pointerEvents: 'none',
  },
  bubbleLetter: { fontWeight: '700' },
});
