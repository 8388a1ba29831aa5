import type { UnknownAction } from 'redux';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { isRecord } from '#/common/utils/values';
import type { Destination } from '#/navigation/params';
import { NotificationActions } from '#/store/notification/actions';

/** What the teaching service tells with a notice, whichever push service has brought it. */
export type Notice = { type: number; extraData?: unknown };

/** The `type` of a notice. */
export const PushNotificationType = {
  NEW_MESSAGE: 0,
  NEW_REPLY: 2,
  NEW_ASSIGNMENT: 3,
  NEW_CLASS: 4,
  ASSIGNMENT_RECALL: 5,
  REMOVE_FROM_CLASS: 6,
} as const;

type Kind = {
  /** Tells the lists of the arrival. */
  // biome-ignore lint/suspicious/noExplicitAny: each kind of notice has data of its own
  arrive?: (extraData: any) => UnknownAction;
  /** Its data is a list, not a record. */
  bringsList?: boolean;
  /** Where a tap leads. */
  open?: (extraData: unknown) => Destination | undefined;
};

const { conversation, homework, me } = NamespaceRegistry.screens;

const kinds: Partial<Record<number, Kind>> = {
  [PushNotificationType.NEW_MESSAGE]: {
    arrive: NotificationActions.receivedNewMessage,
    open: (extraData) => {
      const { id } = (extraData ?? {}) as { id?: unknown };
      // It comes from outside: a record would go wherever the chat takes its id.
      const isId = (typeof id === 'string' && id !== '') || typeof id === 'number';
      return isId ? [conversation.chat, { conversationId: String(id) }] : undefined;
    },
  },
  [PushNotificationType.NEW_REPLY]: {
    arrive: NotificationActions.receivedNewReply,
    open: () => [homework.homeworkhistory, { type: 1 }],
  },
  [PushNotificationType.NEW_ASSIGNMENT]: {
    arrive: NotificationActions.receivedNewAssignment,
    open: () => [homework.newlist, { activeTab: 0 }],
  },
  [PushNotificationType.NEW_CLASS]: {
    arrive: NotificationActions.receivedNewClass,
    open: () => [me.myClass],
  },
  [PushNotificationType.ASSIGNMENT_RECALL]: { arrive: NotificationActions.receivedAssignmentRecall },
  [PushNotificationType.REMOVE_FROM_CLASS]: {
    arrive: NotificationActions.receivedRemoveFromClass,
    bringsList: true,
  },
};

/** It comes from outside: the lists couldn't bear data of another form. */
export function arrivalOf({ type, extraData }: Notice): UnknownAction | undefined {
  const { arrive, bringsList } = kinds[type] ?? {};
  const fits = bringsList ? Array.isArray(extraData) : isRecord(extraData);
  return fits ? arrive?.(extraData) : undefined;
}

export const destinationOf = ({ type, extraData }: Notice): Destination | undefined =>
  kinds[type]?.open?.(extraData);
