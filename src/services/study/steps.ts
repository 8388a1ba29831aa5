import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { step } from '#/store/step';
import type { StudyTask } from './types';

const { course, me, member, review } = NamespaceRegistry.screens;

/** Steps after which a student stands elsewhere in his book, or has another plan: the member centre shows it anew. */
export const study = {
  completeStudyTask: step(`${course.unit}.completeStudyTask`),
  completeTest: step(`${member.testUnit}.completeTest`),
  completeReview: step(`${review.review}.completeReview`),
  saveStudyPlan: step(`${me.addStudyPlan}.saveStudyPlan`),
  addStudyTask: step<{ studyTask?: StudyTask | null }>(`${member.studyTaskChoice}.loadScreenView`),
};
