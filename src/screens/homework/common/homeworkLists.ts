import { isOnDevice } from '#/services/homework/OfflineDataLoader';
import { OfflineStorageHelper } from '#/services/homework/store/OfflineStorageHelper';
import type { HomeworkSummary } from '#/services/homework/store/types';

/** The homework that came with the latest notice, as long as its package is to be fetched. */
export type Received = { receivedHomeworkId: string; receivedUserHomeworkId: string };
export const nothingReceived: Received = { receivedHomeworkId: '', receivedUserHomeworkId: '' };

/** What a teacher has just given comes on top, unless the service has named it already. */
export function withGiven(list: HomeworkSummary[], given: HomeworkSummary) {
  const { homeworkId, userHomeworkId, homeworkAssignmentId } = given;
  const isKnown = list.some(
    (each) => each.userHomeworkId === userHomeworkId || each.homeworkAssignmentId === homeworkAssignmentId,
  );
  return isKnown
    ? { list, ...nothingReceived }
    : { list: [given, ...list], receivedHomeworkId: homeworkId, receivedUserHomeworkId: userHomeworkId };
}

/** The packages that a notice has made necessary between two drawings. */
export const justReceived = (now: Received, before: Received): string[] =>
  now.receivedHomeworkId && now.receivedUserHomeworkId !== before.receivedUserHomeworkId
    ? [now.receivedHomeworkId]
    : [];

export const without = <Item extends HomeworkSummary>(list: Item[], userHomeworkIds: string[]): Item[] =>
  list.filter(({ userHomeworkId }) => !userHomeworkIds.includes(userHomeworkId));

/** Whether a homework can be done without a network: its package is there, and the store knows the student's copy. */
export const isReady = async ({ homeworkId, userHomeworkId }: HomeworkSummary) =>
  (await isOnDevice(homeworkId)) && OfflineStorageHelper.userHomeworkExists(userHomeworkId);
