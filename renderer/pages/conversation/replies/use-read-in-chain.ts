import { useState } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import { firstIndexNotBefore } from "@/renderer/chat/store/ordering";
import { useNavShown } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { useReadInSight, useShownReplies } from "@/renderer/threads/thread-in-sight";
import { branchRootOf } from "@/renderer/transcript/rows/message-index";

/** Replies are read here too, wherever the chat beside them stands. Takes whether the newest one is in view. */
export function useReadInChain(
  conversation: Conversation,
  rootId: string,
): (isNewestInView: boolean) => void {
  const [isNewestInView, setNewestInView] = useState(false);
  const newestId = useStorePart(conversation, (snapshot) => newestIfUnreadIsIn(rootId, snapshot));
  // Another page can lie on top of them.
  const isInSight = useShownReplies(rootId, useNavShown());
  useReadInSight(isInSight, isNewestInView ? newestId : undefined, conversation.markRead);
  return setNewestInView;
}

/** A chat has one mark for all that was read, which mustn't pass what stands only in the chat itself. */
function newestIfUnreadIsIn(
  rootId: string,
  { messages, lastReadMessageId = "", status }: ConversationSnapshot,
): string | undefined {
  if (status !== "live") return undefined;
  const unread = messages.slice(firstIndexNotBefore(messages, ({ id }) => id <= lastReadMessageId));
  return unread.every((message) => branchRootOf(message) === rootId) ? unread.at(-1)?.id : undefined;
}
