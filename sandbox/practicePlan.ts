import type { PlanBook, PracticePlan } from '../src/screens/parlova/PlanApi';
import { WRONG_INPUT } from './accounts';
import { Refusal, type Subject, text, type UserCall } from './service';

const book = (
  id: string,
  en: string,
  zh: string,
  dialogCount: number,
  charCount: number,
  studies: number,
) => ({
  ...{ id, en, zh, dialogCount, charCount },
  numOfStudies: studies,
});

const BOOKS = [
  book('speaking1', 'Speaking 1: Every day', '口语一：每一天', 100, 420, 50),
  book('speaking2', 'Speaking 2: On the way', '口语二：在路上', 120, 610, 60),
  book('speaking3', 'Speaking 3: Work and opinions', '口语三：工作和看法', 150, 890, 75),
];

const beginning = { completedCount: 0, reviewCount: 0, numOfStudies: 0 };
const empty: PracticePlan = {
  id: '',
  courseId: '',
  daysInWeek: 0,
  reportEmail: '',
  passingScore: 80,
  ...beginning,
  timeSpent: 0,
  dialogCount: 0,
  keywordCount: 0,
  learnedDays: [],
};

/** The plan of the student who has been here for a while: Monday, Wednesday and Friday, in the middle of a book. */
const running: PracticePlan = {
  ...empty,
  id: 'practiceplan',
  courseId: 'speaking1',
  daysInWeek: 0b101010,
  reportEmail: 'mum@tovira.test',
  numOfStudies: 50,
  completedCount: 29,
  reviewCount: 4,
  timeSpent: 750,
  dialogCount: 58,
  keywordCount: 214,
  learnedDays: [1],
};

/** The plans for speaking on one's own, and their books. */
export const practicePlan = (() => {
  const planOf = new Map<string, PracticePlan>([['student', { ...running }]]);

  const takeBook = (plan: PracticePlan, id: unknown) => {
    const book = BOOKS.find((book) => book.id === id);
    if (!book) throw new Refusal(WRONG_INPUT, 'The book does not exist.');
    return book.id === plan.courseId
      ? {}
      : { ...beginning, courseId: book.id, numOfStudies: book.numOfStudies };
  };
  const change = ({ account }: UserCall, changed: (plan: PracticePlan) => Partial<PracticePlan>) => {
    const plan = planOf.get(account.id) ?? { ...empty, id: `practiceplan-${account.id}` };
    const next = { ...plan, ...changed(plan) };
    planOf.set(account.id, next);
    return next;
  };

  return {
    routes: {
      '/mobile/parlova/default/loadscreenview': {
        answer: ({ account }) => ({
          plan: planOf.get(account.id) ?? null,
          books: BOOKS.map(
            ({ en, zh, ...book }): PlanBook => ({ ...book, title: account.language === 'zh' ? zh : en }),
          ),
        }),
      },
      '/mobile/parlova/default/saveplan': {
        answer: (call) =>
          change(call, (plan) => {
            const { courseId, daysInWeek, reportEmail, passingScore } = call.fields;
            return {
              ...takeBook(plan, courseId),
              daysInWeek: Number(daysInWeek ?? plan.daysInWeek),
              reportEmail: text(reportEmail ?? plan.reportEmail),
              passingScore: Number(passingScore ?? plan.passingScore),
            };
          }),
      },
      '/mobile/parlova/default/upgradeplan': {
        answer: (call) => change(call, (plan) => takeBook(plan, call.fields.courseId)),
      },
    },
    controls: {
      /** Sets figures of a student's plan, such as a book that is done. */
      setPracticePlan(userId: string, figures: Partial<PracticePlan>) {
        planOf.set(userId, { ...empty, id: 'practiceplan', ...planOf.get(userId), ...figures });
      },
    },
  };
}) satisfies Subject;
