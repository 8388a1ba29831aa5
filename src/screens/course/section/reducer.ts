import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { CourseUnit } from '#/services/study/types';
import { defineScreen } from '#/store/defineScreen';
import { CourseSectionApi } from './CourseSectionApi';
import type { SectionPackage } from './sectionPackage';

const INITIAL_STATE = {
  units: [] as CourseUnit[],
  /** How many percent of the package have arrived. */
  progressNum: 0 as number | string,
};

/** A package that is being fetched, and whether the screen that asked for it is gone. */
export type Fetching = { section: SectionPackage; left: AbortSignal };

/** Waits for a part of the package. Another section may be open by then, on the same slice. */
const follow = (part: 'asked' | 'downloaded' | 'unpacked') => ({
  call: ({ section, left }: Fetching, ...[onSuccess, onFailure]: Callbacks<unknown>) => {
    const unlessLeft =
      <Told>(tell: (told: Told) => void) =>
      (told: Told) => {
        if (!left.aborted) tell(told);
      };
    section[part].then(unlessLeft(onSuccess), unlessLeft(onFailure));
  },
});

export const courseSection = defineScreen(NamespaceRegistry.screens.course.section, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      call: CourseSectionApi.loadScreenView,
      success: (_, { sectionDetails }) => ({ units: sectionDetails.units }),
    },
    zip: { ...follow('asked'), start: () => ({ progressNum: 0 }) },
    download: follow('downloaded'),
    extract: follow('unpacked'),
  },
  changes: { setProgress: (_, { data }: { data: string }) => ({ progressNum: data }) },
});
