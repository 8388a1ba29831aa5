import { unbroken } from '#/common/utils/unbroken';

/** When a homework has to be done. Some have no end. */
export const dueNote = (label: string, dueTime: string | null | undefined) =>
  dueTime ? `${label}: ${unbroken(dueTime)}` : undefined;
