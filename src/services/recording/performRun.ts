import { type Activity, activitiesOf } from './activities';
import { next, type Press, type Run, type RunEvent } from './run';

export type Tell = (event: RunEvent) => void;
/** Begins an activity and gives back what ends it. What comes of it is told later, never before this has returned. */
type Begin<Kind> = (activity: Kind, tell: Tell) => (() => void) | undefined;
export type Workers = { [Name in Activity['do']]: Begin<Extract<Activity, { do: Name }>> };

/** A second tap of the same finger hits whatever has come under it meanwhile. */
const HASTE = 500;

export type PerformedRun = {
  press(type: Press['type']): void;
  /** Ends all that is going on. Nothing is heard of the run afterwards. */
  close(): void;
};

/** Keeps going on outside what the run wants to be going on, and nothing else. */
export function performRun(
  run: Run,
  workers: Workers,
  onChange: (run: Run, before: Run) => void,
): PerformedRun {
  const goingOn = new Map<string, (() => void) | undefined>();
  let isClosed = false;
  let lastPress = Number.NEGATIVE_INFINITY;

  function follow() {
    const wanted = new Map((isClosed ? [] : activitiesOf(run)).map((activity) => [activity.key, activity]));
    for (const [key, end] of goingOn) {
      if (wanted.has(key)) continue;
      goingOn.delete(key);
      end?.();
    }
    for (const [key, activity] of wanted)
      if (!goingOn.has(key)) goingOn.set(key, (workers[activity.do] as Begin<Activity>)(activity, tell));
  }

  function tell(event: RunEvent) {
    const before = run;
    if (!isClosed) run = next(run, event);
    if (run === before) return;
    follow();
    onChange(run, before);
  }

  follow();
  return {
    press(type) {
      const isHasty = type === 'record' && Date.now() - lastPress < HASTE;
      lastPress = Date.now();
      if (!isHasty) tell({ type });
    },
    close() {
      isClosed = true;
      follow();
    },
  };
}
