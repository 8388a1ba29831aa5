import type { ParamsOf } from '#/navigation/params';
import { draftOf, drafts } from '../common/drafts';
import { isSame } from '../common/members';

type Params = ParamsOf<'screens.conversation.chat'>;
/** Its first message is on its way. What is written meanwhile follows. */
export type Begun = { draft: number; waiting: string[] };
type Left = { params: Params; begun?: Begun };

/** The conversations over which tapped notices have opened others, the latest last. */
export class EarlierChats {
  private all: Left[] = [];

  /** Where the way back leads. */
  get last(): Params | undefined {
    return this.all.at(-1)?.params;
  }

  /** Leaves a conversation for another one. Who has been there before goes back, to what has begun there. */
  go(from: Left, to: Params): Begun | undefined {
    const there = this.all.findIndex(({ params }) => isSame(draftOf(params), draftOf(to)));
    const begun = this.all[there]?.begun;
    this.all = there < 0 ? [...this.all, from] : this.all.slice(0, there);
    return begun;
  }

  /** The first message of one has arrived, which gives it an id, or hasn't. */
  endDraft(draft: number | undefined, conversationId?: string) {
    const left = this.all.find(({ begun }) => begun && begun.draft === draft);
    if (!left) return;
    left.begun = undefined;
    if (!conversationId) return;
    drafts.keep(conversationId, drafts.take(draftOf(left.params)));
    left.params = { conversationId };
  }
}
