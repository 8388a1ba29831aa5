import { isSpoken, isSubjective, spokenIn } from '#/common/utils/units';
import type { UnitResult, UnitSettings } from '../types';

const SETTINGS = {
  pinyin: 'pinyinVisible',
  translation: 'translationVisible',
  answer: 'answerVisible',
} as const;
export type Aid = keyof typeof SETTINGS;

/** Wrong answers after which the right one may be seen. */
const TRIES = 3;

/** Some exercises show an aid until its setting is switched on. */
const isShownAtFirst: Record<Aid, (unitType: string) => boolean> = {
  pinyin: isSpoken,
  translation: (unitType) => ['sentence', 'word'].includes(spokenIn(unitType) ?? ''),
  answer: () => false,
};

/** The aids that an exercise has, each with whether it is shown now. */
export function aidsOf(
  { unitType, pinyin, translation }: { unitType: string; pinyin?: unknown; translation?: unknown },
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

/** Whether a learner has tried often enough to see the right answer. Where a teacher judges there is none. */
export const mayShowAnswer = ({ score }: UnitResult, tries: number, unitType: string) =>
  score !== undefined && score !== null && Number(score) === 0 && tries >= TRIES && !isSubjective(unitType);

export const AIDS_STATE = {
  settings: { pinyinVisible: false, translationVisible: false, answerVisible: false } as UnitSettings,
  /** Whether the learner may have the right answer shown. */
  answerIconVisible: false,
};
type AidsState = typeof AIDS_STATE;

/** For `changes` of a runner whose slice holds `AIDS_STATE`. */
export const aidChanges = {
  updateSettings: (_: AidsState, { settings }: { settings: UnitSettings }) => ({ settings }),
  toggleAnswerIcon: ({ answerIconVisible }: AidsState) => ({ answerIconVisible: !answerIconVisible }),
};

type AidsProps = {
  localState: AidsState;
  updateSettings: (fields: { settings: UnitSettings }) => void;
  toggleAnswerIcon: () => void;
};

/** What header and exercise get from a screen whose slice holds `AIDS_STATE`: there the student has all aids. */
export function allAids(unitType: string, { localState, updateSettings, toggleAnswerIcon }: AidsProps) {
  const { settings, answerIconVisible } = localState;
  return {
    header: {
      aids: aidsOf({ unitType, pinyin: true, translation: true }, settings, answerIconVisible),
      onSwitch: (aid: Aid) => updateSettings({ settings: switchAid(settings, aid) }),
    },
    exercise: {
      settings,
      onResultGenerated: (...given: Parameters<typeof mayShowAnswer>) => {
        if (mayShowAnswer(...given) && !answerIconVisible) toggleAnswerIcon();
      },
    },
  };
}
