import type { ComponentType } from 'react';

import type { Day } from '#/common/utils/days';

export type DayChoice = {
  /** What a screen reader calls it. */
  label: string;
  /** Chosen so far. */
  day: Day | undefined;
  /** No day before the first and none after the last can be chosen. */
  first: Day;
  last: Day;
  onPick: (day: Day) => void;
};

/** How somebody chooses a day. Each system has one of these ways. */
export type DayPicker = {
  /** Opens a dialog of the system's own. */
  ask?: (choice: DayChoice) => void;
  /** A calendar, to be laid into a dialog. */
  Calendar?: ComponentType<DayChoice>;
  /** Can't be seen. It lies over what shows the day, and a press on it opens the calendar. */
  Cover?: ComponentType<DayChoice>;
};
