import { StatusEnum, TaskStatusEnum, type UserHomework } from './types';

/** Copies of tasks in a homework and its units; none until the homework has a list of its own. */
export function countTasks(homework: UserHomework | undefined, status: number): number {
  const { tasks, units = [] } = homework ?? {};
  if (!tasks) return 0;
  const all = [...tasks, ...units.flatMap((unit) => unit.tasks ?? [])];
  return all.filter((task) => task.status === status).length;
}

/** What the lists show of a homework: whether work on it waits on the device, else the service's own status. */
export function getLocalStatus(homework: UserHomework): number {
  if (countTasks(homework, TaskStatusEnum.Error) > 0) return StatusEnum.PendingWithError;
  if (countTasks(homework, TaskStatusEnum.New) === 0) return homework.status;
  return homework.units.every(({ endOn }) => endOn) ? StatusEnum.PendingSubmitting : StatusEnum.Pending;
}
