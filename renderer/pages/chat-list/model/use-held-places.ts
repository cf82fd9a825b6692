import { useMemo } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import type { MessagesInboxChat } from "@/renderer/messages-inbox/messages-chat";
import { useStillChange } from "@/renderer/pages/window-context/use-still-change";
import { mergeChats, type Places } from "./chat-list-entries";
import { threadOfMessagesChat } from "./messages-section";
import { useStableRows } from "./use-stable-rows";

/** Whoever points at a chat may first read how its latest message begins. */
const READ_MS = 2000;

/**
 * A chat rises with each new message, and so moves others, to one of which a hand may be on its way. Until that rests, they
 * keep these places. What the person pins or drags moves at once.
 */
export function useHeldPlaces(
  threads: readonly Thread[],
  messagesChats: readonly MessagesInboxChat[] | undefined,
): Places | undefined {
  const chats = useMemo(
    () => mergeChats(orderThreadsForList(threads), messagesChats?.map(threadOfMessagesChat)),
    [threads, messagesChats],
  );
  const ids = useStableRows(useMemo(() => chats.map(({ id }) => id), [chats]));
  const pins = useMemo(() => chats.flatMap(({ isPinned, id }) => (isPinned ? id : [])).join(), [chats]);
  const still = useStillChange(ids, pins, READ_MS);
  return useMemo(
    () => (still === ids ? undefined : new Map(still.map((id, place) => [id, place]))),
    [still, ids],
  );
}
