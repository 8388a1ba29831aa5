import type { RecordSetting } from '#/services/homework/store/types';

/** What helps a student who speaks, in the order in which it is offered. */
export const AIDS = ['showPinYin', 'showTranslate', 'playExample', 'continuousPlay'] as const;
export type Aid = (typeof AIDS)[number];

/** Who speaks without a pause has no time to read a translation or to hear an example. */
const excluded: Record<Aid, RecordSetting> = {
  showPinYin: {},
  showTranslate: { continuousPlay: 0 },
  playExample: { continuousPlay: 0 },
  continuousPlay: { showTranslate: 0, playExample: 0 },
};

export const switchAid = (setting: RecordSetting, aid: Aid, isOn: boolean): RecordSetting => ({
  ...setting,
  ...(isOn && excluded[aid]),
  [aid]: isOn ? 1 : 0,
});

/** The service may send a flag as a number, as a truth value or not at all. */
export const hasSameAids = (one: RecordSetting, other: RecordSetting) =>
  AIDS.every((aid) => Boolean(one[aid]) === Boolean(other[aid]));

/** How hard it is to speak with these aids: from 1, with all the help, to 6; 0 as long as nothing is known. */
export function levelOfRecordSetting(setting?: RecordSetting | null): number {
  if (!setting) return 0;
  const { showPinYin, showTranslate, playExample, continuousPlay } = setting;
  if (continuousPlay) return showPinYin ? 5 : 6;
  return 4 - [showPinYin, showTranslate, playExample].filter(Boolean).length;
}
