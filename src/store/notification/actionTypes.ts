export const NotificationActionTypes = {
  RECEIVED_NEW_MESSAGE: 'notification.receivedNewMessage',
  RECEIVED_NEW_ASSIGNMENT: 'notification.receivedNewAssignment',
  RECEIVED_NEW_REPLY: 'notification.receivedNewReply',
  RECEIVED_ASSIGNMENT_RECALL: 'notification.receivedAssignmentRecall',
  RECEIVED_NEW_CLASS: 'notification.receivedNewClass',
  RECEIVED_REMOVE_FROM_CLASS: 'notification.receivedRemoveFromClass',
  /** The app has come back to the foreground. */
  APP_BECOME_ACTIVE: 'notification.appBecomeActive',
} as const;
