import type { PageArticle } from '#/screens/course/units/containers/SingleUnitContainer';
import type { ItemCode, ItemData, UnitData } from '#/screens/course/units/registry';
import type { UnitCode } from '#/screens/course/units/types';
import type { TeacherComments } from '#/screens/homework/homeworkhistory/answeredUnit';
import type { Texts } from './text';

/** What became of an exercise, or of one item of its page. Its files lie in `media`. */
export type HandedIn = {
  answer: unknown;
  /** From 0 to 1. */
  score: number;
  /** The teacher's reply. The student hasn't seen it yet. */
  comments?: TeacherComments;
};

/** One exercise, with the content that its component asks for. */
export type Unit = {
  [Code in UnitCode]: {
    type: Code;
    data: UnitData<Code>;
    /** Whether the student may switch pinyin and translations on. */
    hasAids?: boolean;
    /** A picture that isn't part of the content; an article may ask for it. */
    cover?: string;
    /** How it was done by a class that has it behind it, where `answers.ts` doesn't say so: an entry for each item. */
    handedIn?: HandedIn[];
  };
}[UnitCode];

export type Homework = {
  id: string;
  name: string;
  units: Unit[];
};

/** An exercise with a title and items, which the student meets one by one. */
export const page = <Code extends ItemCode>(type: Code, title: Texts, ...singleUnits: ItemData<Code>[]) =>
  ({ type, data: { title, singleUnits }, hasAids: true }) as Unit;

/** The same with an article, of which the page shows what its kind asks for above each item. */
export const articlePage = <Code extends ItemCode>(
  type: Code,
  title: Texts,
  article: PageArticle,
  ...singleUnits: ItemData<Code>[]
) => ({ type, data: { title, article, singleUnits }, hasAids: true }) as Unit;
