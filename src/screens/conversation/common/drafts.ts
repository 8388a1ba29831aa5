import type { ParamsOf } from '#/navigation/params';
import { SessionHelper } from '#/store/session/SessionHelper';

/** What a conversation's draft goes by. One that hasn't begun is known by its members. */
export const draftOf = ({ conversationId, members = [] }: ParamsOf<'screens.conversation.chat'>) =>
  conversationId ?? members.map(({ id }) => id).join();

/** By user and conversation, as long as the app runs. */
const texts = new Map<string, string>();
const keyOf = (conversationId: string) => `${SessionHelper.get('userId')}|${conversationId}`;

/** What was written for a conversation and isn't sent, while it isn't open. Its input takes it over. */
export const drafts = {
  /** Goes below what waits there already. */
  keep(conversationId: string, text: string) {
    const key = keyOf(conversationId);
    const all = [texts.get(key), text].filter(Boolean).join('\n');
    if (all) texts.set(key, all);
  },

  take(conversationId: string): string {
    const key = keyOf(conversationId);
    const text = texts.get(key) ?? '';
    texts.delete(key);
    return text;
  },
};
