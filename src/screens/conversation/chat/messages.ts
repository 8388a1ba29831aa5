import type { UserIcon } from '#/components/ui/Avatar';
import type { ChatDayGroup, ChatMessage, ChatMessageGroup, ChatViewModel, HubMessage } from '../common/types';

/** A message with all that is shown of it. */
export type ChatItem = {
  _id: string;
  /** A web text. */
  text: string;
  createdAt?: string;
  user: { _id: string; name: string; avatar?: UserIcon };
};

const messagesOf = (days: ChatDayGroup[]) =>
  days.flatMap(({ conversationList }) => conversationList.flatMap(({ messagesList }) => messagesList));

export const oldestOf = ({ messagesDic }: ChatViewModel) => messagesOf(messagesDic)[0];

/** The last message, and when it was said. */
export function latestOf({ messagesDic }: ChatViewModel) {
  const group = messagesDic.at(-1)?.conversationList.at(-1);
  const last = group?.messagesList.at(-1);
  return group && last && { message: last.message, createdOn: last.createdOn ?? group.createdOn };
}

/** The days with only those messages that pass. Neither an empty day nor an empty group remains. */
const filterDays = (days: ChatDayGroup[], passes: (message: ChatMessage) => boolean): ChatDayGroup[] =>
  days.flatMap((day) => {
    const conversationList = day.conversationList.flatMap((group) => {
      const messagesList = group.messagesList.filter(passes);
      return messagesList.length > 0 ? [{ ...group, messagesList }] : [];
    });
    return conversationList.length > 0 ? [{ ...day, conversationList }] : [];
  });

/** The same message may come as an answer and from the hub. */
const newIn = ({ messagesDic }: ChatViewModel, days: ChatDayGroup[]) => {
  const known = new Set(messagesOf(messagesDic).map(({ messageId }) => messageId));
  return filterDays(days, ({ messageId }) => !known.has(messageId));
};

const timeOf = ({ conversationList }: ChatDayGroup) =>
  Date.parse(conversationList.at(-1)?.createdOn?.dateTime ?? '');

/** Adds what has just been said. After a break the hub tells things that are older than the user's own last words. */
export function addLatest(chat: ChatViewModel, day: ChatDayGroup): ChatViewModel {
  const added = newIn(chat, [day]);
  const { messagesDic: days } = chat;
  const place = days.findLastIndex((each) => !(timeOf(each) > timeOf(day))) + 1;
  return {
    ...chat,
    messagesDic: [...days.slice(0, place), ...added, ...days.slice(place)],
    totalMessagesCount: chat.totalMessagesCount + messagesOf(added).length,
  };
}

/** What the hub tells, as the service would answer it. */
export function dayOf({
  dateStr,
  messageId,
  message,
  createdOn,
  creatorLink,
  ...from
}: HubMessage): ChatDayGroup {
  const creator = { id: from.fromUserId, fullName: from.fromUserName, icon: { photo: from.fromUserIcon } };
  const messagesList = [{ messageId, message, createdOn }];
  return {
    dateStr,
    conversationList: [{ createdOn, creatorLink, isFromOther: from.isFromOthers, creator, messagesList }],
  };
}

export function removeMessage(chat: ChatViewModel, id: string): ChatViewModel {
  const messagesDic = filterDays(chat.messagesDic, ({ messageId }) => messageId !== id);
  const gone = messagesOf(chat.messagesDic).length - messagesOf(messagesDic).length;
  return gone > 0 ? { ...chat, messagesDic, totalMessagesCount: chat.totalMessagesCount - gone } : chat;
}

/** Puts older messages in front. A day that both sides have becomes one. */
export function addEarlier(chat: ChatViewModel, earlier: ChatDayGroup[]): ChatViewModel {
  let days = chat.messagesDic;
  for (const day of newIn(chat, earlier).reverse()) {
    const there = days.findIndex(({ dateStr }) => dateStr === day.dateStr);
    days =
      there < 0
        ? [day, ...days]
        : days.map((each, place) =>
            place === there
              ? { ...each, conversationList: [...day.conversationList, ...each.conversationList] }
              : each,
          );
  }
  return { ...chat, messagesDic: days };
}

/** A message stays the same item: its row needn't be drawn anew when others come. */
const items = new WeakMap<ChatMessage, ChatItem>();

function toItem(message: ChatMessage, { createdOn, creator }: ChatMessageGroup): ChatItem {
  const item = items.get(message) ?? {
    _id: message.messageId,
    text: `<div>${message.message}</div>`,
    createdAt: createdOn?.dateTime,
    user: { _id: creator?.id ?? '', name: creator?.fullName ?? '', avatar: creator?.icon },
  };
  items.set(message, item);
  return item;
}

/** What was loaded anew, with the older messages that were there already: whoever reads them keeps his place. */
export function keepEarlier(fresh: ChatViewModel, shown: ChatViewModel | null): ChatViewModel {
  const ids = shown ? messagesOf(shown.messagesDic).map(({ messageId }) => messageId) : [];
  const earlier = new Set(ids.slice(0, Math.max(0, ids.indexOf(oldestOf(fresh)?.messageId ?? ''))));
  return shown && earlier.size > 0
    ? addEarlier(
        fresh,
        filterDays(shown.messagesDic, ({ messageId }) => earlier.has(messageId)),
      )
    : fresh;
}

/** One item for each message, the newest first. */
export const toItems = ({ messagesDic }: ChatViewModel): ChatItem[] =>
  messagesDic
    .flatMap(({ conversationList }) => conversationList)
    .flatMap((group) => group.messagesList.map((message) => toItem(message, group)))
    .reverse();
