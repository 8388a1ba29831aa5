import { type ComponentType, useContext, useLayoutEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';

import { addError } from '#/components/base/addError';
import { LookUp } from '#/components/chinese/LookUp';
import { sound } from '#/components/media/sound';
import { CrashBoundary } from '#/platform/crashReports';
import { readContent } from '#/services/homework/readContent';
import { SingleUnitRegistry, UnitRegistry } from './registry';
import { Settings } from './shared/sentences';
import { UnbuiltUnit } from './shared/UnbuiltUnit';
import type { RunnerProps, UnitProps, UnitSettings } from './types';

type Props = Omit<RunnerProps, 'data'> & {
  /** Tells one exercise from the next, though their content may be alike: another id begins anew. */
  id: string;
  /** As the service names it; a code that nobody knows gets a notice. */
  unitType: string;
  /** The content, or its JSON text. */
  data: unknown;
  /** One of several items of a page. */
  isItem?: boolean;
};

const NO_SETTINGS: UnitSettings = {};

function findUnit(code: string, isItem: boolean) {
  const registry: Record<string, () => unknown> = isItem ? SingleUnitRegistry : UnitRegistry;
  const find = Object.hasOwn(registry, code) ? registry[code] : undefined;
  return (find?.() ?? UnbuiltUnit) as ComponentType<UnitProps>;
}

function Exercise({ unitType, isItem = false, data, ...props }: Omit<UnitProps, 'unitType'> & Props) {
  const Unit = findUnit(unitType, isItem);
  const content = useMemo(() => readContent(typeof data === 'string' ? JSON.parse(data) : data), [data]);
  return <Unit {...props} unitType={unitType as UnitProps['unitType']} data={content} />;
}

const reportError = (error: Error, errorPage: string) =>
  addError({ errorMessage: `${error.name}:${error.message}`, errorPage, errorTrace: error.stack ?? '' });

/** The one door to every exercise: runners, the gallery and tests all come through it. */
export function UnitView({ mode = 0, settings = NO_SETTINGS, ...props }: Props) {
  const { id, result, onContinue, renderMultiTop } = props;
  // A row of exercises in a test shows each as for practice.
  const mayLookUp = useContext(LookUp) && mode !== 1;
  useTranslation(); // another language draws the exercise again
  // biome-ignore lint/correctness/useExhaustiveDependencies: its sound ends with the exercise
  useLayoutEffect(() => sound.stop, [id]);
  return (
    <Settings value={settings}>
      <CrashBoundary
        key={id}
        onError={reportError}
        fallback={() =>
          // The content may have changed since the answer was stored.
          result ? (
            <UnitView {...props} mode={mode} settings={settings} result={null} />
          ) : (
            <UnbuiltUnit onContinue={onContinue} renderMultiTop={renderMultiTop} />
          )
        }
      >
        <LookUp value={mayLookUp}>
          <Exercise {...props} mode={mode} settings={settings} />
        </LookUp>
      </CrashBoundary>
    </Settings>
  );
}
