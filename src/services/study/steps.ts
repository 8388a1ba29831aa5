import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { step } from '#/store/step';
import type { StudyTask } from './types';

const { course, member } = NamespaceRegistry.screens;

/** Steps after which a student stands elsewhere in his book: the member centre shows it anew. */
export const study = {
  completeStudyTask: step(`${course.unit}.completeStudyTask`),
  addStudyTask: step<{ studyTask?: StudyTask | null }>(`${member.studyTaskChoice}.loadScreenView`),
};
