import { type RefObject, useEffect, useLayoutEffect, useRef } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { Message } from "@/renderer/chat/model/message";
import { firstIndexNotBefore } from "@/renderer/chat/store/ordering";
import { useNavShown } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { anyOf } from "@/renderer/platform/state/emitter";
import type { ObservableValue } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { useShownReplies } from "@/renderer/threads/thread-in-sight";
import { useStay } from "@/renderer/threads/use-stay";
import type { Sight } from "@/renderer/transcript/list/sight";
import { authorOf, branchRootOf, isSaid, isSaidTo } from "@/renderer/transcript/rows/message-index";
import type { TranscriptHandle } from "@/renderer/transcript/transcript";

export type Chain = Readonly<{
  rootId: string;
  messages: readonly Message[];
  viewerId: string;
  /** The chat shows none of the replies, not even what is said to the viewer. */
  areAllHidden: boolean;
}>;

type Marks = Pick<ConversationSnapshot, "visitMark" | "lastReadMessageId">;

/** How far the person has seen a chain, in this window. The chat's own mark passes over replies that it folds. */
const seenRecordOf = (rootId: string) => `replies:${rootId}`;

/** For a chain that nobody has opened yet, what is new in this visit to the chat is new there. */
export function seenTo(rootId: string, { visitMark, lastReadMessageId }: Marks): string | undefined {
  return sessionStorage.getItem(seenRecordOf(rootId)) ?? visitMark ?? lastReadMessageId;
}

/** The first reply of somebody else that the person has seen neither in its chain nor in the chat. */
export function firstNewReply(
  { rootId, messages, viewerId, areAllHidden }: Chain,
  marks: Marks,
): string | undefined {
  const seenId = seenTo(rootId, marks);
  if (seenId === undefined) return undefined;
  const readId = areAllHidden ? "" : (marks.lastReadMessageId ?? "");
  const isNews = (message: Message) =>
    message.id > seenId && isSaid(message) && !(message.id <= readId && isSaidTo(viewerId, message));
  return messages.find(
    (message) => branchRootOf(message) && authorOf(message, viewerId) !== viewerId && isNews(message),
  )?.id;
}

/** Replies are read here too, wherever the chat beside them stands. What it returns is for their list. */
export function useReadInChain(
  conversation: Conversation,
  chain: Chain,
  list: RefObject<TranscriptHandle | null>,
  sight: ObservableValue<Sight | undefined>,
) {
  const { rootId, messages } = chain;
  // Another page can lie on top of them.
  const isInSight = useShownReplies(rootId, useNavShown());
  const { hasStayed } = useStay(isInSight);
  const status = useStorePart(conversation, (snapshot) => snapshot.status);

  // What comes while nobody is there waits where it begins.
  const newestId = messages.at(-1)?.id ?? "";
  const knownId = useRef(newestId);
  useLayoutEffect(() => {
    const first = messages.find(({ id }) => id > knownId.current);
    knownId.current = newestId;
    if (first && !isInSight.getSnapshot()) list.current?.holdAt(first.id);
  }, [messages, newestId, isInSight, list]);

  useEffect(() => {
    if (status !== "live") return;
    const read = () => {
      const { above = "", to } = sight.getSnapshot()?.passed ?? {};
      if (to === undefined || !isInSight.getSnapshot() || !hasStayed.getSnapshot()) return;
      const newId = firstNewReply(chain, conversation.getSnapshot());
      // Whoever was led past it hasn't seen it.
      if (newId !== undefined && newId <= above) return;
      if (newId !== undefined && newId <= to) sessionStorage.setItem(seenRecordOf(rootId), to);
      markRead(conversation, rootId, to);
    };
    read();
    return anyOf(sight, hasStayed).subscribe(read);
  }, [conversation, chain, rootId, status, sight, isInSight, hasStayed]);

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
