/** What the queues tell the store. */
export const BackgroundTaskActionTypes = {
  ADD_TASK: 'backgroundTask.addTask',
  TASK_DONE: 'backgroundTask.taskDone',
  TASK_FAILURE: 'backgroundTask.taskFailure',
} as const;
