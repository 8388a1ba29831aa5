import { AppSizes } from '#/common/theme';

/** From where to where something reaches, down its page. */
export type Span = { top: number; bottom: number };

/** Free above and below what has come into view. */
const AROUND = AppSizes.paddingXs;

/**
 * How far down a page is scrolled when these parts of it are in view, with as little movement as possible. Each matters more
 * than the one before. What is higher than the page shows its beginning, unless what matters more is in view already.
 */
export function scrollFor(parts: Span[], now: number, height: number): number {
  const isSeen = ({ top, bottom }: Span, at: number) => top >= at && bottom <= at + height;
  return parts.reduce((at, part, i) => {
    const first = part.top - AROUND;
    const last = part.bottom + AROUND - height;
    const next = parts[i + 1];
    if (isSeen(part, at) || (last > first && next && isSeen(next, at))) return at;
    return Math.min(Math.max(at, last), first);
  }, now);
}

/** The same where one of them is enough: the first one, when none is in view. */
export function scrollForOne(parts: Span[], now: number, height: number): number {
  const isSeen = parts.some((part) => scrollFor([part], now, height) === now);
  return isSeen ? now : scrollFor(parts.slice(0, 1), now, height);
}
