import { useRef } from 'react';

import { MOTION } from '#/common/motion';
import { useIsLong } from '#/components/ui/useIsLong';
import { PYIMEManager, useIME } from './PYIMEManager';

/** How long the next field may take to open. */
export const GOING_ON = 2 * MOTION;

/** Whether somebody writes in a field, or may be on the way to another one. It draws nothing where nobody has to know. */
export function useIsWriting(isAsked = true) {
  const isInField = useIME('focusChanged', () => isAsked && PYIMEManager.currentFocusInput() !== null);
  const hasWritten = useRef(false);
  hasWritten.current ||= isInField;
  const isDone = useIsLong(GOING_ON, hasWritten.current && !isInField);
  return hasWritten.current && !isDone;
}
