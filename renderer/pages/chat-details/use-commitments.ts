/*
 * Reads a chat's commitments, reading again at intervals while the recurring ones are still
 * pending, and lets one be cancelled. Cancelling ends with a fresh read of the same query, so the
 * list shown comes from the service and is never edited here.
 */
import { type Query, useQuery } from "@tanstack/react-query";
import { useRouteContext } from "@tanstack/react-router";
import type { Commitment, ThreadCommitments } from "@/renderer/chat/model/goals";
import { settleChange } from "@/renderer/platform/api/settle-change";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { ALWAYS_STALE } from "@/renderer/platform/query/query-client";
import { whileWatched } from "@/renderer/platform/query/while-watched";
import { threadCommitmentsQueryOptions } from "@/renderer/threads/thread-queries";
import { useLateFailure } from "./use-late-failure";

/** The service gathers the routines while the rest shows, and doesn't say when it is done. */
const ROUTINES_AGAIN_MS = 5_000;

export function useCommitments(threadId: string) {
  const { session } = useRouteContext({ from: "/_account" });
  const { threads } = session.chat;
  const tellLate = useLateFailure();
  const options = threadCommitmentsQueryOptions(threads, threadId);
  const { data, isError, isPending } = useQuery({
    ...options,
    // While routines are pending, even an answer that still counts as fresh is read again on
    // mounting.
    refetchOnMount: (query) => (isGathering(query) ? "always" : true),
    refetchInterval: (query) => isGathering(query) && whileWatched(ROUTINES_AGAIN_MS)(),
  });
  // `failed` means there is nothing to show; a failed later read leaves the earlier list standing.
  return {
    data,
    isPending,
    failed: isError && !data,
    async cancel(item: Commitment): Promise<void> {
      // Tells from the list whether the cancelling took effect: true once the item is gone,
      // undefined while it is still there.
      const findEnd = async () => {
        const { items } = await session.queryClient.fetchQuery({ ...options, staleTime: ALWAYS_STALE });
        return items.some(({ id }) => id === item.id) ? undefined : true;
      };
      try {
        await tellLate(
          settleChange(() => threads.cancelCommitment(threadId, item).then(() => true), findEnd),
        );
      } finally {
        // Runs after failure too, so `cancel` settles only once this read is done.
        await invalidateAndRefetch(session.queryClient, { queryKey: options.queryKey });
      }
    },
  };
}

/**
 * Without an answer yet this is false, so polling can't start before the first read.
 */
function isGathering({ state }: Pick<Query<ThreadCommitments>, "state">): boolean {
  return state.data?.recurringStatus === "pending";
}
