import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import type { Summary } from '../list/CourseListApi';
import { type CourseDetails, CourseDetailsApi } from './CourseDetailsApi';

const INITIAL_STATE = { courseDetails: null as CourseDetails | null, sections: [] as Summary[] };

export const courseDetails = defineScreen(NamespaceRegistry.screens.course.details, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      call: CourseDetailsApi.loadScreenView,
      success: (_, { courseDetails: { sections, ...courseDetails } }) => ({ courseDetails, sections }),
    },
  },
});
