import { keepPreviousData, queryOptions, skipToken } from "@tanstack/react-query";
import { groupCallQueryKeys } from "@/renderer/platform/query/query-keys";
import { whileWatched } from "@/renderer/platform/query/while-watched";
import { haveSameEntries } from "@/renderer/platform/state/shallow-equality";
import type { GroupCalls } from "./records/call-services";

const AVAILABILITY_STALE_MS = 60_000;
const PRESENCE_MS = 10_000;

/** Of an account without calls nothing is asked. */
export function groupCallAvailabilityQuery(groupCalls: Pick<GroupCalls, "availability"> | undefined) {
  return queryOptions({
    queryKey: groupCallQueryKeys.availability(),
    queryFn: groupCalls ? ({ signal }) => groupCalls.availability(signal) : skipToken,
    staleTime: AVAILABILITY_STALE_MS,
  });
}

/** How many people are in the calls of the threads, while somebody is at the window. `threadIds` stand between commas. */
export function groupCallPresenceQuery(
  groupCalls: Pick<GroupCalls, "presence"> | undefined,
  threadIds: string,
) {
  return queryOptions({
    queryKey: groupCallQueryKeys.presenceOf(threadIds),
    queryFn:
      groupCalls && threadIds ? ({ signal }) => groupCalls.presence(threadIds.split(","), signal) : skipToken,
    staleTime: 0,
    refetchInterval: whileWatched(PRESENCE_MS),
    placeholderData: keepPreviousData,
    // Whoever shows the counts would otherwise do so anew every few seconds.
    structuralSharing: keepSameCounts,
  });
}

function keepSameCounts(before: unknown, now: unknown): unknown {
  return before instanceof Map && now instanceof Map && haveSameEntries(before, now) ? before : now;
}
