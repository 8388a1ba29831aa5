import { useEffect, useRef } from 'react';

import type { DayChoice, DayPicker } from './types';

const FIREFOX = '(-moz-appearance: none)';

/**
 * Only a style sheet reaches the button that opens the browser's calendar. Here it fills the whole field. Firefox's isn't
 * reached at all: there everything in the field is too small to be seen, but not the frame of the focus. Phones write the
 * day in one piece, and an iPhone enlarges the page at a field with letters below 16 px.
 */
const css = `
.day {
  position: absolute; inset: 0; width: 100%; height: 100%; min-width: 0; margin: 0; padding: 0; border: 0;
  appearance: none; background: transparent; border-radius: inherit; cursor: pointer;
  font-size: 16px;
}
.day::-webkit-datetime-edit, .day::-webkit-date-and-time-value { opacity: 0; }
@supports ${FIREFOX} { .day { font-size: 0; } }
.day::-webkit-calendar-picker-indicator {
  position: absolute; inset: 0; width: 100%; height: 100%; margin: 0; padding: 0; opacity: 0; cursor: pointer;
}`;

function Cover({ label, day = '', first, last, onPick }: DayChoice) {
  const field = useRef<HTMLInputElement>(null);
  // Given as a property, it would wipe out a day that is only half typed.
  const showDay = () => {
    if (field.current) field.current.value = day;
  };
  useEffect(showDay, [day]);
  return (
    <>
      <style href="day" precedence="default">
        {css}
      </style>
      <input
        ref={field}
        type="date"
        className="day"
        aria-label={label}
        min={first}
        max={last}
        onBlur={showDay}
        onClick={(event) => {
          if (!CSS.supports(FIREFOX)) return;
          event.currentTarget.showPicker();
          // On a phone Firefox would open it, too.
          event.preventDefault();
        }}
        onChange={({ target: { value } }) => {
          // While a year is typed it is 2, 20 and 202 first.
          if (value >= first && value <= last) onPick(value);
        }}
      />
    </>
  );
}

export const dayPicker: DayPicker = { Cover };
