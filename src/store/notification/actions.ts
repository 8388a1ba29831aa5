import { NotificationActionTypes as Types } from './actionTypes';

/** A homework of the user, with the fields that the lists show. */
export type NewAssignment = {
  userHomeworkId: string;
  homeworkAssignmentId: string;
  homeworkId: string;
} & Record<string, unknown>;
export type NewReply = { replyCount: number; reviewCount: number };
export type NewClass = { id: string } & Record<string, unknown>;

/** What a notice that has arrived means for the lists. The slices of the screens that show them answer. */
export const NotificationActions = {
  /** The `id` is the conversation's. */
  receivedNewMessage: (data: { id?: unknown }) => ({ type: Types.RECEIVED_NEW_MESSAGE, data }),
  receivedNewAssignment: (data: NewAssignment) => ({ type: Types.RECEIVED_NEW_ASSIGNMENT, data }),
  receivedNewReply: (data: NewReply) => ({ type: Types.RECEIVED_NEW_REPLY, data }),
  receivedAssignmentRecall: (data: { userHomeworkId: string }) => ({
    type: Types.RECEIVED_ASSIGNMENT_RECALL,
    data,
  }),
  receivedNewClass: (data: NewClass) => ({ type: Types.RECEIVED_NEW_CLASS, data }),
  /** The `userHomeworkId` of each homework that goes with the class. */
  receivedRemoveFromClass: (data: string[]) => ({ type: Types.RECEIVED_REMOVE_FROM_CLASS, data }),
};
