import { type Ref, useContext, useImperativeHandle, useRef } from 'react';

import { ScrollView, type ScrollViewProps } from '#/components/ui/ScrollView';
import { keyboardRoom, type Lift, LiftContext, type Measurable } from './keyboardRoom';

export type KeyboardAwareScrollView = Pick<ScrollView, 'scrollTo' | 'scrollToEnd' | 'getNativeScrollRef'> & {
  /** Brings any view in it above the keyboard, and `extra` above that. */
  scrollToFocusedInput(view: Measurable, extra?: number): void;
};

type Props = Omit<ScrollViewProps, 'ref'> & {
  innerRef?: Ref<KeyboardAwareScrollView>;
  /** How much more room than in other scroll views stays below the field in which one types. */
  extraScrollHeight?: number;
};

/** A scroll view in which a field is seen together with what belongs to it. */
export function KeyboardAwareScrollView({ innerRef, extraScrollHeight = 0, children, ...props }: Props) {
  const view = useRef<ScrollView>(null);
  const lift = useRef<Lift>(null);
  useImperativeHandle(
    innerRef,
    () => ({
      scrollTo: (place) => view.current?.scrollTo(place),
      scrollToEnd: (how) => view.current?.scrollToEnd(how),
      getNativeScrollRef: () => view.current?.getNativeScrollRef() ?? null,
      scrollToFocusedInput: (target, extra = 0) =>
        lift.current && keyboardRoom.keepAbove({ view: target, lift: lift.current }, extra),
    }),
    [],
  );
  return (
    <ScrollView {...props} ref={view}>
      <OwnLift ref={lift} extra={extraScrollHeight} />
      {children}
    </ScrollView>
  );
}

function OwnLift({ ref, extra }: { ref: Ref<Lift>; extra: number }) {
  const lift = useContext(LiftContext);
  lift.extra = extra;
  useImperativeHandle(ref, () => lift, [lift]);
  return null;
}
