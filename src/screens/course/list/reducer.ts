import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { CourseListApi, type Summary } from './CourseListApi';

export const courseList = defineScreen(
  NamespaceRegistry.screens.course.list,
  { courseList: [] as Summary[] },
  {
    steps: {
      loadScreenView: {
        call: CourseListApi.loadScreenView,
        success: (_, { courseList }) => ({ courseList }),
      },
    },
  },
);
