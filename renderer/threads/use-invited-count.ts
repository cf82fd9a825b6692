import { useQuery } from "@tanstack/react-query";
import { type MembersSource, threadMembersQueryOptions } from "./thread-queries";

/** How many are invited into the thread and haven't answered. It reads that only where nothing else does. */
export function useInvitedCount(threads: MembersSource, threadId: string, reads = false): number {
  const { data = 0 } = useQuery({
    ...threadMembersQueryOptions(threads, threadId),
    enabled: reads,
    select: ({ pendingInvitations }) => pendingInvitations.length,
  });
  return data;
}
