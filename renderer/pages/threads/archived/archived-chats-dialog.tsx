/*
 * Shows the archived chats in a dialog and loads their participants lazily. Rows report when they
 * become visible, their ids gather in a set, and the threads of that set which still need
 * participants go to the loading hook. What it returns flows back into the list.
 */
import { useCallback, useMemo, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useThreadList } from "@/renderer/pages/threads/data/use-thread-list";
import { needsThreadParticipants, useThreadParticipants } from "@/renderer/threads/use-thread-participants";
import { ArchivedChatsList } from "./archived-chats-list";

type Session = Pick<AccountSession, "account" | "chat">;

type Props = Readonly<{
  session: Session;
  open: boolean;
  onOpenChange(open: boolean): void;
  onOpenThread(threadId: string): void;
}>;

export function ArchivedChatsDialog({ session, open, onOpenChange, onOpenThread }: Props) {
  // Asks for the dialog to close before the thread is opened, so `onOpenChange` runs ahead of
  // `onOpenThread`.
  function openThread(threadId: string) {
    onOpenChange(false);
    onOpenThread(threadId);
  }
  return (
    <Dialog size="compact" open={open} onOpenChange={onOpenChange}>
      <WorkspaceArchivedChats session={session} onOpen={openThread} />
    </Dialog>
  );
}

/** Follows the thread list for as long as the dialog shows, and asks for the members of the rows that were seen. */
function WorkspaceArchivedChats({
  session,
  onOpen,
}: Readonly<{ session: Session; onOpen(threadId: string): void }>) {
  const store = session.chat.threads;
  const list = useThreadList(store);
  const [seenIds, setSeenIds] = useState<ReadonlySet<string>>(new Set());
  // Returning the same set for a known id lets React skip the update. A new id needs a copy,
  // because the memo below compares sets by identity.
  const noteSeen = useCallback(
    (threadId: string) => setSeenIds((ids) => (ids.has(threadId) ? ids : new Set(ids).add(threadId))),
    [],
  );
  // Follows the order of the list, not of sighting: with threads a, b, c and c seen before a, the
  // result is a, c, if both need participants.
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
