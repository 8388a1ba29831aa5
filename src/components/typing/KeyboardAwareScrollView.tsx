import { type Ref, useContext, useImperativeHandle, useRef } from 'react';

import { ScrollView, type ScrollViewProps } from '#/components/ui/ScrollView';
import { type Lift, LiftContext, type Placed } from './keyboardRoom';

export type KeyboardAwareScrollView = Pick<ScrollView, 'scrollTo' | 'scrollToEnd' | 'getNativeScrollRef'> &
  Required<Pick<Lift, 'show' | 'showOneOf' | 'isMoved'>> & {
    /** Keeps views above the keyboard and the sheet upon it. Each matters more than the one before. */
    scrollToFocusedInput(...views: (Placed | undefined)[]): void;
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
  useImperativeHandle(innerRef, () => {
    const show: KeyboardAwareScrollView['show'] = (...views) => lift.current?.show?.(...views);
    return {
      show,
      scrollToFocusedInput: show,
      showOneOf: (...views) => lift.current?.showOneOf?.(...views),
      isMoved: () => lift.current?.isMoved?.() ?? false,
      // Nothing else is to be in view then.
      scrollTo: (place) => {
        show();
        view.current?.scrollTo(place);
      },
      scrollToEnd: (how) => {
        show();
        view.current?.scrollToEnd(how);
      },
      getNativeScrollRef: () => view.current?.getNativeScrollRef() ?? null,
    };
  }, []);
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
