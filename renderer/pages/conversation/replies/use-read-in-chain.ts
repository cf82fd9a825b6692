import { type RefObject, useEffect, useLayoutEffect, useState } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { Message } from "@/renderer/chat/model/message";
import { firstIndexNotBefore, newestId } from "@/renderer/chat/store/ordering";
import { useNavShown } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { anyOf } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { useShownReplies } from "@/renderer/threads/thread-in-sight";
import type { Sight } from "@/renderer/transcript/list/sight";
import { authorOf, branchRootOf, isSaid } from "@/renderer/transcript/rows/message-index";
import type { TranscriptHandle } from "@/renderer/transcript/transcript";

export type Chain = Readonly<{ rootId: string; messages: readonly Message[]; viewerId: string }>;

/** How far the person has seen a chain, in this window. The chat's own mark passes over replies that it folds. */
const seenRecordOf = (rootId: string) => `replies:${rootId}`;

/** The first reply of somebody else that is new in this visit to the chat and that the person hasn't seen in its chain. */
export function firstNewReply(
  { rootId, messages, viewerId }: Chain,
  { visitMark, lastReadMessageId }: Pick<ConversationSnapshot, "visitMark" | "lastReadMessageId">,
): string | undefined {
  const mark = visitMark ?? lastReadMessageId;
  if (mark === undefined) return undefined;
  const seen = newestId(mark, sessionStorage.getItem(seenRecordOf(rootId)) ?? undefined) ?? mark;
  const isNews = (message: Message) =>
    message.id > seen && isSaid(message) && authorOf(message, viewerId) !== viewerId;
  return messages.find((message) => branchRootOf(message) && isNews(message))?.id;
}

/** Replies are read here too, wherever the chat beside them stands. What it returns is for their list. */
export function useReadInChain(
  conversation: Conversation,
  { rootId, messages, viewerId }: Chain,
  list: RefObject<TranscriptHandle | null>,
) {
  const [sight] = useState(() => createObservableValue<Sight | undefined>(undefined));
  // Another page can lie on top of them.
  const isInSight = useShownReplies(rootId, useNavShown());
  const status = useStorePart(conversation, (snapshot) => snapshot.status);
  const newId = firstNewReply({ rootId, messages, viewerId }, conversation.getSnapshot());

  // What comes while nobody is there waits where it begins.
  useLayoutEffect(() => {
    const isFollowing = list.current?.place() === undefined;
    if (newId && isFollowing && !isInSight.getSnapshot()) list.current?.showFrom(newId);
  }, [newId, isInSight, list]);

  useEffect(() => {
    if (status !== "live") return;
    const read = () => {
      const { above = "", to } = sight.getSnapshot()?.passed ?? {};
      if (to === undefined || !isInSight.getSnapshot()) return;
      const newId = firstNewReply({ rootId, messages, viewerId }, conversation.getSnapshot());
      // Whoever was led past it hasn't seen it.
      if (newId !== undefined && newId <= above) return;
      if (newId !== undefined && newId <= to) sessionStorage.setItem(seenRecordOf(rootId), to);
      markRead(conversation, rootId, to);
    };
    read();
    return anyOf(sight, isInSight).subscribe(read);
  }, [conversation, rootId, messages, viewerId, status, sight, isInSight]);

  return {
    isInSight,
    onSight: sight.set,
    onReturn() {
      // They pass the rest on purpose.
      sessionStorage.setItem(seenRecordOf(rootId), messages.at(-1)?.id ?? "");
      list.current?.returnToEnd();
    },
  };
}

/** A chat has one mark for all that was read, which mustn't pass what stands only in the chat itself. */
function markRead(conversation: Conversation, rootId: string, seenId: string): void {
  const { messages, lastReadMessageId = "" } = conversation.getSnapshot();
  const start = firstIndexNotBefore(messages, ({ id }) => id <= lastReadMessageId);
  const unread = messages.slice(start);
  const end = unread.findIndex((message) => branchRootOf(message) !== rootId || message.id > seenId);
  const to = unread.slice(0, end < 0 ? undefined : end).at(-1)?.id;
  conversation.markPassed({ above: messages[start - 1]?.id, to });
}
