import { complete, describeHomework, STATUS, summarize, type UserHomework } from './school/School';
import { Refusal, type Routes, record, text, type UserCall } from './service';

const UNIT_NOT_EXIST = 123;
const HOMEWORK_NOT_EXIST = 124;

const homeworksOf = ({ school, account }: UserCall) =>
  school.homeworks.filter(({ userId }) => userId === account.id);

const findHomework = (call: UserCall, id: unknown) => {
  const found = homeworksOf(call).find(({ userHomeworkId }) => userHomeworkId === id);
  if (!found) throw new Refusal(HOMEWORK_NOT_EXIST, 'The homework does not exist any more.');
  return found;
};

const findUnit = ({ units }: UserHomework, id: unknown) => {
  const found = units.find(({ userHomeworkUnitId }) => userHomeworkUnitId === id);
  if (!found) throw new Refusal(UNIT_NOT_EXIST, 'The unit does not exist any more.');
  return found;
};

/** Times come as milliseconds or as text. */
const time = (value: unknown) =>
  value === undefined || value === null ? null : new Date(value as string | number).toISOString();

const isNew = ({ status }: UserHomework) => status < STATUS.done;

/** One page of the new homework or of the past one, counted from 1. */
const page = (call: UserCall, wantsNew: boolean, size: number, index = 1) => {
  const all = homeworksOf(call).filter((homework) => isNew(homework) === wantsNew);
  return {
    userHomeworks: all.slice((index - 1) * size, index * size).map(summarize),
    totalCount: all.length,
  };
};

export const homeworkRoutes: Routes = {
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
      if (using.length === 0) throw new Refusal(HOMEWORK_NOT_EXIST, 'The homework does not exist any more.');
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
  '/mobile/homework/unit/loadscreenview': {
    answer: (call) => ({
      userHomeworkDetails: describeHomework(findHomework(call, record(call.fields.searchVO).userHomeworkId)),
      recordConfig: call.account.recordSetting,
      offlineEnabled: true,
    }),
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
      const { score, answer, files, startOn, endOn } = record(unitResult);
      Object.assign(unit, {
        score: score ?? null,
        answer: answer ?? null,
        files: files ? JSON.stringify(files) : null,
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
      const homework = homeworksOf(call).find(({ units }) =>
        units.some((unit) => unit.userHomeworkUnitId === id),
      );
      if (!homework) throw new Refusal(UNIT_NOT_EXIST, 'The unit does not exist any more.');
      Object.assign(findUnit(homework, id), {
        startOn: null,
        endOn: null,
        score: null,
        answer: null,
        files: null,
      });
      return { userHomeworkId: homework.userHomeworkId, userHomeworkUnitId: id };
    },
  },
};
