import { type RefObject, useContext, useEffect, useState } from 'react';

import { wantsLessMotion } from '#/common/motion';
import { IsBelowFold, keyboardRoom, type Lift, type Placed } from '#/components/typing/keyboardRoom';
import { ScreenIsShown } from './Layer';
import type { ScrollView } from './ScrollView';
import { timeOnItsWay } from './SecondTap';
import { type Span, scrollFor, scrollForOne } from './scrollFor';

/** So long nothing has moved once all rests. A browser tells of the end of a scroll after 100. */
const STILL = 120;
/** So long a phone's keyboard may take to come. Somebody may also have one beside the phone. */
const ARRIVAL = 1000;
/** A lower page may soon get more room from what stands above it. */
const LOW = 120;
/** What moves by less stays under the finger. */
const NEAR = 20;

/** How a scroll view brings what stands in it into view. */
export function useLift(view: RefObject<ScrollView | null>) {
  /** Free room at the end, for what could not come up otherwise, and where to scroll with it. */
  const [raised, setRaised] = useState<{ room: number; to?: number }>({ room: 0 });
  useEffect(() => {
    const { to } = raised;
    if (to === undefined) return;
    // Android obeys before it has drawn the free room, and would jump no further than the page was long.
    const frame = requestAnimationFrame(() =>
      view.current?.scrollTo({ y: to, animated: !wantsLessMotion() }),
    );
    return () => cancelAnimationFrame(frame);
  }, [raised, view]);

  /** Since when something else is under the finger, and for how long it takes no press. */
  const [cover, setCover] = useState<{ since: number; time: number }>();
  const isBelowFold = useContext(IsBelowFold);
  const [page] = useState(() => {
    /** How long its content is, with the free room. */
    let length = 0;
    let room = 0;
    let isGoingBack = false;
    let shown: Placed[] = [];
    /** All of it was found in view, and nothing has changed since. */
    let isSeen = false;
    let find = scrollFor;
    let isHeld = false;
    let isDragged = false;
    let isMoved = false;
    /** It is about to move something else there. */
    let isLed = false;
    let resting: ReturnType<typeof setTimeout> | undefined;

    const scroller = () => view.current?.getNativeScrollRef();
    const offset = () => scroller()?.scrollTop ?? 0;
    const frameOf = () => scroller()?.getBoundingClientRect();
    const spanOf = (target: Placed): Span[] => {
      const [frame, place] = [frameOf(), target.getBoundingClientRect()];
      // What is no longer drawn has no place.
      if (!frame || !place?.width) return [];
      const start = frame.top - offset();
      return [{ top: place.top - start, bottom: place.bottom - start }];
    };
    const setRoom = (next: number, to?: number) => {
      room = next;
      isGoingBack = false;
      setRaised({ room, to });
    };
    const look = () => {
      // Nothing moves under a finger.
      if (isDragged) shown = [];
      if (isHeld) return settle();
      if (isGoingBack) setRoom(0);
      const frame = frameOf();
      if (!frame || shown.length === 0) return;
      const height = Math.min(frame.bottom, keyboardRoom.end()) - frame.top;
      if (isBelowFold && height < LOW && keyboardRoom.isYielding()) return settle();
      const distance = find(shown.flatMap(spanOf), offset(), height) - offset();
      isSeen = Math.abs(distance) < 1;
      if (!isSeen) keyboardRoom.move(lift, distance);
      isLed = Math.abs(distance) > NEAR;
    };
    /** Looks whether all that is shown is still in view, as soon as nothing moves any more. */
    const settle = () => {
      clearTimeout(resting);
      isSeen = false;
      if (shown.length > 0 || isGoingBack)
        resting = setTimeout(look, keyboardRoom.isComing() ? ARRIVAL : STILL);
    };
    const show =
      (how: typeof scrollFor): NonNullable<Lift['show']> =>
      (...views) => {
        shown = views.filter((target) => target != null);
        find = how;
        isMoved = isLed = false;
        settle();
      };

    const lift = {
      raise: (distance, line) => {
        const covered = Math.max(0, (frameOf()?.bottom ?? 0) - line);
        if (distance !== 0) setRoom(covered, offset() + distance);
        // Nothing moves then, also for who is already at the end.
        else if (covered > room) setRoom(covered);
      },
      // The page goes back from the free room before that goes, or it would jump.
      lower: () => {
        const end = Math.max(0, length - room - (frameOf()?.height ?? 0));
        if (room === 0 || offset() <= end) return setRoom(0);
        isGoingBack = true;
        view.current?.scrollTo({ y: end, animated: !wantsLessMotion() });
        settle();
      },
      scrollBy: (distance) =>
        view.current?.scrollTo({ y: offset() + distance, animated: !wantsLessMotion() }),
      show: show(scrollFor),
      showOneOf: show(scrollForOne),
      isMoved: () => isMoved,
      placeOf: (target) => spanOf(target)[0]?.top,
    } satisfies Lift;
    /** Somebody moves it himself. */
    const letGo = () => {
      lift.show();
      isMoved = true;
    };
    const hold = () => {
      isHeld = true;
    };
    const release = () => {
      isHeld = isDragged = false;
    };
    return {
      lift,
      settle,
      letGo,
      touches: {
        onPointerCancel: letGo,
        onWheel: letGo,
        onTouchStart: hold,
        onTouchEnd: release,
        // Android cancels the touch when it begins to scroll, and when the system takes it: a gesture back from the edge.
        onTouchCancel: () => isDragged || release(),
        onScrollBeginDrag: () => {
          isHeld = isDragged = true;
          letGo();
        },
        onScrollEndDrag: release,
      },
      resized(to: number) {
        length = to;
        settle();
      },
      scrolled() {
        // A finger may be on the cover of the move before, which would go.
        if (isLed && !isHeld) setCover({ since: Date.now(), time: timeOnItsWay() });
        isLed = false;
        // Who moves it now means to see something else: with keys, a screen reader, a tap on the clock of an iPhone.
        if (isSeen) shown = [];
        settle();
      },
    };
  });
  const isShown = useContext(ScreenIsShown);
  useEffect(() => {
    if (!isShown) return;
    const stop = keyboardRoom.onChange(page.settle);
    return () => {
      stop();
      page.letGo();
    };
  }, [isShown, page]);
  return { ...page, room: raised.room, cover };
}
