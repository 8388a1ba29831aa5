import type { Person } from '#/navigation/params';
import { t } from '#/translations';
import type { Participant } from './types';

/** What the service calls a conversation that nobody has named. */
export const NO_SUBJECT = 'Subject';

/** What a conversation is called; the word for "no name yet" in the user's language. */
export const shownSubject = (subject: string | undefined) =>
  !subject || subject === NO_SUBJECT ? t('screens.conversation.chat:subject') : subject;

/** Ids come as texts and as numbers. */
export const isSame = (a: unknown, b: unknown) => String(a) === String(b);

/** Adds those who aren't there yet. The user is always there, whether listed or not. */
export function withMembers(members: Participant[], added: Person[], userId: string | null): Participant[] {
  const all = [...members];
  for (const person of added)
    if (!isSame(person.id, userId) && !all.some(({ id }) => isSame(id, person.id))) all.push(person);
  return all;
}

type Named = { subject: string; participantsList?: Participant[] };

/** Without one member. A conversation without a name goes by those who remain. */
export function withoutMember<Conversation extends Named>(conversation: Conversation, userId: string) {
  const { subject, participantsList: members = [] } = conversation;
  const gone = members.findIndex(({ id }) => id === userId);
  if (gone < 0 && subject !== NO_SUBJECT) return conversation;
  const rest = members.filter((_, place) => place !== gone);
  const names = rest.map(({ fullName }) => fullName).join(', ');
  return {
    ...conversation,
    participantsList: conversation.participantsList && rest,
    subject: subject === NO_SUBJECT && names ? names : subject,
  };
}
