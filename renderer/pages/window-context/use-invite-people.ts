import type { Thread } from "@/renderer/chat/model/thread";
import { useInvitations } from "./invitations";
import { useIsGuest } from "./scope/workspace-scope";

/** Gives the function that leads to inviting people into the thread. Nothing where nobody can be invited. */
export function useInvitePeople(thread: Thread | undefined): (() => void) | undefined {
  const { openInvitePeople } = useInvitations(thread?.id);
  const isGuest = useIsGuest(thread);
  if (!thread || isGuest || thread.externalChannel || !(thread.kind === "private" || thread.kind === "group"))
    return undefined;
  const { id, workspaceId, kind, participantIds } = thread;
  return () =>
    openInvitePeople({
      threadId: id,
      workspaceId,
      isGroup: kind === "group",
      memberIds: new Set(participantIds),
    });
}
