/** When a homework has to be done; the day stays on one line. Some have no end. */
export const dueNote = (label: string, dueTime: string | null | undefined) =>
  dueTime ? `${label}: ${dueTime.replaceAll('-', '-\u2060')}` : undefined;
