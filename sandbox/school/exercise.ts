import type { PageArticle } from '#/screens/course/units/containers/SingleUnitContainer';
import type { ItemData, UnitData } from '#/screens/course/units/registry';
import type { ItemCode, UnitCode } from '#/screens/course/units/types';
import type { Texts } from './text';

/** One exercise, with the content that its component asks for. */
export type Unit = {
  [Code in UnitCode]: {
    type: Code;
    data: UnitData<Code>;
    /** Whether the student may switch pinyin and translations on. */
    hasAids?: boolean;
    /** A picture that isn't part of the content; an article may ask for it. */
    cover?: string;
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
