import { isSpoken } from '../../src/common/utils/units';
import { answersTo } from './answers';
import type { HandedIn, Homework, Unit } from './exercise';
import { homeworkById } from './lessons';
import { unitCover, unitData, unitId } from './packages';
import type { Given, SchoolClass } from './people';
import { UNIT_FOLDER } from './text';

export const STATUS = { toDo: 0, doing: 1, done: 2, history: 4 };

/** One unit of one student's homework. `answer` and `files` are JSON texts. */
export type UserUnit = {
  userHomeworkUnitId: string;
  homeworkUnitId: string;
  homeworkId: string;
  unitType: string;
  childUnitIndex: number;
  cover?: string;
  pinyin: boolean;
  translation: boolean;
  startOn: string | null;
  endOn: string | null;
  score: number | string | null;
  answer: string | null;
  files: string | null;
  /** What the teacher wrote, as a JSON text. */
  comments: string | null;
  /** When the student has seen that. */
  viewedOn: string | null;
  /** When the student has gone through a wrong answer again. */
  reviewedOn: string | null;
};

export type UserHomework = {
  userHomeworkId: string;
  homeworkId: string;
  homeworkAssignmentId: string;
  userId: string;
  classId: string;
  name: string;
  status: number;
  dueOn: number;
  endOn: string | null;
  units: UserUnit[];
};

const DAY = 24 * 60 * 60 * 1000;

export const isCorrect = ({ unitType, score }: UserUnit) => Number(score) >= (isSpoken(unitType) ? 0.7 : 1);
const isWrong = (unit: UserUnit) => unit.score !== null && !isCorrect(unit);
const hasNewReply = ({ comments, viewedOn }: UserUnit) => comments !== null && viewedOn === null;
export const isSubjective = ({ unitType }: UserUnit) => unitType.startsWith('PS');

/** An exercise that waits to be done, for the first time or anew. */
export const BEGUN = { startOn: null, endOn: null, score: null, answer: null, files: null };

/** Each item of a practice unit is a unit of its own for the student. */
const itemsOf = ({ data }: Unit) => ('singleUnits' in data ? (data.singleUnits as object[]) : [data]);

const giveUnits = (homework: Homework, userHomeworkId: string) =>
  homework.units.flatMap((unit, index) => {
    const { type, hasAids = false } = unit;
    return itemsOf(unit).map(
      (_, childUnitIndex): UserUnit => ({
        userHomeworkUnitId: `${userHomeworkId}-${index + 1}-${childUnitIndex}`,
        homeworkUnitId: unitId(homework, index),
        homeworkId: homework.id,
        unitType: type,
        childUnitIndex,
        cover: unitCover(homework, index),
        pinyin: hasAids,
        translation: hasAids,
        ...BEGUN,
        comments: null,
        viewedOn: null,
        reviewedOn: null,
      }),
    );
  });

const asText = (content: unknown) => JSON.stringify(content).replaceAll(`"${UNIT_FOLDER}/`, '"~/fs/media/');

const describeHandedIn = ({ answer, score, comments }: HandedIn) => ({
  answer: asText(answer),
  score,
  comments: comments ? asText(comments) : null,
});

/** How a class has done a homework that is behind it: an entry for each of a student's units. */
const handIn = (homework: Homework, mistakes: number) => {
  let left = mistakes;
  return homework.units.flatMap(({ type, handedIn }, index): HandedIn[] => {
    if (handedIn) return handedIn;
    const { right, wrong } = answersTo(type, JSON.parse(unitData(homework, index)));
    const isWrong = wrong !== undefined && left-- > 0;
    return [{ answer: isWrong ? wrong : right, score: isWrong ? 0 : 1 }];
  });
};

/** What went wrong in a revision has been gone through since. */
const endUnits = (homework: Homework, units: UserUnit[], endOn: string, { wrong = 0, revision }: Given) =>
  handIn(homework, wrong).map((handedIn, index) => ({
    ...(units[index] as UserUnit),
    startOn: endOn,
    endOn,
    reviewedOn: revision ? endOn : null,
    ...describeHandedIn(handedIn),
  }));

export const comment = (comments: string) => JSON.stringify({ comments });

/** Lays a homework on top of those that have been given. The same one may be given again. */
export const giveHomework = (
  homeworks: UserHomework[],
  { id: classId }: SchoolClass,
  what: Given,
  userId: string,
): UserHomework => {
  const { id: homeworkId, days, isDone = false, revision } = what;
  const homework = homeworkById(homeworkId);
  if (!homework) throw new Error(`There is no homework "${homeworkId}".`);
  const given = homeworks.filter((each) => each.userId === userId && each.homeworkId === homeworkId);
  const number = given.length === 0 ? '' : `-${given.length + 1}`;
  const userHomeworkId = `${userId}-${homeworkId}${number}`;
  const dueOn = Date.now() + days * DAY;
  const endOn = isDone ? new Date(dueOn - DAY).toISOString() : null;
  const units = giveUnits(homework, userHomeworkId);
  const added: UserHomework = {
    userHomeworkId,
    homeworkId,
    homeworkAssignmentId: `${classId}-${homeworkId}${number}`,
    userId,
    classId,
    name: revision ? `Revision ${revision}: ${homework.name}` : homework.name,
    status: isDone ? STATUS.history : STATUS.toDo,
    dueOn,
    endOn,
    units: endOn ? endUnits(homework, units, endOn, what) : units,
  };
  homeworks.unshift(added);
  return added;
};

const judgedUnits = (homeworks: UserHomework[]) =>
  homeworks.filter(({ status }) => status >= STATUS.done).flatMap(({ units }) => units);

/** What a teacher has replied to, and the student hasn't seen yet. */
export const listReplied = (homeworks: UserHomework[]) => judgedUnits(homeworks).filter(hasNewReply);

/** What went wrong and is to be done once more. With a reply that comes once the reply has been seen. */
export const listToReview = (homeworks: UserHomework[]) =>
  judgedUnits(homeworks).filter((unit) => isWrong(unit) && !unit.reviewedOn && !hasNewReply(unit));

/** What waits for a student besides new homework. */
export const countWork = (homeworks: UserHomework[]) => ({
  replyCount: listReplied(homeworks).length,
  reviewCount: listToReview(homeworks).length,
});

const inWords = (time: number) => new Date(time).toISOString().slice(0, 16).replace('T', ' ');

/** The homework as the lists show it. */
export const summarize = (homework: UserHomework) => {
  const { userHomeworkId, homeworkId, homeworkAssignmentId, name, status, dueOn, endOn, units } = homework;
  const scored = units.filter((unit) => !isSubjective(unit) && unit.score !== null);
  const isGraded = status >= STATUS.done && scored.length > 0 && !units.some(isSubjective);
  return {
    userHomeworkId,
    homeworkId,
    homeworkAssignmentId,
    name,
    status,
    dueTime: inWords(dueOn),
    dueDate: inWords(dueOn).slice(0, 10),
    overdue: endOn === null && dueOn < Date.now(),
    endOn: endOn && inWords(Date.parse(endOn)),
    completedUnitCount: units.filter((unit) => unit.endOn !== null).length,
    correctUnitCount: units.filter(isCorrect).length,
    subjectiveUnitCount: units.filter(isSubjective).length,
    totalUnitCount: units.length,
    avgScore: isGraded ? scored.reduce((sum, { score }) => sum + Number(score), 0) / scored.length : null,
  };
};

/** The whole homework, as the app keeps it. */
export const describeHomework = (homework: UserHomework) => ({
  ...summarize(homework),
  units: homework.units,
});

/** Ends a homework whose units are all done. With free answers it waits for the teacher. */
export const complete = (homework: UserHomework) => {
  if (homework.units.some((unit) => unit.endOn === null)) return;
  homework.status = homework.units.some(isSubjective) ? STATUS.done : STATUS.history;
  homework.endOn ??= new Date().toISOString();
};
