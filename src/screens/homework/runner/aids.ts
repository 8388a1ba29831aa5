import { isSpoken } from '#/common/utils/units';
import type { UnitSettings } from '#/screens/course/units/types';
import type { UserHomeworkUnit } from '#/services/homework/store/types';

const SETTINGS = {
  pinyin: 'pinyinVisible',
  translation: 'translationVisible',
  answer: 'answerVisible',
} as const;
export type Aid = keyof typeof SETTINGS;

/** Some exercises show an aid until its setting is switched on. */
const isShownAtFirst: Record<Aid, (unitType: string) => boolean> = {
  pinyin: isSpoken,
  translation: (unitType) => ['POKA3', 'POKA4'].includes(unitType),
  answer: () => false,
};

/** The aids that an exercise has, each with whether it is shown now. */
export function aidsOf(
  { unitType, pinyin, translation }: UserHomeworkUnit,
  settings: UnitSettings,
  hasAnswer: boolean,
): Partial<Record<Aid, boolean>> {
  const offered = { pinyin, translation, answer: hasAnswer };
  const aids = (Object.keys(SETTINGS) as Aid[]).filter((aid) => offered[aid]);
  return Object.fromEntries(
    aids.map((aid) => [aid, Boolean(settings[SETTINGS[aid]]) !== isShownAtFirst[aid](unitType)]),
  );
}

export const switchAid = (settings: UnitSettings, aid: Aid): UnitSettings => ({
  ...settings,
  [SETTINGS[aid]]: !settings[SETTINGS[aid]],
});
