import type { ParamsOf } from '#/navigation/params';
import { SessionHelper } from '#/store/session/SessionHelper';

/** What a conversation's draft goes by. One that hasn't begun is known by its members. */
export const draftOf = ({ conversationId, members = [] }: ParamsOf<'screens.conversation.chat'>) =>
  conversationId ?? members.map(({ id }) => id).join();

/** By user and conversation, as long as the app runs. What couldn't be sent was written before the rest. */
const texts = new Map<string, { unsent: string[]; typed: string }>();
const keyOf = (conversationId: string) => `${SessionHelper.get('userId')}|${conversationId}`;
const NOTHING = { unsent: [], typed: '' };

/** What was written for a conversation and isn't sent, while it isn't open. Its input takes it over. */
export const drafts = {
  keep(conversationId: string, typed: string) {
    const key = keyOf(conversationId);
    texts.set(key, { ...NOTHING, ...texts.get(key), typed });
  },

  keepUnsent(conversationId: string, ...unsent: string[]) {
    const key = keyOf(conversationId);
    const { unsent: before, typed } = texts.get(key) ?? NOTHING;
    texts.set(key, { unsent: [...before, ...unsent], typed });
  },

  take(conversationId: string): string {
    const key = keyOf(conversationId);
    const { unsent, typed } = texts.get(key) ?? NOTHING;
    texts.delete(key);
    return [...unsent, typed].filter(Boolean).join('\n');
  },
};
