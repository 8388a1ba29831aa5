import { WRONG_INPUT } from './accounts';
import { BOOKS, type Book, describeUnits, EXAM, PRODUCT } from './school/books';
import type { Account } from './school/School';
import { Refusal, type Routes, record, type Subject, text } from './service';

const NO_STUDY_PLAN = 107;
const HOUR = 60 * 60 * 1000;

/** How far a student is with learning by himself. */
type Progress = {
  bookId: string;
  /** How many exercises of each section are done. */
  done: Record<string, number>;
  tasksOfWeek: number;
  hours: number;
  /** The exercises that were answered wrongly, by their ids. */
  wrong: string[];
};

const findBook = (id: unknown): Book => {
  const found = BOOKS.find((book) => book.id === id);
  if (!found) throw new Refusal(WRONG_INPUT, 'The book does not exist any more.');
  return found;
};

const findSection = (id: unknown) => {
  const found = BOOKS.flatMap(({ sections }) => sections).find((section) => section.id === id);
  if (!found) throw new Refusal(WRONG_INPUT, 'The section does not exist any more.');
  return found;
};

const listBooks = ({ language }: Account) =>
  BOOKS.map(({ id, title, description }) => ({
    id,
    title: title[language],
    description: description[language],
  }));

/** What went wrong waits until it is done rightly. What nobody judges changes nothing. */
const learnFrom = (progress: Progress, unitResults: unknown) => {
  if (!Array.isArray(unitResults) || unitResults.length === 0)
    throw new Refusal(WRONG_INPUT, 'There are no results.');
  const results = unitResults.map(record).filter(({ score }) => typeof score === 'number');
  const wrong = results.filter(({ score }) => score !== 1).map(({ id }) => text(id));
  const done = results.map(({ id }) => text(id));
  progress.wrong = [...new Set([...progress.wrong.filter((id) => !done.includes(id)), ...wrong])];
};

/** What students learn by themselves: books, and in them a study task after the other. */
export const study = (() => {
  const progresses = new Map<string, Progress>([
    [
      'student',
      {
        bookId: 'firststeps',
        done: { firststeps1: 2 },
        tasksOfWeek: 2,
        hours: 12.5,
        wrong: ['family1-1', 'family1-2', 'market1-1'],
      },
    ],
  ]);
  /** The level tests that were begun, each with its student. One that is handed in is gone. */
  const tests = new Map<string, string>();
  let testCount = 0;
  const progressOf = ({ id }: Account) => {
    const own = progresses.get(id) ?? { bookId: '', done: {}, tasksOfWeek: 0, hours: 0, wrong: [] };
    progresses.set(id, own);
    return own;
  };

  /** Nobody studies without a plan. */
  const planOf = ({ studyPlans }: Account) => {
    const plan = studyPlans.find(({ isOver }) => !isOver);
    if (!plan) throw new Refusal(NO_STUDY_PLAN, 'Please add a study plan first.');
    return plan;
  };

  /** The rest of the first section that isn't done. */
  const nextTask = (account: Account) => {
    const { bookId, done } = progressOf(account);
    const section = BOOKS.find(({ id }) => id === bookId)?.sections.find(
      ({ id, units }) => (done[id] ?? 0) < units.length,
    );
    return section
      ? {
          studyTaskId: section.id,
          units: describeUnits(section, account.language),
          startIndex: done[section.id] ?? 0,
        }
      : null;
  };

  const routes: Routes = {
    '/mobile/member/default/loadscreenview': {
      answer: ({ account }) => {
        const { frequency } = planOf(account);
        const { bookId, done, tasksOfWeek, hours } = progressOf(account);
        const book = BOOKS.find(({ id }) => id === bookId);
        const sections = book?.sections ?? [];
        return {
          statisticsVo: {
            courseId: bookId,
            courseTitle: book?.title[account.language] ?? '',
            completeUnitCountOfCourse: sections.reduce((sum, { id }) => sum + (done[id] ?? 0), 0),
            totalUnitCountOfCourse: sections.reduce((sum, { units }) => sum + units.length, 0),
            completePlanCount: account.studyPlans.filter(({ isOver }) => isOver).length,
            totalStudyHours: Math.round(hours * 10) / 10,
            completePercent: Math.min(100, Math.round((100 * tasksOfWeek) / frequency)),
            rewardCount: Math.floor(tasksOfWeek / frequency),
            planTaskCountOfWeek: frequency,
            completeTaskCountOfWeek: tasksOfWeek,
            studyTask: nextTask(account),
          },
        };
      },
    },
    '/mobile/member/booklist/loadscreenview': {
      isCached: true,
      answer: ({ account }) => ({ courses: listBooks(account) }),
    },
    '/mobile/course/list/loadscreenview': {
      isCached: true,
      answer: ({ account }) => ({ courseList: listBooks(account) }),
    },
    '/mobile/course/details/loadscreenview': {
      isCached: true,
      answer: ({ account: { language }, fields }) => {
        const { id, sections } = findBook(fields.id);
        return {
          courseDetails: {
            id,
            productId: PRODUCT,
            sections: sections.map(({ id, title, units }) => ({
              id,
              title: title[language],
              description: language === 'en' ? `Exercises: ${units.length}` : `${units.length}个练习`,
            })),
          },
        };
      },
    },
    '/mobile/course/section/loadscreenview': {
      isCached: true,
      answer: ({ account, fields, url }) => ({
        sectionDetails: { units: describeUnits(findSection(fields.id), account.language, url) },
      }),
    },
    '/mobile/course/section/zip': { answer: ({ fields }) => void findSection(fields.id) },
    '/mobile/member/studytaskchoice/loadscreenview': {
      answer: ({ account, fields }) => {
        planOf(account);
        progressOf(account).bookId = findBook(fields.id).id;
        return { studyTask: nextTask(account) };
      },
    },
    '/mobile/course/unit/completestudytask': {
      answer: ({ account, fields }) => {
        const { studyTaskId } = fields;
        const unitResults = fields.unitResults as unknown[];
        const section = findBook(fields.courseId).sections.find(({ id }) => id === studyTaskId);
        if (!section) throw new Refusal(WRONG_INPUT, 'The study task does not exist any more.');
        const progress = progressOf(account);
        learnFrom(progress, unitResults);
        const units = describeUnits(section, account.language);
        let next = progress.done[section.id] ?? 0;
        // One that was left in the middle begins anew.
        let pages = unitResults.length;
        for (let unit = units[next]; unit && pages >= unit.count; unit = units[next]) {
          pages -= unit.count;
          next += 1;
        }
        progress.done[section.id] = next;
        if (next === units.length) progress.tasksOfWeek += 1;
        const [from, to] = [unitResults[0], unitResults.at(-1)].map(record);
        progress.hours += (Number(text(to?.endOn)) - Number(text(from?.startOn))) / HOUR;
      },
    },
    '/mobile/member/testunit/loadscreenview': {
      answer: ({ account: { id, language } }) => {
        // There are tests in English only.
        if (language !== 'en') return { examDetails: { id: '', examUnits: [] } };
        testCount += 1;
        const takenExamId = `test${testCount}`;
        tests.set(takenExamId, id);
        return { examDetails: { id: EXAM.id, examUnits: describeUnits(EXAM, language), takenExamId } };
      },
    },
    '/mobile/member/testunit/completetest': {
      answer: ({ account, fields }) => {
        const takenExamId = text(fields.takenExamId);
        if (fields.examId !== EXAM.id || tests.get(takenExamId) !== account.id)
          throw new Refusal(WRONG_INPUT, 'This test has been handed in already.');
        tests.delete(takenExamId);
      },
    },
    '/mobile/review/reviewdefault/loadscreenview': {
      answer: ({ account }) => {
        const { wrong } = progressOf(account);
        const all = BOOKS.flatMap(({ sections }) =>
          sections.flatMap((section) => describeUnits(section, account.language)),
        );
        const units = wrong.flatMap((id) => all.find((unit) => unit.id === id) ?? []);
        return { userReviewUnit: { units, total: units.length } };
      },
    },
    '/mobile/review/review/completereview': {
      answer: ({ account, fields }) => learnFrom(progressOf(account), fields.unitResults),
    },
  };
  return { routes };
}) satisfies Subject;
