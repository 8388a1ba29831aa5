import {
  type ComponentPropsWithRef,
  type ComponentRef,
  useContext,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own scroll view
import { StyleSheet, ScrollView as ToolkitScrollView, View } from 'react-native';

import { wantsLessMotion } from '#/common/motion';
import { AppSizes } from '#/common/theme';
import { keyboardRoom, type Lift, LiftContext } from '#/components/typing/keyboardRoom';
import { system } from '#/platform/system';

export type ScrollView = ComponentRef<typeof ToolkitScrollView>;
export type ScrollViewProps = ComponentPropsWithRef<typeof ToolkitScrollView>;

/**
 * The scroll view of the whole app. The field in which one types comes up from under the keyboard. A button answers
 * the first tap, also while the keyboard is open.
 */
export function ScrollView({ ref, onScroll, children, ...props }: ScrollViewProps) {
  const view = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => view.current as ScrollView, []);
  const offset = useRef(0);
  /** Free room at the end, for fields that could not come up otherwise, and where to scroll with it. */
  const [raised, setRaised] = useState<{ room: number; to?: number }>({ room: 0 });
  const [own] = useState<Lift>(() => ({
    raise: (distance, line) =>
      view.current
        ?.getNativeScrollRef()
        ?.measureInWindow((_x, y, _width, height) =>
          setRaised({ room: Math.max(0, y + height - line), to: offset.current + distance }),
        ),
    lower: () => setRaised({ room: 0 }),
    scrollBy: (distance) =>
      view.current?.scrollTo({ y: offset.current + distance, animated: !wantsLessMotion() }),
  }));
  const around = useContext(LiftContext);
  useEffect(() => {
    if (raised.to !== undefined) view.current?.scrollTo({ y: raised.to });
  }, [raised]);
  return (
    <LiftContext value={props.horizontal ? around : own}>
      <ToolkitScrollView
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        {...props}
        ref={view}
        onScroll={(event) => {
          offset.current = event.nativeEvent.contentOffset.y;
          keyboardRoom.scrolled(own);
          onScroll?.(event);
        }}
      >
        {children}
        {raised.room > 0 && <View style={{ height: raised.room }} />}
        {/* On iPhones a page is pulled only at what stands in it: this does, below a short one, and adds no length. */}
        {system.os === 'ios' && props.refreshControl && <View collapsable={false} style={styles.below} />}
      </ToolkitScrollView>
    </LiftContext>
  );
}

const styles = StyleSheet.create({
  below: { position: 'absolute', top: '100%', left: 0, right: 0, height: AppSizes.screen.height },
});
