/*
 * Finds the chat that an id names, reports when the id has become another, and marks the chat as
 * read. The first page of the history drives all three: it carries the chat, its resolved id and
 * the newest message for the read mark.
 */
import { useEffect, useEffectEvent, useMemo } from "react";
import type { MessagesInboxChat } from "@/renderer/messages-inbox/messages-chat";
import { messagesReadMark } from "@/renderer/messages-inbox/messages-chat";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { messagesRowId } from "@/renderer/threads/messages-row-id";
import { useInSight, useShownThread } from "@/renderer/threads/thread-in-sight";
import { useStay } from "@/renderer/threads/use-stay";
import type { MessagesHistory } from "./use-messages-history";

/** The chat that an id names, as far as it is known. `onResolved` hears the id of the chat that it has become. */
export function useMessagesChat(
  inbox: MessagesInbox,
  chatId: string,
  { first }: MessagesHistory,
  isNewestInView: boolean,
  onResolved: (chatId: string) => void,
): MessagesInboxChat | undefined {
  const listed = useStorePart(inbox, ({ notificationChats }) =>
    notificationChats.find(({ id }) => id === chatId),
  );
  // The first page wins over the listed chat, and the pending chat is the last resort. Pages have
  // their newest message first, so index 0 is the latest, and an empty page gives null.
  const chat = useMemo(
    () =>
      first?.chat
        ? { ...first.chat, latest: first.messages[0] ?? null }
        : (listed ?? inbox.pendingChat(chatId)),
    [inbox, chatId, first, listed],
  );

  // An effect event keeps the callback out of the dependencies, so a new function on a later
  // render doesn't report the same id again.
  const resolve = useEffectEvent(onResolved);
  const resolvedId = first?.chat?.id;
  useEffect(() => {
    if (resolvedId !== undefined && resolvedId !== chatId) resolve(resolvedId);
  }, [resolvedId, chatId]);

  const rowId = messagesRowId(chatId);
  useShownThread(rowId);
  const isInSight = useInSight(rowId, isNewestInView);
  const { hasStayed } = useStay(isInSight);
  const readMark = first?.messages[0] && messagesReadMark(first.messages[0]);
  useEffect(() => {
    if (readMark === undefined) return;
    // Tried at once as well as on each change, because a new message can bring a new mark while
    // the stay already holds, and then no change would follow.
    const markIfSeen = () => hasStayed.getSnapshot() && inbox.markRead(chatId, readMark);
    markIfSeen();
    return hasStayed.subscribe(markIfSeen);
  }, [inbox, chatId, hasStayed, readMark]);

  return chat;
}
