import { act, fireEvent, screen } from '@testing-library/react';
import { vi } from 'vitest';

import { SingleUnitRegistry, UnitRegistry } from '#/screens/course/units/registry';
import type { UnitProps, UnitResult } from '#/screens/course/units/types';
import type { CourseUnit } from '#/services/study/types';

/** What the exercise on screen was given last. */
let given: UnitProps<string>;
function Exercise(props: UnitProps<string>) {
  given = props;
  return (
    <>
      {`${props.data}${props.settings.pinyinVisible ? ' pīnyīn' : ''}`}
      {props.renderMultiEnd?.()}
    </>
  );
}

/** From now on exercises show their names, and report whatever the test wants them to. */
export function standInForExercises() {
  vi.spyOn(UnitRegistry, 'E2').mockReturnValue(Exercise as never);
  vi.spyOn(SingleUnitRegistry, 'PSAB3').mockReturnValue(Exercise as never);
}

export const unit = (id: string, count = 1): CourseUnit => ({
  id,
  unitType: 'E2',
  count,
  data: JSON.stringify(id),
});
export const composite = (id: string, ...children: string[]): CourseUnit => ({
  id,
  unitType: 'CP',
  count: children.length,
  data: JSON.stringify({ units: children.map((child) => unit(child)) }),
});

export const answer = (result: UnitResult, tries = 1) =>
  act(() => {
    given.onReportResult?.(result);
    given.onCompleted?.(result);
    given.onResultGenerated?.(result, tries, 'E2');
  });
/** The student begins the exercise anew. */
export const restart = () => act(() => given.onRestart?.());
export const changeDraft = (draft: UnitResult | null) => act(() => given.onDraftChange?.(draft));

/** By its text or its label. A dialog that closes has a way back for a moment, too, after that of the page. */
export const press = (name: string) =>
  fireEvent.click(screen.queryByText(name) ?? (screen.getAllByLabelText(name)[0] as HTMLElement));
export const isThere = (text: string) => screen.queryByText(text) !== null;
