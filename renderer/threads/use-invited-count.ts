import { useQuery } from "@tanstack/react-query";
import type { Thread } from "@/renderer/chat/model/thread";
import { type MembersSource, threadMembersQueryOptions } from "./thread-queries";

/** How many are invited into the thread and haven't come. It reads that only where nothing else does. */
export function useInvitedCount(
  threads: MembersSource,
  threadId: string,
  thread: Pick<Thread, "participantIds"> | undefined,
  reads = false,
): number {
  const { data: invitations = [] } = useQuery({
    ...threadMembersQueryOptions(threads, threadId),
    enabled: reads,
    select: ({ pendingInvitations }) => pendingInvitations,
  });
  // The thread tells of whoever accepts, and the members may be read only later.
  return invitations.filter(({ recipient }) => !recipient || !thread?.participantIds.includes(recipient.id))
    .length;
}
