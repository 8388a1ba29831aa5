/** An exercise of a study task, a test or a review. */
export type CourseUnit = {
  id: string;
  unitType: string;
  title?: string;
  photoUrl?: string;
  /** How many pages it has: of a composite, the number of its exercises. */
  count: number;
  /** Its content as JSON text. */
  data: string;
};

/** How a student did one page of an exercise. */
export type CourseUnitResult = {
  id: string;
  /** 1 is fully right. What nobody judges has none. */
  score?: number;
  /** As JSON text. */
  answer?: string;
  /** Which exercise of a composite one it was. */
  childUnitIndex?: number;
  startOn?: number;
  endOn?: number;
};

/** The part of a book that is studied at one go. */
export type StudyTask = {
  /** Empty when the book has no further one. */
  studyTaskId: string;
  units: CourseUnit[];
  /** The exercise to go on with. */
  startIndex: number;
};

/** The service's code for somebody who has no plan to study yet. */
export const NO_STUDY_PLAN = 107;
