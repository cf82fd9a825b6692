import { useEffect } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";

const MOST_WATCHED = 100;

/** Has the service tell when the people of the open thread and of the direct chats are online. */
export function usePresenceWatch(
  { presence, account, chat }: AccountSession,
  { threads }: ThreadListSnapshot,
  openThreadId: string | undefined,
): void {
  const watched = new Set<string>();
  const watch = (ids: readonly string[] = []) => {
    for (const id of ids) if (id !== account.profileId && watched.size < MOST_WATCHED) watched.add(id);
  };
  if (openThreadId) watch(chat.threads.peek(openThreadId)?.participantIds);
  for (const thread of threads)
    if (thread.kind === "direct" && !thread.isArchived) watch(thread.participantIds);

  // Sorted, so that a chat that only moves up asks nothing of the service.
  const joined = [...watched].sort().join("\n");
  useEffect(() => presence?.setWatch(joined ? joined.split("\n") : []), [presence, joined]);
}
