import { useCallback, useMemo, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { ArchivedChatsList } from "@/renderer/pages/threads/archived/archived-chats-list";
import { useThreadList } from "@/renderer/pages/threads/data/use-thread-list";
import { needsThreadParticipants, useThreadParticipants } from "@/renderer/threads/use-thread-participants";

type Props = Readonly<{
  session: Pick<AccountSession, "account" | "chat">;
  onOpen(threadId: string): void;
}>;

/** Follows the thread list, and asks for the members of the rows that were seen. */
export function WorkspaceArchivedChats({ session, onOpen }: Props) {
  const store = session.chat.threads;
  const list = useThreadList(store);
  const [seenIds, setSeenIds] = useState<ReadonlySet<string>>(new Set());
  const noteSeen = useCallback(
    (threadId: string) => setSeenIds((ids) => (ids.has(threadId) ? ids : new Set(ids).add(threadId))),
    [],
  );
  const seen = useMemo(
    () => list.threads.filter((thread) => seenIds.has(thread.id) && needsThreadParticipants(thread)),
    [list.threads, seenIds],
  );
  const participants = useThreadParticipants(store, seen);

  return (
    <ArchivedChatsList
      list={list}
      participants={participants}
      currentUserId={session.account.profileId}
      onRetry={store.refreshQuietly}
      onChangePreferences={store.setPreferences}
      onDelete={store.delete}
      onLeave={store.leave}
      onOpen={onOpen}
      onRowVisible={noteSeen}
    />
  );
}
