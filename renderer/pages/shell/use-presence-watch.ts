import { useEffect } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";

/** Has the service tell when the people of the open thread and of the direct chats are online. */
export function usePresenceWatch(
  { presence, account, chat }: AccountSession,
  { threads }: ThreadListSnapshot,
  openThreadId: string | undefined,
): void {
  const inOpenThread = openThreadId ? chat.threads.peek(openThreadId)?.participantIds : undefined;
  useEffect(() => {
    const inDirectChats = threads
      .filter(({ kind, isArchived }) => kind === "direct" && !isArchived)
      .flatMap(({ participantIds }) => participantIds);
    // Of too many people the store keeps the first, so those of the open thread lead.
    presence?.setWatch([...(inOpenThread ?? []), ...inDirectChats].filter((id) => id !== account.profileId));
  }, [presence, account, threads, inOpenThread]);
}
