import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { RouteName } from './routeNames';

const { course, member, review } = NamespaceRegistry.screens;

/** Screens that hand in all results at the end. */
export const handingInLast: RouteName[] = [course.unit, member.testUnit, review.review];
