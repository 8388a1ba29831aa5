import {
  type ComponentPropsWithRef,
  type ComponentRef,
  useContext,
  useImperativeHandle,
  useRef,
} from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own scroll view
import { StyleSheet, ScrollView as ToolkitScrollView, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { keyboardRoom, LiftContext } from '#/components/typing/keyboardRoom';
import { system } from '#/platform/system';
import { SecondTap } from './SecondTap';
import { useLift } from './useLift';

export type ScrollView = ComponentRef<typeof ToolkitScrollView>;
export type ScrollViewProps = ComponentPropsWithRef<typeof ToolkitScrollView>;

/**
 * The scroll view of the whole app. The field in which one types comes up from under the keyboard. A button answers
 * the first tap, also while the keyboard is open.
 */
export function ScrollView({
  ref,
  onScroll,
  onLayout,
  onContentSizeChange,
  children,
  ...props
}: ScrollViewProps) {
  const view = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => view.current as ScrollView, []);
  const { lift, room, cover, scrolled, resized, settle, touches } = useLift(view);
  const around = useContext(LiftContext);
  return (
    <LiftContext value={props.horizontal ? around : lift}>
      <ToolkitScrollView
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        {...touches}
        {...props}
        ref={view}
        onScroll={(event) => {
          scrolled();
          keyboardRoom.scrolled(lift);
          onScroll?.(event);
        }}
        onLayout={(event) => {
          settle();
          onLayout?.(event);
        }}
        onContentSizeChange={(width, height) => {
          resized(height);
          onContentSizeChange?.(width, height);
        }}
      >
        {children}
        {room > 0 && <View style={{ height: room }} />}
        {cover && <SecondTap key={cover.since} time={cover.time} />}
        {/* On iPhones a page is pulled only at what stands in it: this does, below a short one, and adds no length. */}
        {system.os === 'ios' && props.refreshControl && <View collapsable={false} style={styles.below} />}
      </ToolkitScrollView>
    </LiftContext>
  );
}

const styles = StyleSheet.create({
  below: { position: 'absolute', top: '100%', left: 0, right: 0, height: AppSizes.screen.height },
});
