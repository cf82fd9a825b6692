/*
 * Moves what was begun in deleted chains into the set-aside of the chat's own composer. It goes
 * through the store on mount and again whenever the conversation changes, passing over other
 * threads and the chain that is open.
 */
import { useEffect } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { REPLY } from "@/renderer/chat/outbox/begun-replies";
import { ownPartOf } from "@/renderer/chat/outbox/draft-content";
import { type SetAside, setAsideInChains } from "@/renderer/composer/set-aside";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { shownMessages } from "@/renderer/pages/conversation/shown-messages";
import { isShown } from "@/renderer/transcript/rows/message-index";

/** Nothing leads to a chain that has been deleted, so what was begun in it is offered by the chat's own composer. */
export function useStrandedReplies(
  { session, conversation }: Pick<ConversationParts, "session" | "conversation">,
  setAside: SetAside,
  openRootId: string | undefined,
): void {
  const { unfinished } = session.chat;
  useEffect(() => {
    const rescue = () => {
      // The spread makes a list of its own, so taking entries out of the store doesn't disturb the
      // loop.
      for (const { place, value } of [...unfinished.find(REPLY), ...setAsideInChains(unfinished)]) {
        const { threadId, id = "", owner: rootId = id } = place;
        if (threadId !== conversation.threadId || rootId === openRootId) continue;
        if (!isChainDeleted(conversation, rootId)) continue;
        // Taken out first, so that another run finds nothing here to add a second time.
        unfinished.set(place, undefined);
        setAside.add(ownPartOf(value));
      }
    };
    // The chain may have been deleted before this mounted, and the subscription only tells of
    // later changes.
    rescue();
    return conversation.subscribe(rescue);
  }, [unfinished, conversation, setAside, openRootId]);
}

/** With all of its replies. */
export function isChainDeleted(conversation: Pick<Conversation, "getSnapshot">, rootId: string): boolean {
  const messages = shownMessages(conversation.getSnapshot());
  const hasReplies = () => messages.some((each) => each.conversationBranchId === rootId && isShown(each));
  // A root that isn't among the shown messages gives false, so a draft isn't moved for a chain
  // that merely isn't loaded.
  return messages.some(({ id, deletedAt }) => id === rootId && deletedAt) && !hasReplies();
}
