import { setTimeout } from 'node:timers';

import { WRONG_INPUT } from './accounts';
import { Hub } from './hub';
import { NOTICE } from './push';
import {
  addMessage,
  type Conversation,
  describeEvent,
  describeMembers,
  describeMessages,
  describeRow,
  firstConversations,
  type Message,
  newConversation,
} from './school/conversations';
import { fullNameOf } from './school/School';
import { Refusal, type Routes, record, type Subject, text, type UserCall } from './service';

const HOUR = 60 * 60 * 1000;
const ANSWERS = [
  '好问题！We talk about it tomorrow.',
  '对！',
  'Listen to the recording once more, then tell me.',
];
/** How long a teacher thinks, and then types. */
const THINKING = 1500;
const TYPING = 2500;

const later = (work: () => void, milliseconds: number) => void setTimeout(work, milliseconds);
const list = (field: unknown) => (Array.isArray(field) ? field : []).map(record);

/** What people write to each other. */
export const conversations = (({ school, push, tokens }) => {
  let all = firstConversations(school);
  let answered = 0;

  const find = (id: unknown, userId: string): Conversation => {
    const found = all.find((conversation) => conversation.id === id);
    if (!found?.members.includes(userId)) throw new Refusal(WRONG_INPUT, 'There is no such conversation.');
    return found;
  };
  const ofCall = ({ fields, account }: UserCall) => find(fields.conversationId, account.id);

  const hub = new Hub(tokens, (userId, method, [id, messageId], line) => {
    const conversation = find(id, userId);
    if (method === 'NotifyConversationMessageAdded') {
      const message = conversation.messages.find((each) => each.id === messageId && each.from === userId);
      if (message) tellOf(conversation, message, line);
    } else if (method === 'NotifyConversationMessageRemoved')
      tellMembers(conversation, 'removeCoversationMessageFromPage', userId, { messageId }, line);
    else if (method === 'NotifyConversationMessageTyping') tellOfTyping(conversation, userId);
    else throw new Error(`There is no method "${method}".`);
  });

  const tellMembers = (
    { id: conversationId, members }: Conversation,
    event: string,
    from: string,
    data: object,
    line?: object,
  ) => {
    for (const member of members)
      hub.tell(member, event, { conversationId, ...data, isFromOthers: member !== from }, line);
  };

  const tellOf = (conversation: Conversation, message: Message, line?: object) => {
    for (const member of conversation.members)
      hub.tell(
        member,
        'addCoversationMessageToPage',
        describeEvent(school, conversation, message, member),
        line,
      );
  };

  const tellOfTyping = ({ id: conversationId, members }: Conversation, from: string) => {
    const found = school.findPerson(from);
    const data = { conversationId, fromUserName: found ? fullNameOf(found) : '' };
    for (const member of members)
      if (member !== from) hub.tell(member, 'coversationMessageTypingIndicatorPage', data);
  };

  /** Keeps a message. Devices that don't hear of it at once get a notice. */
  const store = (conversation: Conversation, from: string, html: string) => {
    if (!html.trim()) throw new Refusal(WRONG_INPUT, 'The message is empty.');
    const message = addMessage(conversation, from, html);
    all = [conversation, ...all.filter((each) => each !== conversation)];
    for (const member of conversation.members)
      if (member !== from && !conversation.muted.includes(member))
        push.notify(
          member,
          NOTICE.chat,
          { id: conversation.id },
          false,
          (signIn) => !hub.isConnected(signIn),
        );
    if (/[?？]/.test(html)) letTeacherAnswer(conversation, from);
    return message;
  };

  /** Apps pass on what their users do. One without a line to the hub can't: then the service does it. */
  const passOn = ({ signIn }: UserCall, tell: () => void) => {
    if (!hub.isConnected(signIn)) tell();
  };

  const say = (userId: string, conversationId: string, html: string) => {
    const conversation = find(conversationId, userId);
    tellOf(conversation, store(conversation, userId, html));
  };

  const letTeacherAnswer = (conversation: Conversation, from: string) => {
    const isTeacher = (id: string) => id !== from && school.findPerson(id)?.role === 'Teacher';
    const teacher = conversation.members.find(isTeacher);
    if (!teacher) return;
    const reply = ANSWERS[answered++ % ANSWERS.length] ?? '';
    later(() => tellOfTyping(conversation, teacher), THINKING);
    later(() => {
      if (conversation.members.includes(teacher)) say(teacher, conversation.id, reply);
    }, THINKING + TYPING);
  };

  const look = ({ seen }: Conversation, userId: string) => {
    seen[userId] = Date.now();
  };

  /** The user's conversations in which a text is found, the latest first, and how many he has in all. */
  const rows = ({ account, fields }: UserCall, sought = '') => {
    const own = all.filter(
      ({ members, hidden }) => members.includes(account.id) && !hidden.includes(account.id),
    );
    const found = own
      .map((conversation) => describeRow(school, conversation, account.id))
      .filter(({ subject, lastestMessage, participantsList }) =>
        [subject, lastestMessage, ...participantsList.map(({ fullName }) => fullName)].some((name) =>
          name.toLowerCase().includes(sought.toLowerCase()),
        ),
      );
    return { conversationsList: found.slice(0, Number(fields.top)), conversationsCount: own.length };
  };

  const PATH = '/mobile/conversation';
  const routes: Routes = {
    ...hub.routes,
    [`${PATH}/generatesignalraccesstoken`]: {
      answer: ({ account, signIn }) => ({
        userId: account.id,
        expiration: new Date(Date.now() + HOUR).toISOString(),
        userToken: tokens.issue(account.id, signIn).accessToken,
      }),
    },
    [`${PATH}/classchatlist`]: { answer: (call) => ({ listVm: rows(call) }) },
    [`${PATH}/search`]: { answer: (call) => rows(call, text(call.fields.text)) },

    [`${PATH}/:conversationId/detail`]: {
      answer: (call) => {
        const conversation = ofCall(call);
        look(conversation, call.account.id);
        const { id, subject, members, messages } = conversation;
        return {
          id,
          subject,
          participantsCount: members.length,
          participantsList: describeMembers(school, conversation),
          totalMessagesCount: messages.length,
          messagesDic: describeMessages(school, messages.slice(-Number(call.fields.top)), call.account.id),
        };
      },
    },
    [`${PATH}/:conversationId/historicalmessages`]: {
      answer: (call) => {
        const { messages } = ofCall(call);
        const before = messages.slice(
          0,
          messages.findIndex(({ id }) => id === call.fields.lastMessageId),
        );
        return describeMessages(school, before.slice(-Number(call.fields.top)), call.account.id);
      },
    },
    [`${PATH}/:conversationId/updatelastviewdate`]: {
      answer: (call) => look(ofCall(call), call.account.id),
    },
    [`${PATH}/:conversationId/remove`]: {
      answer: (call) => void ofCall(call).hidden.push(call.account.id),
    },

    [`${PATH}/addnewmessage`]: {
      answer: (call) => {
        const conversation = ofCall(call);
        const message = store(conversation, call.account.id, text(call.fields.messageText));
        passOn(call, () => tellOf(conversation, message));
        return describeMessages(school, [message], call.account.id)[0];
      },
    },
    [`${PATH}/createconversation`]: {
      answer: (call) => {
        const { account, fields } = call;
        const { subject, messageBody, userList } = record(fields.conversationBasicVO);
        const chosen = list(userList).map(({ id }) => text(id));
        const members = [...new Set([account.id, ...chosen])].filter((id) => school.findPerson(id));
        const conversation = newConversation({
          type: 'group',
          subject: text(subject),
          createdBy: account.id,
          members,
        });
        const message = store(conversation, account.id, text(messageBody));
        passOn(call, () => tellOf(conversation, message));
        return {
          conversationId: conversation.id,
          participantsCount: members.length,
          messageVo: describeMessages(school, [message], account.id)[0],
        };
      },
    },
    [`${PATH}/removemessage`]: {
      answer: (call) => {
        const { account, fields } = call;
        const isMeant = ({ id, from }: Message) => id === fields.messageId && from === account.id;
        const conversation = all.find(({ messages }) => messages.some(isMeant));
        if (!conversation) throw new Refusal(WRONG_INPUT, 'There is no such message.');
        conversation.messages = conversation.messages.filter((message) => !isMeant(message));
        const { messageId } = fields;
        passOn(call, () =>
          tellMembers(conversation, 'removeCoversationMessageFromPage', account.id, { messageId }),
        );
      },
    },
  };

  const findPeople = ({ account, fields }: UserCall) => {
    const { firstName, lastName = '' } = record(fields.searchVO);
    const has = (name: string, part: unknown) => name.toLowerCase().includes(text(part).toLowerCase());
    return school.people
      .filter(({ id }) => id !== account.id)
      .filter((person) =>
        lastName
          ? has(person.firstName, firstName) && has(person.lastName, lastName)
          : has(fullNameOf(person), firstName),
      )
      .map((person) => ({
        id: person.id,
        fullName: fullNameOf(person),
        photo: person.photo,
        role: person.role,
      }));
  };

  const memberRoutes: Routes = {
    [`${PATH}/searchuser`]: {
      answer: (call) => ({ pagedUser: { userList: findPeople(call).slice(0, 20) } }),
    },
    [`${PATH}/loadgroupuserview`]: {
      answer: (call) => {
        const conversation = ofCall(call);
        const members = describeMembers(school, conversation);
        return {
          groupChatVm: {
            subject: conversation.subject,
            participantsCount: members.length,
            participantsList: members.slice(0, Number(call.fields.top)),
            disabledPushNotification: conversation.muted.includes(call.account.id),
            avatars: members.map(({ icon }) => icon),
          },
        };
      },
    },
    [`${PATH}/:conversationId/userlist`]: { answer: (call) => describeMembers(school, ofCall(call)) },
    [`${PATH}/:conversationId/updatenotification`]: {
      answer: (call) => {
        const conversation = ofCall(call);
        const { id } = call.account;
        const others = conversation.muted.filter((userId) => userId !== id);
        conversation.muted = conversation.muted.includes(id) ? others : [...others, id];
      },
    },
    [`${PATH}/:conversationId/updatesubject`]: {
      answer: (call) => {
        const subject = text(call.fields.newSubject);
        if (!subject.trim()) throw new Refusal(WRONG_INPUT, 'The name is empty.');
        ofCall(call).subject = subject;
      },
    },
    [`${PATH}/:conversationId/addusers`]: {
      answer: (call) => {
        const conversation = ofCall(call);
        const added = list(call.fields.userList).map(({ id }) => text(id));
        const known = added.filter((id) => school.findPerson(id));
        conversation.members = [...new Set([...conversation.members, ...known])];
      },
    },
    [`${PATH}/:conversationId/removeuser`]: {
      answer: (call) => {
        const conversation = ofCall(call);
        const userId = text(call.fields.userId);
        if (conversation.type === 'classgroup') throw new Refusal(WRONG_INPUT, 'Nobody leaves a class here.');
        if (userId !== call.account.id && conversation.createdBy !== call.account.id)
          throw new Refusal(WRONG_INPUT, 'Only who began the conversation takes others out.');
        conversation.members = conversation.members.filter((id) => id !== userId);
      },
    },
  };

  const controls = {
    /** Somebody writes into a conversation. */
    say,
    /** Cuts the lines on which the apps hear of messages. They open new ones. */
    dropHub: () => hub.drop(),
  };
  return { routes: { ...routes, ...memberRoutes }, controls, sockets: hub.sockets };
}) satisfies Subject;
