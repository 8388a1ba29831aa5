import { randomUUID } from 'node:crypto';

import { describePerson, type School } from './School';

export type Message = { id: string; from: string; html: string; on: number };

export type Conversation = {
  id: string;
  type: 'classgroup' | 'group';
  subject: string;
  createdBy: string;
  createdOn: number;
  members: string[];
  /** The latest last. */
  messages: Message[];
  /** When each member has last looked. */
  seen: Record<string, number>;
  /** Who wants no notices of it. */
  muted: string[];
  /** Who has removed it from the own list, until somebody says something again. */
  hidden: string[];
};

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

export const addMessage = (conversation: Conversation, from: string, html: string, on = Date.now()) => {
  const message = { id: randomUUID(), from, html, on };
  conversation.messages.push(message);
  conversation.hidden = [];
  return message;
};

export const newConversation = (
  given: Pick<Conversation, 'type' | 'subject' | 'createdBy' | 'members'> & Partial<Conversation>,
): Conversation => ({
  id: randomUUID(),
  createdOn: Date.now(),
  messages: [],
  seen: {},
  muted: [],
  hidden: [],
  ...given,
});

type Line = [from: string, text: string];

const COOKING: Line[] = [
  ['student', 'What shall we cook this week?'],
  ['student2', '饺子！'],
  ['student', 'Again? 😄'],
  ['lin', '番茄炒蛋很容易。'],
  ['student2', '我有鸡蛋，没有番茄。'],
  ['student', "I'll bring tomatoes and rice."],
  ['lin', '太好了！六点见。'],
  ['student', 'See you at six 👍'],
  ['student2', '谁洗碗？'],
  ['student', 'Not me!'],
];

/** What was said before anybody opens the app. */
export function firstConversations({ classes }: School): Conversation[] {
  const now = Date.now();
  const talk = (conversation: Conversation, begin: number, lines: Line[], pause = 2 * MINUTE) => {
    for (const [i, [from, text]] of lines.entries()) addMessage(conversation, from, text, begin + i * pause);
    return conversation;
  };
  const ofClasses = classes.map(({ id, name, teacher, students, others = [] }) =>
    newConversation({
      id: `Class-${id}`,
      type: 'classgroup',
      subject: name,
      createdBy: teacher.id,
      createdOn: now - 30 * DAY,
      members: [teacher.id, ...students, ...others.map((other) => other.id)],
    }),
  );
  const [beginners, readers] = ofClasses as [Conversation, Conversation];
  talk(beginners, now - 3 * HOUR, [
    ['lin', '大家好！Write to me here whenever you have a question.'],
    ['student2', '好的，谢谢老师！'],
    ['lin', 'Tomorrow we meet in the big room 🎉'],
  ]);
  talk(readers, now - 2 * DAY, [
    ['tom', 'Please read the first two pages until Friday.'],
    ['nora', 'Is there a recording?'],
    ['tom', 'Yes, it comes with the homework.'],
  ]);

  const friends = { type: 'group', createdBy: 'student', members: ['student', 'student2'] } as const;
  const two = newConversation({
    ...friends,
    id: 'Mia-Jun',
    subject: 'Mia, Jun',
    members: [...friends.members],
  });
  talk(two, now - DAY, [
    ['student', 'Are you on the train already?'],
    ['student2', '对，八点到。'],
    ['student2', '车站见！'],
  ]);
  const cooking = newConversation({
    ...friends,
    id: 'Cooking',
    subject: 'Cooking together',
    members: [...friends.members, 'lin'],
  });
  for (let day = 8; day > 0; day -= 1) talk(cooking, now - (day + 1) * DAY, COOKING, 5 * MINUTE);

  const all = [beginners, two, cooking, readers];
  // What was said lately is new to the students.
  for (const conversation of all)
    for (const member of conversation.members) conversation.seen[member] = now - 4 * HOUR;
  return all;
}

const dayOf = (time: number) => new Date(time).toDateString();
/** "Mar 10 14:32" */
const shortTime = (time: number) =>
  `${new Date(time).toLocaleDateString('en-US', { month: 'short', day: 'numeric' })} ${new Date(time).toTimeString().slice(0, 5)}`;
const dateOf = (time: number) => ({ dateTime: new Date(time).toISOString() });

const person = (school: School, id: string) => {
  const found = school.findPerson(id);
  return found ? describePerson(found) : { id, fullName: id, icon: { photo: '' } };
};

export const describeMembers = (school: School, { members }: Conversation) =>
  members.map((id) => person(school, id));

/** Messages by day, and within it by who has said several in a row. */
export function describeMessages(school: School, messages: Message[], userId: string) {
  type Group = { createdOn: object; creator: { id: string }; messagesList: object[]; isFromOther: boolean };
  const days: { dateStr: string; conversationList: Group[] }[] = [];
  let last: Message | undefined;
  for (const message of messages) {
    const { id: messageId, from, html, on } = message;
    if (!last || dayOf(last.on) !== dayOf(on)) days.push({ dateStr: dayOf(on), conversationList: [] });
    const groups = days.at(-1)?.conversationList ?? [];
    if (groups.at(-1)?.creator.id !== from || on - (last?.on ?? 0) > 5 * MINUTE)
      groups.push({
        createdOn: dateOf(on),
        creator: person(school, from),
        isFromOther: from !== userId,
        messagesList: [],
      });
    groups.at(-1)?.messagesList.push({ messageId, message: html });
    last = message;
  }
  return days;
}

/** A row of the list of conversations. */
export function describeRow(school: School, conversation: Conversation, userId: string) {
  const { id, type, subject, messages, members, seen, createdBy, createdOn } = conversation;
  const latest = messages.at(-1);
  const unseen = messages.filter(({ from, on }) => from !== userId && on > (seen[userId] ?? 0)).length;
  const participantsList = describeMembers(school, conversation);
  return {
    conversationId: id,
    type,
    subject,
    avatars: participantsList.map(({ icon }) => icon),
    lastestMessage: latest?.html ?? '',
    updatedDate: shortTime(latest?.on ?? createdOn),
    unViewed: unseen > 0,
    unviewedMessageCount: unseen,
    participantsCount: members.length,
    participantsList,
    createdBy,
    createdDate: dateOf(createdOn),
  };
}

/** What the hub tells of a message. */
export function describeEvent(
  school: School,
  conversation: Conversation,
  { id, from, html, on }: Message,
  userId: string,
) {
  const { fullName, icon } = person(school, from);
  return {
    conversationId: conversation.id,
    conSubject: conversation.subject,
    messageId: id,
    message: html,
    createdOn: dateOf(on),
    dateStr: dayOf(on),
    fromUserId: from,
    fromUserName: fullName,
    fromUserIcon: icon.photo,
    creatorLink: '',
    isFromOthers: from !== userId,
  };
}
