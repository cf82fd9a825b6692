/*
 * Reads each archived Messages chat with a query of its own and reshapes the answers into threads
 * and their participants. The inbox supplies both the list of archived chats and its status; while
 * it is off, no chat is queried and the result is empty. Chats without data are left out, and one
 * failed read sets hasFailed without hiding the rest.
 */
import { useQueries } from "@tanstack/react-query";
import { useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import {
  MESSAGES_VIEWER_ID,
  type MessagesInboxChat,
  messagesChatParticipants,
  messagesChatToThread,
} from "@/renderer/messages-inbox/messages-chat";
import type { ParticipantsByThreadId } from "@/renderer/pages/chat-list/model/participants";
import { useMessagesInbox } from "@/renderer/pages/window-context/use-messages-inbox";
import { messagesInboxQueryKeys } from "@/renderer/platform/query/query-keys";
import { useOptionalStore } from "@/renderer/platform/state/use-store";

export type ArchivedMessages = Readonly<{
  threads: readonly Thread[];
  participants: ParticipantsByThreadId;
  hasFailed: boolean;
  retry(): void;
}>;

/** The archived chats of the computer's own Messages, as rows among the others. */
export function useArchivedMessages(session: Pick<AccountSession, "account" | "device">): ArchivedMessages {
  const { profileId } = session.account;
  const inbox = useMessagesInbox(session);
  const archives = useOptionalStore(inbox?.archives);
  // A missing inbox, or one with no snapshot, counts as off.
  const isOff = (useOptionalStore(inbox)?.status ?? "off") === "off";
  const { chats, hasFailed, retry } = useQueries({
    queries: (isOff ? [] : (archives ?? [])).map(({ chatId }) => ({
      queryKey: messagesInboxQueryKeys.archived(chatId),
      // TanStack Query treats undefined as a failed read, so a missing result is turned into null,
      // which joinReads then drops.
      queryFn: ({ signal }: { signal: AbortSignal }) => inbox?.readArchived(chatId, signal) ?? null,
    })),
    combine: joinReads,
  });
  return useMemo(() => {
    // The threads keep the order and length of chats, so the index below pairs each thread with
    // the chat it was made from.
    const threads = chats.map((chat) => archivedThread(chat, profileId));
    const participants = new Map(
      threads.map(({ id }, index) => [id, messagesChatParticipants(chats[index] as MessagesInboxChat)]),
    );
    return { threads, participants, hasFailed, retry };
  }, [chats, profileId, hasFailed, retry]);
}

/** With the viewer as the other threads have them. Only in Messages can such a chat be deleted. */
function archivedThread(chat: MessagesInboxChat, viewerId: string): Thread {
  const thread = messagesChatToThread(chat);
  // Swaps the id that Messages uses for the viewer and keeps the others: with viewer "p1", the ids
  // MESSAGES_VIEWER_ID and "a" become "p1" and "a".
  const participantIds = thread.participantIds.map((id) => (id === MESSAGES_VIEWER_ID ? viewerId : id));
  return { ...thread, participantIds, isArchived: true, externalChannel: "imessage" };
}

type Read = Readonly<{ data?: MessagesInboxChat | null; isError: boolean; refetch(): unknown }>;

/**
 * Stands outside the hook so that its identity is stable. useQueries then runs it again only when
 * a read changes, and the memo above isn't rebuilt on every render. Its retry reads all the chats
 * again, including those that had succeeded.
 */
function joinReads(reads: readonly Read[]) {
  return {
    chats: reads.flatMap(({ data }) => data ?? []),
    hasFailed: reads.some(({ isError }) => isError),
    retry: () => reads.forEach((read) => void read.refetch()),
  };
}
