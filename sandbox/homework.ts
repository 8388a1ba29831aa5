import { describeClass } from './profile';
import { NOTICE } from './push';
import { GIVABLE, HOMEWORKS, homeworkById } from './school/lessons';
import { unitCover, unitData } from './school/packages';
import { describeAccount } from './school/School';
import { translationOf } from './school/spoken';
import { countDays, pastDays } from './school/studyDays';
import {
  BEGUN,
  comment,
  complete,
  countWork,
  describeHomework,
  giveHomework,
  isSubjective,
  listReplied,
  listToReview,
  STATUS,
  summarize,
  type UserHomework,
  type UserUnit,
} from './school/userHomework';
import { Refusal, type Routes, record, type Subject, text, type UserCall } from './service';

const UNIT_NOT_EXIST = 123;
const HOMEWORK_NOT_EXIST = 124;

const findUnit = ({ units }: UserHomework, id: unknown) => {
  const found = units.find(({ userHomeworkUnitId }) => userHomeworkUnitId === id);
  if (!found) throw new Refusal(UNIT_NOT_EXIST, 'The unit does not exist any more.');
  return found;
};

/** What a homework is opened for; any other number is to work on it. */
const PURPOSE = { replies: 1, lookBack: 3 };

const contentOf = ({ homeworkId, homeworkUnitId }: UserUnit) => {
  const homework = homeworkById(homeworkId);
  return homework && unitData(homework, Number(homeworkUnitId.slice(homeworkId.length + 1)) - 1);
};

/** An exercise to be looked at again. */
const describeAnswered = (unit: UserUnit) => ({
  ...unit,
  data: contentOf(unit),
  isSubjective: isSubjective(unit),
});

/** Times come as milliseconds or as text. */
const time = (value: unknown) =>
  value === undefined || value === null ? null : new Date(value as string | number).toISOString();

const isNew = ({ status }: UserHomework) => status < STATUS.done;

/** What teachers give to their classes, and what the students make of it. */
export const homework = (({ school, push }) => {
  let homeworks: UserHomework[] = [];
  for (const schoolClass of school.classes)
    for (const given of schoolClass.homework)
      for (const userId of schoolClass.students) giveHomework(homeworks, schoolClass, given, userId);

  const ownedBy = (id: string) => homeworks.filter(({ userId }) => userId === id);
  const homeworksOf = ({ account }: UserCall) => ownedBy(account.id);

  const findHomework = (call: UserCall, id: unknown) => {
    const found = homeworksOf(call).find(({ userHomeworkId }) => userHomeworkId === id);
    if (!found) throw new Refusal(HOMEWORK_NOT_EXIST, 'The homework does not exist any more.');
    return found;
  };

  const findHomeworkOf = (call: UserCall, unitId: unknown) => {
    const found = homeworksOf(call).find(({ units }) =>
      units.some(({ userHomeworkUnitId }) => userHomeworkUnitId === unitId),
    );
    if (!found) throw new Refusal(UNIT_NOT_EXIST, 'The unit does not exist any more.');
    return found;
  };
  const findOwnUnit = (call: UserCall, id: unknown) => findUnit(findHomeworkOf(call, id), id);

  /** One page of the new homework or of the past one, counted from 1. What was handed in last comes first. */
  const page = (call: UserCall, wantsNew: boolean, size: number, index = 1) => {
    const all = homeworksOf(call)
      .filter((homework) => isNew(homework) === wantsNew)
      .sort((a, b) => (b.endOn ?? '').localeCompare(a.endOn ?? ''));
    return {
      userHomeworks: all.slice((index - 1) * size, index * size).map(summarize),
      totalCount: all.length,
    };
  };

  /** From here on the service counts what is studied; what was before is made up. */
  const begin = new Date().toISOString();

  const routes: Routes = {
    '/mobile/homework/newdefault/loadscreenview': {
      isCached: true,
      answer: (call) => {
        const latestClass = school.classes.findLast(({ students }) => students.includes(call.account.id));
        return {
          user: describeAccount(call.account),
          latestClass: latestClass ? describeClass(latestClass) : null,
          newHomeworks: homeworksOf(call).filter(isNew).map(summarize),
          ...countWork(homeworksOf(call)),
        };
      },
    },
    '/mobile/homework/newlist/loadscreenview': {
      isCached: true,
      answer: (call) => ({ newHomeworks: page(call, true, 10), historyHomeworks: page(call, false, 15) }),
    },
    '/mobile/homework/newlist/loadmore': {
      answer: (call) => {
        const { type, pageSize, pageIndex } = call.fields;
        return page(call, Number(type) === 0, Number(pageSize), Number(pageIndex));
      },
    },

    '/mobile/homework/unit/zipanddownloadhomeworkdata': {
      answer: (call) => {
        const homeworkId = text(call.fields.homeworkId);
        const using = homeworksOf(call).filter((homework) => homework.homeworkId === homeworkId);
        if (using.length === 0)
          throw new Refusal(HOMEWORK_NOT_EXIST, 'The homework does not exist any more.');
        return {
          zipVo: { absoluteUrl: `${call.url}/fs/packages/${homeworkId}.zip` },
          userHomeworkList: using.filter(isNew).map(describeHomework),
          recordSetting: call.account.recordSetting,
        };
      },
    },
    '/me/offline/downloadhomeworkvm': {
      answer: (call) => ({
        userHomeworkList: homeworksOf(call)
          .filter(isNew)
          .slice(0, Number(call.fields.top))
          .map(describeHomework),
        recordSetting: call.account.recordSetting,
      }),
    },
    /** For the people who look after the service. */
    '/me/reportofflineproblem': { answer: () => null },

    '/mobile/homework/unit/loadscreenview': {
      answer: (call) => {
        const { userHomeworkId, type } = record(call.fields.searchVO);
        if (Number(type) === PURPOSE.replies)
          return { userHomeworkDetails: { units: listReplied(homeworksOf(call)).map(describeAnswered) } };
        const homework = findHomework(call, userHomeworkId);
        const details = describeHomework(homework);
        return {
          userHomeworkDetails:
            Number(type) === PURPOSE.lookBack
              ? { ...details, units: homework.units.map(describeAnswered) }
              : details,
          recordConfig: call.account.recordSetting,
          offlineEnabled: true,
        };
      },
    },
    '/mobile/homework/unit/replyunit': {
      answer: (call) => {
        findOwnUnit(call, call.fields.userHomeworkUnitId).viewedOn = new Date().toISOString();
        return null;
      },
    },

    '/mobile/homework/review/loadscreenview': {
      answer: (call) => {
        const units = listToReview(homeworksOf(call)).map((unit) => ({ ...unit, ...BEGUN }));
        return {
          userHomeworkId: `${call.account.id}-review`,
          name: 'Review',
          status: STATUS.doing,
          correctUnitCount: 0,
          subjectiveUnitCount: units.filter(isSubjective).length,
          totalUnitCount: units.length,
          units,
          recordConfig: call.account.recordSetting,
        };
      },
    },
    '/mobile/homework/review/reviewunit': {
      answer: (call) => {
        findOwnUnit(call, call.fields.userHomeworkUnitId).reviewedOn = new Date().toISOString();
        return null;
      },
    },

    '/mobile/homework/unit/starthomework': {
      answer: (call) => {
        const homework = findHomework(call, call.fields.userHomeworkId);
        if (homework.status === STATUS.toDo) homework.status = STATUS.doing;
        return { userHomeworkId: homework.userHomeworkId };
      },
    },
    '/mobile/homework/unit/updateunitresult': {
      answer: (call) => {
        const { userHomeworkId, userHomeworkUnitId, unitResult } = call.fields;
        const homework = findHomework(call, userHomeworkId);
        const unit = findUnit(homework, userHomeworkUnitId);
        // What a report doesn't name stays.
        const { score, answer, files, startOn, endOn } = { ...unit, ...record(unitResult) };
        Object.assign(unit, {
          score: score ?? null,
          answer: answer ?? null,
          files: files && typeof files !== 'string' ? JSON.stringify(files) : (files ?? null),
          startOn: time(startOn),
          endOn: time(endOn) ?? new Date().toISOString(),
        });
        if (homework.status === STATUS.toDo) homework.status = STATUS.doing;
        return { userHomeworkId, ...unit };
      },
    },
    '/mobile/homework/unit/completehomework': {
      answer: (call) => {
        const homework = findHomework(call, call.fields.userHomeworkId);
        complete(homework);
        return summarize(homework);
      },
    },
    '/mobile/homework/unit/restart': {
      answer: (call) => {
        const id = call.fields.userHomeworkUnitId;
        const homework = findHomeworkOf(call, id);
        Object.assign(findUnit(homework, id), BEGUN);
        return { userHomeworkId: homework.userHomeworkId, userHomeworkUnitId: id };
      },
    },

    '/mobile/homework/practiceresult/loadscreenview': {
      answer: (call) => {
        const unit = findOwnUnit(call, call.fields.userHomeworkUnitId);
        return {
          userHomeworkUnit: { ...unit, data: contentOf(unit), totalScore: unit.score, rank: 1 },
        };
      },
    },

    '/mobile/homework/practiceresult/generatetranslations': {
      answer: (call) => ({
        words: (call.fields.wordList as string[]).map((said) => ({ translation: translationOf(said) })),
      }),
    },

    '/mobile/me/stats/loadscreenview': {
      answer: (call) => {
        const { startDate, endDate } = record(call.fields.searchVO);
        const [start = '', end = ''] = [startDate, endDate].map((day) => text(day).replace(/\b\d\b/g, '0$&'));
        const shift = Number(call.fields.timeZone ?? 0) * 3_600_000;
        const units = homeworksOf(call)
          .flatMap((homework) => homework.units)
          .filter(({ endOn }) => endOn && endOn > begin);
        const past = call.account.id === 'student' ? pastDays(shift) : [];
        return {
          userLearnedUnitList: [...past, ...countDays(units, shift)].filter(
            ({ studyDate }) => studyDate >= start && studyDate <= end,
          ),
        };
      },
    },
  };

  const userHomework = (id: string) => homeworks.find(({ userHomeworkId }) => userHomeworkId === id);
  const remove = (ids: string[]) => {
    homeworks = homeworks.filter(({ userHomeworkId }) => !ids.includes(userHomeworkId));
  };
  const controls = {
    /** Every exercise of the school, for those who build them. */
    exercises: () =>
      HOMEWORKS.flatMap((homework) =>
        homework.units.map(({ type }, index) => ({
          lesson: homework.name,
          type,
          data: JSON.parse(unitData(homework, index)),
          cover: unitCover(homework, index),
        })),
      ),

    /** A student's homework as the service has it now, by its `userHomeworkId`. */
    userHomework,

    /** The lessons that no class has been given yet. */
    lessonsToGive: () =>
      GIVABLE.map(({ id }) => id).filter(
        (id) => !school.classes.some(({ homework }) => homework.some((given) => given.id === id)),
      ),

    /** A teacher gives a class a homework of `school/lessons/`. */
    assign(homeworkId: string, classId = 'beginners', days = 7) {
      const schoolClass = school.findClass(classId);
      for (const userId of schoolClass.students) {
        const given = giveHomework(homeworks, schoolClass, { id: homeworkId, days }, userId);
        push.notify(userId, NOTICE.assignment, summarize(given));
      }
    },

    /** A teacher replies to an exercise that a student has handed in, and perhaps grades it, from 0 to 1. */
    reply(userHomeworkUnitId: string, comments: string, score?: number) {
      const owner = homeworks.find(({ units }) =>
        units.some((unit) => unit.userHomeworkUnitId === userHomeworkUnitId),
      );
      if (!owner) throw new Error(`There is no exercise "${userHomeworkUnitId}".`);
      const unit = findUnit(owner, userHomeworkUnitId);
      Object.assign(unit, { comments: comment(comments), viewedOn: null, score: score ?? unit.score });
      push.notify(owner.userId, NOTICE.reply, countWork(ownedBy(owner.userId)));
    },

    /** A teacher takes a homework back from one student. */
    recall(userHomeworkId: string) {
      const recalled = userHomework(userHomeworkId);
      if (!recalled) throw new Error(`There is no homework "${userHomeworkId}".`);
      remove([userHomeworkId]);
      push.notify(recalled.userId, NOTICE.recall, { userHomeworkId });
    },

    /** A student leaves a class, and with it the homework that isn't done. */
    leaveClass(userId: string, classId = 'beginners') {
      const schoolClass = school.findClass(classId);
      schoolClass.students = schoolClass.students.filter((student) => student !== userId);
      const left = homeworks
        .filter((each) => each.userId === userId && each.classId === classId && each.endOn === null)
        .map(({ userHomeworkId }) => userHomeworkId);
      remove(left);
      push.notify(userId, NOTICE.removal, left);
    },
  };
  return { routes, controls };
}) satisfies Subject;
