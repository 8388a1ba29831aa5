import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { StoreManager } from '#/store/StoreManager';
import type { RouteName } from './routeNames';

const { main } = NamespaceRegistry.navigators;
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
  // What was begun without a network may lie below the tabs, and stays there.
  const open = routes.slice(routes.findIndex(({ routeName }) => routeName === main) + 1);
  const isAnyOf = (names: RouteName[]) => open.some(({ routeName }) => names.includes(routeName));
  return isAnyOf(exercises) && !isAnyOf(results);
}
