import { wantsLessMotion } from '#/common/motion';
import type { KeyboardAwareScrollView } from '#/components/typing/KeyboardAwareScrollView';

/** From the top of the last part to the button below it. */
const TO_BUTTON = 200;

/**
 * Scrolls an exercise to the part with the next question: the part before it stays in view, if as much room as `needed`
 * is left below. When nothing is left to answer, the button comes into view.
 */
export function scrollToNext(
  scroll: KeyboardAwareScrollView | null,
  tops: number[],
  next: number,
  needed: number,
) {
  scroll?.getNativeScrollRef()?.measureInWindow((_x, _y, _width, height) => {
    const top = tops[next] ?? (tops.at(-1) ?? 0) + TO_BUTTON;
    const before = tops[next - 1] ?? top;
    const hasRoom = top - before + needed < height;
    scroll.scrollTo({ y: hasRoom ? before : top, animated: !wantsLessMotion() });
  });
}
