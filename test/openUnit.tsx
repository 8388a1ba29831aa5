import { fireEvent, render } from '@testing-library/react';
import { vi } from 'vitest';

import { Logger } from '#/common/Logger';
import { BottomInputRoot } from '#/components/ui/BottomInputRoot';
import { ScreenIsShown } from '#/components/ui/Layer';
import { RootHost } from '#/components/ui/RootHost';
import {
  type ItemCode,
  type ItemData,
  SingleUnitRegistry,
  type UnitData,
} from '#/screens/course/units/registry';
import type { RunnerProps, UnitCode, UnitResult } from '#/screens/course/units/types';
import { UnitView } from '#/screens/course/units/UnitView';
import { AppSubscriptionApi } from '#/services/notification/AppSubscriptionApi';
import { allowMicrophone } from './allowMicrophone';
import { hearSounds } from './hearSounds';

type Options<Code extends UnitCode> = Omit<RunnerProps, 'data' | 'result'> & {
  /** What the exercise itself takes; an item needs no page around it, but may have one. */
  data: Code extends ItemCode
    ? ItemData<Code> | (UnitData<Code> & { singleUnits: object[] })
    : UnitData<Code>;
  /** As it was reported earlier. It travels as JSON, like from the service. */
  result?: UnitResult;
  /** The runner takes the first report and says so, as the homework's does. The course's never does. */
  accepts?: boolean;
};

const PRESSED = 'button, [role=button], [role=radio], [role=checkbox]';

/** Icons are no part of a text, nor is the pinyin above a word. */
const reads = ({ textContent }: Element, text: string) =>
  [/\p{Co}/gu, /\P{Script=Han}/gu].some((left) => textContent?.replace(left, '') === text);

const findAll = (text: string) => {
  const found = [...document.querySelectorAll(PRESSED)].filter(
    (element) => !element.closest('[aria-hidden=true]') && reads(element, text),
  );
  if (found.length === 0) throw new Error(`There is no "${text}" to press.`);
  return found as [Element, ...Element[]];
};

/** Presses what shows these texts, one after the other; where several show the same, the first. */
const tap = (...texts: string[]) => {
  for (const text of texts) fireEvent.click(findAll(text)[0]);
};

/**
 * Shows an exercise as a runner does, and notes what it tells. One that fails while it is drawn fails the test. Without
 * `onDraftChange` nobody keeps drafts: an answer that is only left is handed in at once.
 */
export function openUnit<Code extends UnitCode>(
  unitType: Code,
  { accepts = false, result, ...given }: Options<Code>,
) {
  const told = {
    reported: [] as UnitResult[],
    completed: [] as (UnitResult | undefined)[],
    tries: [] as unknown[][],
  };
  let props: RunnerProps = {
    ...given,
    result: result && JSON.parse(JSON.stringify(result)),
    onReportResult: (report) => {
      told.reported.push(report);
      if (accepts) change({ reportResultDone: true });
    },
    onCompleted: (report) => told.completed.push(report),
    onResultGenerated: (...generated) => told.tries.push(generated),
  };
  vi.spyOn(AppSubscriptionApi, 'addErrorData').mockImplementation(({ errorMessage }) =>
    Logger.log(new Error(errorMessage)),
  );
  const sounds = hearSounds();
  const isItem = unitType in SingleUnitRegistry && !('singleUnits' in given.data);
  const recorded = allowMicrophone();
  let isShown = true;
  const draw = () => (
    <RootHost>
      <BottomInputRoot>
        <ScreenIsShown value={isShown}>
          <UnitView id="unit" unitType={unitType} isItem={isItem} {...props} />
        </ScreenIsShown>
      </BottomInputRoot>
    </RootHost>
  );
  const view = render(draw());
  /** What a runner changes while an exercise is open. */
  const change = (changes: Pick<RunnerProps, 'settings' | 'reportResultDone'>) => {
    props = { ...props, ...changes };
    view.rerender(draw());
  };
  return {
    ...view,
    ...told,
    change,
    /** Another screen comes to lie over it, such as a chat, or leaves again. */
    cover(isCovered: boolean) {
      isShown = !isCovered;
      view.rerender(draw());
    },
    /** Its recordings, which the test lets come to their end. */
    sounds,
    /** The paths of what the student has recorded. */
    recorded,
    tap,
    /** Presses the last one that shows this text: of two equal tiles, say, the one that still lies in the bank. */
    tapLast: (text: string) => fireEvent.click(findAll(text).at(-1) as Element),
  };
}
