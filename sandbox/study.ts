import { WRONG_INPUT } from './accounts';
import { BOOKS, type Book, describeUnits } from './school/books';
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
};

const findBook = (id: unknown): Book => {
  const found = BOOKS.find((book) => book.id === id);
  if (!found) throw new Refusal(WRONG_INPUT, 'The book does not exist any more.');
  return found;
};

/** What students learn by themselves: books, and in them a study task after the other. */
export const study = (() => {
  const progresses = new Map<string, Progress>([
    ['student', { bookId: 'firststeps', done: { firststeps1: 2 }, tasksOfWeek: 2, hours: 12.5 }],
  ]);
  const progressOf = ({ id }: Account) => {
    const own = progresses.get(id) ?? { bookId: '', done: {}, tasksOfWeek: 0, hours: 0 };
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
      answer: ({ account: { language } }) => ({
        courses: BOOKS.map(({ id, title, description }) => ({
          id,
          title: title[language],
          description: description[language],
        })),
      }),
    },
    '/mobile/member/studytaskchoice/loadscreenview': {
      answer: ({ account, fields }) => {
        planOf(account);
        progressOf(account).bookId = findBook(fields.id).id;
        return { studyTask: nextTask(account) };
      },
    },
    '/mobile/course/unit/completestudytask': {
      answer: ({ account, fields }) => {
        const { studyTaskId, unitResults } = fields;
        const section = findBook(fields.courseId).sections.find(({ id }) => id === studyTaskId);
        if (!section || !Array.isArray(unitResults) || unitResults.length === 0)
          throw new Refusal(WRONG_INPUT, 'The study task does not exist any more.');
        const progress = progressOf(account);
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
  };
  return { routes };
}) satisfies Subject;
