/*
 * Joins drafts that have left the composer to the conversation's sends, so that a reader finds
 * both in one list. Subscribers hear of changes in either source, and a draft drops out once a
 * send or a recent message has its clientId. Between changes the same object is returned, for
 * readers that compare by identity.
 */
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { OutgoingSend, SendDraft } from "@/renderer/chat/model/draft";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import type { ComposerState } from "@/renderer/composer/composer-model";
import { anyOf } from "@/renderer/platform/state/emitter";
import { type Observable, selectFrom } from "@/renderer/platform/state/observable";
import { oncePer } from "@/renderer/platform/state/once-per";

/**
 * The conversation with the messages that have left the composer and aren't the engine's yet. What is sent after a spoken
 * message waits there for its words.
 */
export function withUnderWay(
  conversation: Observable<ConversationSnapshot>,
  composer: Observable<ComposerState>,
): Observable<ConversationSnapshot> {
  const underWay = selectFrom(composer, (state) => state.underWay);
  let last: readonly unknown[] = [];
  let joined = conversation.getSnapshot();

  // A plain call would make a new object with a later createdAt on each join, hence oncePer.
  const asSend = oncePer((draft: SendDraft): OutgoingSend => {
    const { clientId = "" } = draft;
    const state = { deliveryState: "sending", isHidden: false, forwarded: false } as const;
    return { ...draft, ...state, clientId, createdAt: new Date() };
  });

  return {
    subscribe: anyOf(conversation, underWay).subscribe,
    getSnapshot() {
      const snapshot = conversation.getSnapshot();
      const drafts = underWay.getSnapshot();
      if (last[0] === snapshot && last[1] === drafts) return joined;
      last = [snapshot, drafts];
      const { sends, messages } = snapshot;
      // With two drafts, the last two messages are searched besides the sends. With none,
      // slice(-0) would take the whole list, but then there is no draft to ask about.
      const isKnown = ({ clientId }: SendDraft) =>
        [...sends, ...messages.slice(-drafts.length)].some((each) => each.clientId === clientId);
      const missing = drafts.filter((draft) => hasContent(draft) && !isKnown(draft)).map(asSend);
      joined = missing.length > 0 ? { ...snapshot, sends: [...sends, ...missing] } : snapshot;
      return joined;
    },
  };
}
