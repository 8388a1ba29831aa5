import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { Destination } from '#/navigation/params';
import type { StudyTask } from '#/services/study/types';

const { course, member } = NamespaceRegistry.screens;

/** Where a book goes on: with its next study task, if it has one left. */
export const wayToTask = (courseId: string, studyTask?: StudyTask | null): Destination => {
  if (!studyTask?.studyTaskId) return [member.completeCourse];
  const { studyTaskId, units, startIndex } = studyTask;
  return [course.unit, { courseId, studyTaskId, units, startIndex }];
};
