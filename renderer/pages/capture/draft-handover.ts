import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { type Draft, draftAfterSend, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { joinDrafts } from "@/renderer/chat/model/join-drafts";
import { draftsEqual } from "@/renderer/chat/outbox/draft-content";

type Chat = Pick<Conversation, "threadId" | "getDraft" | "setDraft">;

type DraftHandover = Readonly<{
  /** Adds what is written in the panel to its chat's draft. */
  give(chat: Chat, written: Draft): void;
  /** For what has been sent since. */
  takeBack(): void;
}>;

/**
 * The panel keeps what is written in it only until the client ends. An end can be called off after that was given to a
 * chat, and the person goes on in the panel: whatever is given next takes its place.
 */
export function createDraftHandover(): DraftHandover {
  let last: Readonly<{ chat: Chat; before: Draft; after: Draft; written: Draft }> | undefined;

  /** A draft that was changed there since stays. */
  function restore(): void {
    if (!last || !draftsEqual(last.chat.getDraft(), last.after)) return;
    last.chat.setDraft(last.before);
    last = undefined;
  }

  return {
    give(chat, written) {
      restore();
      const known = last?.chat.threadId === chat.threadId ? last.written : EMPTY_DRAFT;
      const before = chat.getDraft();
      const after = joinDrafts([before, draftAfterSend(written, known)]);
      chat.setDraft(after);
      last = { chat, before, after, written };
    },
    takeBack() {
      restore();
      last = undefined;
    },
  };
}
