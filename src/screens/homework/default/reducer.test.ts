import '#/assemble';

import { expect, test } from 'vitest';

import { historyViewer, reviewRunner } from '#/services/homework/steps';
import { NotificationActions } from '#/store/notification/actions';
import { homeTab } from './reducer';

const homework = (id: string) => ({
  userHomeworkId: `u${id}`,
  homeworkId: `h${id}`,
  homeworkAssignmentId: `a${id}`,
});
const state = {
  ...homeTab.INITIAL_STATE,
  newHomeworks: [homework('1'), homework('2')],
  replyCount: 1,
  reviewCount: 1,
};

const viewed = (unitType: string, score: number | null, reviewedOn?: string) => ({
  type: historyViewer.replyUnit.SUCCESS,
  parentType: historyViewer.replyUnit.ASYNC,
  unit: { userHomeworkUnitId: '1', unitType, score, reviewedOn },
});

test('what moves up to the top is looked after', () => {
  const [first, second] = state.newHomeworks as [object, object];
  const recall = NotificationActions.receivedAssignmentRecall({ userHomeworkId: 'u1' });
  const needsUpdate = (...newHomeworks: object[]) =>
    homeTab.reducer.reducer({ ...state, newHomeworks } as never, recall).needUpdateInBackground;
  expect(needsUpdate(first, second)).toBe(true);
  expect(needsUpdate(first, { ...second, download: true })).toBe(false);
  expect(needsUpdate(second, first)).toBe(false);
});

test.each([
  [
    'a new homework comes on top',
    NotificationActions.receivedNewAssignment(homework('3')),
    'u3 u1 u2, 1 1, u3',
  ],
  [
    'one that is listed already changes nothing',
    NotificationActions.receivedNewAssignment({ ...homework('3'), homeworkAssignmentId: 'a2' }),
    'u1 u2, 1 1, ',
  ],
  [
    'a recalled one goes',
    NotificationActions.receivedAssignmentRecall({ userHomeworkId: 'u1' }),
    'u2, 1 1, ',
  ],
  ['so do those of a class', NotificationActions.receivedRemoveFromClass(['u1', 'u2', 'u9']), ', 1 1, '],
  [
    'a notice of replies brings both numbers',
    NotificationActions.receivedNewReply({ replyCount: 4 } as never),
    'u1 u2, 4 0, ',
  ],
  ['a question was reviewed', { type: reviewRunner.reviewUnit.SUCCESS }, 'u1 u2, 1 0, '],
  ['and comes again', { type: reviewRunner.RESTART_UNIT }, 'u1 u2, 1 2, '],
  ['a wrong spoken answer is to be reviewed', viewed('POKA2', 0.65), 'u1 u2, 0 2, '],
  ['a good one is not', viewed('POKA2', 0.7), 'u1 u2, 0 1, '],
  ['elsewhere only all is good', viewed('POAB1', 0.99), 'u1 u2, 0 2, '],
  ['what was reviewed is not to be reviewed again', viewed('POAB1', 0, '2026-01-01'), 'u1 u2, 0 1, '],
  ['nor what nobody has graded', viewed('PSAB1', null), 'u1 u2, 0 1, '],
])('%s', (_, action, expected) => {
  const { newHomeworks, replyCount, reviewCount, receivedUserHomeworkId } = homeTab.reducer.reducer(
    state,
    action,
  );
  const ids = newHomeworks.map(({ userHomeworkId }) => userHomeworkId).join(' ');
  expect(`${ids}, ${replyCount} ${reviewCount}, ${receivedUserHomeworkId}`).toBe(expected);
});
