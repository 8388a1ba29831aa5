import type { ReactNode, Ref } from 'react';
import type { View } from 'react-native';

import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import type { UnitRegistry } from './registry';

export type UnitCode = keyof typeof UnitRegistry;

/** 0 practice, 1 test, 2 a stored answer shown again. */
export type UnitMode = 0 | 1 | 2;

/** What the runner's header switches. An absent switch is off. */
export type UnitSettings = {
  pinyinVisible?: boolean;
  translationVisible?: boolean;
  answerVisible?: boolean;
  useLocalFilePath?: boolean;
  recording?: Partial<Record<'showPinYin' | 'showTranslate' | 'playExample' | 'continuousPlay', number>>;
};

/** What a runner passes. All but the content may be left out. */
export type RunnerProps<Data = unknown> = {
  data: Data;
  mode?: UnitMode;
  settings?: UnitSettings;
  /** The stored answer. It comes from JSON, so nothing in it is undefined. */
  result?: UnitResult | null;
  /** The runner has stored this exercise's result. */
  reportResultDone?: boolean;
  /** It has been answered, though the answer may still be changed. */
  isAnswered?: boolean;
  /** Whose the recordings and drawings are: the student's homework, and the exercise in it. */
  ownerId?: string;
  ownerType?: number;
  unitId?: string;
  /** Which item of a page is shown. */
  childIndex?: number | null;
  /** The runner knows a row of exercises as one: only the last of them is told of. */
  countsAsOne?: boolean;
  /** Where a row goes on that was put off. */
  startsAt?: number;
  /** The picture that an article may ask for in place of its own. */
  cover?: string;
  /** The teacher's. */
  comments?: object;
  showResult?: () => void;
  onReportResult?: (result: UnitResult) => void;
  /** What is handed in when the student goes on, in place of what was reported last. Null: it isn't complete just now. */
  onDraftChange?: (draft: UnitResult | null) => void;
  /** Nobody keeps drafts, though a row listens to `onDraftChange`: what is complete is handed in at once. */
  takesAtOnce?: boolean;
  onCompleted?: (result?: UnitResult) => void;
  onResultGenerated?: (result: UnitResult, tries: number, unitType: UnitCode) => void;
  onContinue?: () => void;
  /** The way on from what can't be had just now. A row tells where it stands. Without it `onContinue` leads on. */
  onPostpone?: (place?: number) => void;
  onRestart?: () => void;
  onError?: (error: { message: string }) => void;
  onMounted?: (unit: object) => void;
  onSubmit?: () => void;
  /** What a page of items shows above each of them, maybe below something that doesn't scroll. */
  renderMultiTop?: (isBelowTop?: boolean) => ReactNode;
  /** What it shows below them. It is absent where there is nothing to show. */
  renderMultiEnd?: () => ReactNode;
  /** Of what an item keeps above all that scrolls: while one writes, the page's title makes way to it. */
  fixedTop?: Ref<View>;
};

/** What an exercise is made with. `UnitView` fills in what the runner left out. */
export type UnitProps<Data = unknown> = RunnerProps<Data> & {
  unitType: UnitCode;
  mode: UnitMode;
  settings: UnitSettings;
};

export type { UnitResult };
