import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { MOTION, moveTo, wantsLessMotion } from '#/common/motion';
import { AppSizes } from '#/common/theme';
import { keyboardRoom } from '#/components/typing/keyboardRoom';
import { PYIMEManager, useIME } from '#/components/typing/PYIMEManager';
import { Button } from '#/components/ui/Button';
import { Footer } from '#/components/ui/Page';
import { SecondTap } from '#/components/ui/SecondTap';
import { system } from '#/platform/system';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.course.unit');

/** Its button with 15 around it. The strip below it that the system needs comes on top. */
export const FOOTER = AppSizes.touch + 2 * AppSizes.edge;

type WayOnProps = { title: string; disabled?: boolean; onPress: () => void };

/** The button that leads on from an exercise or from its result, at one height below both. */
export const WayOn = (props: WayOnProps) => (
  <Footer style={styles.bar}>
    <Button {...props} style={styles.button} />
  </Footer>
);

type Props = {
  title?: string;
  /** It covers the room that was kept free for it, so that nothing else moves. */
  isOver?: boolean;
  onContinue: () => void;
};

/** The way on from an exercise. It rises from the lower edge. */
export function ContinueFooter({ title = t('continue'), isOver = false, onContinue }: Props) {
  const [risen] = useState(() => new Animated.Value(0));
  const bar = keyboardRoom.bar.use();
  // A phone's keyboard covers it. A computer has none: there it stands above the bar for pinyin, and the field above both.
  // The bar of a blank that was left just before doesn't count: it goes while this rises.
  const isTyping = useIME('focusChanged', PYIMEManager.currentFocusInput) !== null;
  const hasTyped = useRef(false);
  hasTyped.current ||= isTyping;
  const marginBottom = system.isBrowser && hasTyped.current ? bar : 0;
  useEffect(() => {
    keyboardRoom.settings.foot = FOOTER;
    return () => {
      keyboardRoom.settings.foot = 0;
    };
  }, []);
  useEffect(() => moveTo(risen, 1).start(), [risen]);
  const translateY = risen.interpolate({ inputRange: [0, 1], outputRange: [FOOTER, 0] });
  return (
    <Animated.View
      style={[
        isOver && styles.over,
        { marginBottom },
        wantsLessMotion() ? { opacity: risen } : { transform: [{ translateY }] },
      ]}
    >
      <WayOn title={title} onPress={onContinue} />
      {/* It has taken the place of what is pressed there, such as "Submit" or the wave of a recording. */}
      <SecondTap time={2 * MOTION} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  over: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  bar: { paddingVertical: AppSizes.edge },
  button: { flex: 1, maxWidth: AppSizes.column },
});
