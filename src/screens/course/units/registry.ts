import type { ComponentType } from 'react';

import type { SpokenCode } from '#/common/utils/units';
import { ArticleFillInUnit } from './articles/ArticleFillInUnit';
import { ArticleFreeAnswerUnit } from './articles/ArticleFreeAnswerUnit';
import { POCX1Unit } from './articles/POCX1Unit';
import { POCX2Unit } from './articles/POCX2Unit';
import { POCX3Unit } from './articles/POCX3Unit';
import { POEX1Unit } from './articles/POEX1Unit';
import { PSCX1Unit } from './articles/PSCX1Unit';
import type { BaseDialogRecordUnit } from './base/BaseDialogRecordUnit';
import type { ReadAloudUnitBase } from './base/ReadAloudUnitBase';
import { A1Unit } from './basic/A1Unit';
import { A4Unit } from './basic/A4Unit';
import { A5Unit } from './basic/A5Unit';
import { B1Unit } from './basic/B1Unit';
import { B2Unit } from './basic/B2Unit';
import { B4Unit } from './basic/B4Unit';
import { C1Unit } from './basic/C1Unit';
import { CPUnit } from './basic/CPUnit';
import { D1Unit } from './basic/D1Unit';
import { D2Unit } from './basic/D2Unit';
import { D3Unit } from './basic/D3Unit';
import { E1Unit } from './basic/E1Unit';
import { E2Unit } from './basic/E2Unit';
import { E3Unit } from './basic/E3Unit';
import { F1Unit } from './basic/F1Unit';
import { G1Unit } from './basic/G1Unit';
import { H1Unit } from './basic/H1Unit';
import { I1Unit } from './basic/I1Unit';
import { I2Unit } from './basic/I2Unit';
import { I3Unit } from './basic/I3Unit';
import { I4Unit } from './basic/I4Unit';
import { I6Unit } from './basic/I6Unit';
import { I7Unit } from './basic/I7Unit';
import { I8Unit } from './basic/I8Unit';
import { ArticleUnitContainer } from './containers/ArticleUnitContainer';
import { type PageData, SingleUnitContainer } from './containers/SingleUnitContainer';
import { KeywordDialogueUnit } from './dialogues/KeywordDialogueUnit';
import { RecordedDialogueUnit } from './dialogues/RecordedDialogueUnit';
import { PSLX1Unit } from './drawing/PSLX1Unit';
import { PSLX2Unit } from './drawing/PSLX2Unit';
import { ImageTextMatchingUnit } from './matching/ImageTextMatchingUnit';
import { LineMatchingUnit } from './matching/LineMatchingUnit';
import { MultiColumnMatchingUnit } from './matching/MultiColumnMatchingUnit';
import { ListenAndAnswerUnit } from './open/ListenAndAnswerUnit';
import { OpenAnswerUnit } from './open/OpenAnswerUnit';
import { PictureQuestionUnit } from './open/PictureQuestionUnit';
import { PSAB4Unit } from './open/PSAB4Unit';
import { PSAF1Unit } from './open/PSAF1Unit';
import { PSAG1Unit } from './open/PSAG1Unit';
import { PSAH1Unit } from './open/PSAH1Unit';
import { POBA2Unit } from './questions/POBA2Unit';
import { POCA5Unit } from './questions/POCA5Unit';
import { POCA6Unit } from './questions/POCA6Unit';
import { POCB3Unit } from './questions/POCB3Unit';
import { SingleChoiceUnit } from './questions/SingleChoiceUnit';
import { TableUnit } from './questions/TableUnit';
import { TrueFalseUnit } from './questions/TrueFalseUnit';
import { POKA1Unit } from './spoken/POKA1Unit';
import { POKA2Unit } from './spoken/POKA2Unit';
import { POKA3Unit } from './spoken/POKA3Unit';
import { POKA4Unit } from './spoken/POKA4Unit';
import { PSKA1Unit } from './spoken/PSKA1Unit';
import type { UnitCode } from './types';
import { PhraseMatchUnit } from './words/PhraseMatchUnit';
import { POCA2Unit } from './words/POCA2Unit';
import { ReorderUnit } from './words/ReorderUnit';
import { WordBankClozeUnit } from './words/WordBankClozeUnit';
import { BlankDialogueUnit } from './written/BlankDialogueUnit';
import { BlankTextUnit } from './written/BlankTextUnit';
import { POAB2Unit } from './written/POAB2Unit';
import { POBB1Unit } from './written/POBB1Unit';
import { POLA1Unit } from './written/POLA1Unit';
import { PSAR1Unit } from './written/PSAR1Unit';
import { PSBA2Unit } from './written/PSBA2Unit';
import { PSBA3Unit } from './written/PSBA3Unit';
import { PSBA5Unit } from './written/PSBA5Unit';
import { PSBA6Unit } from './written/PSBA6Unit';
import { QuestionTextAnswerUnit } from './written/QuestionTextAnswerUnit';
import { ReadAndAnswerUnit } from './written/ReadAndAnswerUnit';

// The exercises by code. Each stands in a function, so that its module runs when it is first shown.

// biome-ignore lint/suspicious/noExplicitAny: what an exercise takes differs from code to code
type Table = Record<string, () => ComponentType<any>>;

/** The items of a page. */
export const SingleUnitRegistry = {
  POAB1: () => ReadAndAnswerUnit,
  POAB2: () => POAB2Unit,
  POAB3: () => ReadAndAnswerUnit,
  POBA1: () => BlankTextUnit,
  POBA2: () => POBA2Unit,
  POBB1: () => POBB1Unit,
  POBC1: () => BlankTextUnit,
  POGC1: () => TableUnit,
  POCA1: () => WordBankClozeUnit,
  POCA2: () => POCA2Unit,
  POCA3: () => TrueFalseUnit,
  POCA4: () => SingleChoiceUnit,
  POCA5: () => POCA5Unit,
  POCA6: () => POCA6Unit,
  POCB1: () => TrueFalseUnit,
  POCB2: () => SingleChoiceUnit,
  POCB3: () => POCB3Unit,
  POCC1: () => WordBankClozeUnit,
  POCC2: () => TrueFalseUnit,
  POCX4: () => WordBankClozeUnit,
  POEA2: () => ReorderUnit,
  POEA3: () => ReorderUnit,
  POEA4: () => ReorderUnit,
  POEA5: () => PhraseMatchUnit,
  POEA6: () => PhraseMatchUnit,
  POEA7: () => PhraseMatchUnit,
  POEB1: () => ReorderUnit,
  POEB2: () => ReorderUnit,
  POEB3: () => ReorderUnit,
  POEB4: () => ReorderUnit,
  POKA1: () => POKA1Unit,
  POKA2: () => POKA2Unit,
  POKA3: () => POKA3Unit,
  POKA4: () => POKA4Unit,
  POLA1: () => POLA1Unit,
  PSAB1: () => OpenAnswerUnit,
  PSAB2: () => OpenAnswerUnit,
  PSAB3: () => OpenAnswerUnit,
  PSAB4: () => PSAB4Unit,
  PSAC1: () => ListenAndAnswerUnit,
  PSAC2: () => ListenAndAnswerUnit,
  PSAF1: () => PSAF1Unit,
  PSAG1: () => PSAG1Unit,
  PSAH1: () => PSAH1Unit,
  PSAH2: () => RecordedDialogueUnit,
  PSAR1: () => PSAR1Unit,
  PSBA1: () => BlankTextUnit,
  PSBA2: () => PSBA2Unit,
  PSBA3: () => PSBA3Unit,
  PSBA4: () => BlankDialogueUnit,
  PSBA5: () => PSBA5Unit,
  PSBA6: () => PSBA6Unit,
  PSBB1: () => BlankDialogueUnit,
  PSBC1: () => BlankTextUnit,
  PSDA1: () => QuestionTextAnswerUnit,
  PSDB1: () => QuestionTextAnswerUnit,
  PSDB2: () => RecordedDialogueUnit,
  PSDC1: () => QuestionTextAnswerUnit,
  PSDC2: () => PictureQuestionUnit,
  PSDC3: () => PictureQuestionUnit,
  PSFA1: () => KeywordDialogueUnit,
  PSFA2: () => KeywordDialogueUnit,
  PSKA1: () => PSKA1Unit,
};

/** Exercises that are one of several items of a page. */
export type ItemCode = keyof typeof SingleUnitRegistry;

/** A page of items, of which a runner shows one at a time. */
const container = () => SingleUnitContainer;
const containers = Object.fromEntries(Object.keys(SingleUnitRegistry).map((code) => [code, container]));

/** What runners show. */
export const UnitRegistry = {
  A1: () => A1Unit,
  A2: () => A1Unit,
  A3: () => A1Unit,
  A4: () => A4Unit,
  A5: () => A5Unit,
  A6: () => A5Unit,
  B1: () => B1Unit,
  B2: () => B2Unit,
  B3: () => B2Unit,
  B4: () => B4Unit,
  C1: () => C1Unit,
  CP: () => CPUnit,
  D1: () => D1Unit,
  D2: () => D2Unit,
  D3: () => D3Unit,
  D4: () => D3Unit,
  E1: () => E1Unit,
  E2: () => E2Unit,
  E3: () => E3Unit,
  F1: () => F1Unit,
  G1: () => G1Unit,
  H1: () => H1Unit,
  I1: () => I1Unit,
  I2: () => I2Unit,
  I3: () => I3Unit,
  I4: () => I4Unit,
  I5: () => D3Unit,
  I6: () => I6Unit,
  I7: () => I7Unit,
  I8: () => I8Unit,

  POBX1: () => ArticleFillInUnit,
  POBX2: () => ArticleFreeAnswerUnit,
  POCX1: () => POCX1Unit,
  POCX2: () => POCX2Unit,
  POCX3: () => POCX3Unit,
  POEX1: () => POEX1Unit,
  POMX1: () => LineMatchingUnit,
  POMX2: () => ImageTextMatchingUnit,
  POMX3: () => MultiColumnMatchingUnit,
  PSBX1: () => ArticleFillInUnit,
  PSBX2: () => ArticleFreeAnswerUnit,
  PSCX1: () => PSCX1Unit,
  PSLX1: () => PSLX1Unit,
  PSLX2: () => PSLX2Unit,

  ...(containers as Record<ItemCode, typeof container>),
  POCC1: () => ArticleUnitContainer,
  POCX4: () => ArticleUnitContainer,
};

// Said of the tables, not within them: there `UnitCode` would depend on itself, and some editors show errors.
SingleUnitRegistry satisfies Table;
UnitRegistry satisfies Table;

type DataOf<Find> = Find extends () => ComponentType<infer Props>
  ? Props extends { data: infer Data }
    ? Data
    : object
  : never;

/** The content of an item, by its code. */
export type ItemData<Code extends ItemCode> = DataOf<(typeof SingleUnitRegistry)[Code]>;

/** The content that a runner passes, by the exercise's code. */
export type UnitData<Code extends UnitCode> = Code extends ItemCode
  ? PageData<ItemData<Code>>
  : DataOf<(typeof UnitRegistry)[Code]>;

type ClassOf<Code extends UnitCode> = ReturnType<
  Code extends ItemCode ? (typeof SingleUnitRegistry)[Code] : (typeof UnitRegistry)[Code]
>;
// biome-ignore lint/suspicious/noExplicitAny: as above
type SpokenClass = new (props: any) => ReadAloudUnitBase<any> | BaseDialogRecordUnit<any>;
type Unlisted = {
  [Code in Exclude<UnitCode, SpokenCode> as ClassOf<Code> extends SpokenClass ? Code : never]: 'spoken';
};
/** Names what is missing in `SPOKEN_UNITS`: nobody would know what is said in such an exercise, and it would get 0. */
({}) satisfies Unlisted;
