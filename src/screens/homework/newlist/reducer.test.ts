import '#/assemble';

import { expect, test } from 'vitest';

import { type Completion, homeworkRunner } from '#/services/homework/steps';
import { NotificationActions } from '#/store/notification/actions';
import { homeworkList } from './reducer';

const homework = (id: string, status: number) => ({
  userHomeworkId: `u${id}`,
  homeworkId: `h${id}`,
  homeworkAssignmentId: `a${id}`,
  status,
});
const state = {
  ...homeworkList.INITIAL_STATE,
  newList: [homework('1', 0), homework('2', 1)],
  historyList: [homework('3', 4)],
};

const { completeHomework, startHomework, updateUnitResult } = homeworkRunner;
const complete = (data: Completion) => ({ type: completeHomework.SUCCESS, data });

test.each([
  [
    'a graded homework goes into the history',
    complete({ userHomeworkId: 'u1', status: 4 }),
    'u2:1 | u1:4 u3:4',
  ],
  ['also when that names it already', complete({ userHomeworkId: 'u2', status: 4 }), 'u1:0 | u2:4 u3:4'],
  [
    'one that a teacher has to see leaves, and the service tells where to',
    complete({ userHomeworkId: 'u1', status: 2 }),
    'u2:1 | u3:4 | to refresh',
  ],
  ['one that isn’t whole stays', complete({ userHomeworkId: 'u1', status: 1 }), 'u1:1 u2:1 | u3:4'],
  ['so does one that waits for a network', complete({ userHomeworkId: 'u1' }), 'u1:- u2:1 | u3:4'],
  ['a stranger changes nothing', complete({ userHomeworkId: 'u9', status: 4 }), 'u1:0 u2:1 | u3:4'],
  ['a start', { type: startHomework.SUCCESS, data: { userHomeworkId: 'u1' } }, 'u1:1 u2:1 | u3:4'],
  ['a first result', { type: updateUnitResult.SUCCESS, data: { userHomeworkId: 'u1' } }, 'u1:1 u2:1 | u3:4'],
  ['a new homework', NotificationActions.receivedNewAssignment(homework('4', 0)), 'u4:0 u1:0 u2:1 | u3:4'],
  ['a recall', NotificationActions.receivedAssignmentRecall({ userHomeworkId: 'u3' }), 'u1:0 u2:1 | '],
  ['a class that was left', NotificationActions.receivedRemoveFromClass(['u1', 'u3']), 'u2:1 | '],
])('%s', (_, action, expected) => {
  const { newList, historyList, needRefresh } = homeworkList.reducer.reducer(state, {
    parentType: 'any',
    ...action,
  });
  const lists = [newList, historyList].map((list) =>
    list?.map(({ userHomeworkId, status = '-' }) => `${userHomeworkId}:${status}`).join(' '),
  );
  if (needRefresh) lists.push('to refresh');
  expect(lists.join(' | ')).toBe(expected);
});
