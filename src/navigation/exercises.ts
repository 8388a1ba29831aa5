import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { StoreManager } from '#/store/StoreManager';
import type { RouteName } from './routeNames';

const { course, homework, member, parlova, review } = NamespaceRegistry.screens;

/** Screens that hand in all results at the end. */
export const handingInLast: RouteName[] = [course.unit, member.testUnit, review.review];

const exercises = [
  ...handingInLast,
  course.unitview,
  homework.homeworkunit,
  homework.reviewunit,
  parlova.practice,
];
/** Below these lies an exercise that is over. */
const results: RouteName[] = [review.completeReview, parlova.complete];

/** Whether somebody is doing an exercise, whatever lies over it: what he hasn't handed in would go with it. */
export function isExerciseOpen(): boolean {
  const { routes } = StoreManager.getStore().getState().appNav;
  const isAnyOf = (names: RouteName[]) => routes.some(({ routeName }) => names.includes(routeName));
  return isAnyOf(exercises) && !isAnyOf(results);
}
