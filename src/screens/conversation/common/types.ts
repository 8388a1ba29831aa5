import type { UserIcon } from '#/components/ui/Avatar';
import type { Person } from '#/navigation/params';

export type Time = { dateTime: string };

/** A member. Who was picked from a search has a `photo` in place of the icon. */
export type Participant = Person & { icon?: UserIcon };

export type ChatMessage = { messageId: string; message: string; createdOn?: Time };

/** Messages that one person has sent in a row. */
export type ChatMessageGroup = {
  createdOn: Time;
  /** Null for somebody who isn't there any more. */
  creator: { id: string; fullName: string; icon?: UserIcon } | null;
  isFromOther: boolean;
  creatorLink?: string;
  messagesList: ChatMessage[];
};

export type ChatDayGroup = { dateStr: string; conversationList: ChatMessageGroup[] };

/** A conversation with those of its messages that are loaded, the oldest first. */
export type ChatViewModel = {
  id: string;
  subject: string;
  participantsCount: number;
  participantsList?: Participant[];
  /** How many messages the service has. */
  totalMessagesCount: number;
  messagesDic: ChatDayGroup[];
};

/** What the hub tells of a new message. */
export type HubMessage = {
  conversationId: string;
  conSubject: string;
  messageId: string;
  message: string;
  createdOn: Time;
  dateStr: string;
  fromUserId: string;
  fromUserName: string;
  fromUserIcon?: string;
  creatorLink?: string;
  /** False in the sender's own other windows. */
  isFromOthers: boolean;
};

export type HubRemoval = { conversationId: string; messageId: string };
export type HubTyping = { conversationId: string; fromUserName: string };

export const firstMessageOf = (day?: ChatDayGroup) => day?.conversationList?.[0]?.messagesList?.[0];
