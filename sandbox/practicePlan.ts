import type { PlanBook, PracticePlan } from '../src/screens/parlova/common/PlanApi';
import type { PlanUnit } from '../src/screens/parlova/practice/PlanPracticeApi';
import { WRONG_INPUT } from './accounts';
import { HOMEWORKS } from './school/lessons';
import { unitData } from './school/packages';
import { Refusal, type Subject, text, type UserCall } from './service';

const book = (
  id: string,
  en: string,
  zh: string,
  dialogCount: number,
  charCount: number,
  studies: number,
) => ({
  id,
  en,
  zh,
  dialogCount,
  charCount,
  numOfStudies: studies,
});

const BOOKS = [
  book('speaking1', 'Speaking 1: Every day', '口语一：每一天', 100, 420, 50),
  book('speaking2', 'Speaking 2: On the way', '口语二：在路上', 120, 610, 60),
  book('speaking3', 'Speaking 3: Work and opinions', '口语三：工作和看法', 150, 890, 75),
];

/** A study has one exercise of each kind, the shortest last. */
const KINDS = ['POKA1', 'POKA2', 'PSKA1', 'POKA3', 'POKA4'];
const contents = HOMEWORKS.flatMap((homework) =>
  homework.units.map(({ type }, index) => ({ unitType: type as string, data: unitData(homework, index) })),
);
const EXERCISES = KINDS.flatMap((kind) => contents.filter(({ unitType }) => unitType === kind).slice(0, 1));
const LENGTH = EXERCISES.length;

const unitOf = (courseId: string, place: number): PlanUnit => ({
  id: `${courseId}-${place}`,
  ...(EXERCISES[place % LENGTH] ?? { unitType: '', data: '' }),
  pinyin: true,
  translation: true,
});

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
  timeSpent: 750,
  dialogCount: 58,
  keywordCount: 214,
  learnedDays: [1],
};

type Practice = {
  plan: PracticePlan;
  /** How many exercises of the current study are done. */
  done: number;
  /** The ids of those that were too weak. */
  reviews: string[];
  /** How many in a row were excellent. */
  excellent: number;
};

/** So many in a row lead to the next book, from this score on. */
const ROW = 10;
const EXCELLENT = 85;

/** The plans for speaking on one's own, their books and exercises. */
export const practicePlan = (({ uploads }) => {
  const begin = (plan: PracticePlan): Practice => ({ plan, done: 0, reviews: [], excellent: 0 });
  const all = new Map<string, Practice>([
    [
      'student',
      {
        ...begin({ ...running }),
        done: LENGTH - 2,
        reviews: [3, 4, 8, 9].map((place) => unitOf(running.courseId, place).id),
      },
    ],
  ]);

  const describe = ({ plan, reviews }: Practice): PracticePlan => ({ ...plan, reviewCount: reviews.length });
  const find = ({ account }: UserCall) => {
    const found = all.get(account.id);
    if (!found) throw new Refusal(WRONG_INPUT, 'The plan does not exist any more.');
    return found;
  };
  const titleOf = ({ account }: UserCall, id?: string) => {
    const book = BOOKS.find((book) => book.id === id);
    return (account.language === 'zh' ? book?.zh : book?.en) ?? '';
  };

  /** Another book begins at its first exercise. */
  function takeBook(practice: Practice, id: unknown) {
    const book = BOOKS.find((book) => book.id === id);
    if (!book) throw new Refusal(WRONG_INPUT, 'The book does not exist.');
    if (book.id === practice.plan.courseId) return;
    Object.assign(practice, begin(practice.plan));
    Object.assign(practice.plan, beginning, { courseId: book.id, numOfStudies: book.numOfStudies });
  }

  /** Where the current study stands, counted over the whole book. */
  function placesOf({ plan, done }: Practice) {
    const periodStartUnitIndex = plan.completedCount * LENGTH;
    return {
      periodStartUnitIndex,
      currentUnitIndex: periodStartUnitIndex + done,
      periodEndUnitIndex: periodStartUnitIndex + LENGTH - 1,
    };
  }

  function judge(call: UserCall, given: Record<string, unknown>) {
    const practice = find(call);
    const { plan } = practice;
    const unitId = text(given.unitId);
    const place = Number(unitId.split('-')[1]);
    if (place === placesOf(practice).currentUnitIndex) practice.done += 1;
    practice.reviews = practice.reviews.filter((id) => id !== unitId);
    // Nobody can be weak or excellent in what has no score.
    if (given.score != null) {
      const score = Number(given.score) * 100;
      if (score <= plan.passingScore) practice.reviews.push(unitId);
      practice.excellent = score >= EXCELLENT ? practice.excellent + 1 : 0;
    }
    plan.timeSpent += Math.round((Number(given.endOn ?? 0) - Number(given.startOn ?? 0)) / 60_000);
    const next = BOOKS[BOOKS.findIndex(({ id }) => id === plan.courseId) + 1];
    return {
      canUpgrade: practice.excellent === ROW && next !== undefined,
      currentBookName: titleOf(call, plan.courseId),
      nextBookName: titleOf(call, next?.id),
      nextBookId: next?.id ?? '',
    };
  }

  return {
    routes: {
      '/mobile/parlova/default/loadscreenview': {
        answer: (call) => {
          const practice = all.get(call.account.id);
          return {
            plan: practice ? describe(practice) : null,
            books: BOOKS.map(({ en, zh, ...book }): PlanBook => ({ ...book, title: titleOf(call, book.id) })),
          };
        },
      },
      '/mobile/parlova/default/saveplan': {
        answer: ({ account, fields }) => {
          const practice = all.get(account.id) ?? begin({ ...empty, id: `practiceplan-${account.id}` });
          takeBook(practice, fields.courseId);
          const { plan } = practice;
          plan.daysInWeek = Number(fields.daysInWeek ?? plan.daysInWeek);
          plan.reportEmail = text(fields.reportEmail ?? plan.reportEmail);
          plan.passingScore = Number(fields.passingScore ?? plan.passingScore);
          all.set(account.id, practice);
          return describe(practice);
        },
      },
      '/mobile/parlova/default/upgradeplan': {
        answer: (call) => {
          takeBook(find(call), call.fields.courseId);
          return describe(find(call));
        },
      },

      '/mobile/parlova/practice/loadscreenview': {
        answer: (call) => {
          const practice = find(call);
          const places = placesOf(practice);
          const { courseId } = practice.plan;
          const isReview = Number(Object(call.fields.searchVO).type) === 1;
          const units = isReview
            ? practice.reviews.map((id) => unitOf(courseId, Number(id.split('-')[1])))
            : EXERCISES.map((_, i) => unitOf(courseId, places.periodStartUnitIndex + i));
          return { plan: { ...describe(practice), ...places }, units };
        },
      },
      '/mobile/parlova/practice/updateunitresult': { answer: (call) => judge(call, call.fields) },
      '/mobile/parlova/practice/reviewunit': { answer: (call) => void judge(call, call.fields) },
      '/mobile/parlova/practice/restart': { answer: () => null },
      '/mobile/parlova/practice/uploadfile': {
        answer: ({ parts = [], fields }) => {
          const file = parts.find(({ fileName }) => fileName !== undefined);
          const path = `${text(fields.uploadPath)}${text(file?.fileName).split('/').at(-1)}`;
          if (!file || !path.startsWith('~/fs/')) throw new Refusal(WRONG_INPUT, 'The form holds no file.');
          uploads.set(path.slice(1), file.bytes);
        },
      },
      '/mobile/parlova/practice/complete': {
        answer: (call) => {
          const practice = find(call);
          const { plan, done } = practice;
          const [dialogCount, keywordCount] = [2, 5];
          if (done >= LENGTH) {
            practice.done = 0;
            plan.completedCount += 1;
            plan.dialogCount += dialogCount;
            plan.keywordCount += keywordCount;
            plan.learnedDays = [...new Set([...plan.learnedDays, new Date().getDay()])];
          }
          const finished = plan.completedCount === plan.numOfStudies;
          return { dialogCount, keywordCount, finished, book: titleOf(call, plan.courseId) };
        },
      },

      '/mobile/parlova/practiceresult/loadscreenview': {
        answer: (call) => {
          const [courseId = '', place] = text(Object(call.fields.inVO).unitId).split('-');
          return { unit: unitOf(courseId, Number(place)) };
        },
      },
      '/mobile/parlova/practiceresult/updateunitresult': {
        answer: (call) => judge(call, JSON.parse(text(call.fields.unitResult) || '{}')),
      },
    },
    controls: {
      /** Sets figures of a student's plan, such as a book that is done, and his place in the current study. */
      setPracticePlan(userId: string, figures: Partial<PracticePlan>, practice: Partial<Practice> = {}) {
        const now = all.get(userId) ?? begin({ ...empty, id: 'practiceplan' });
        all.set(userId, { ...now, ...practice, plan: { ...now.plan, ...figures } });
      },
    },
  };
}) satisfies Subject;
