import { keepPreviousData, queryOptions } from "@tanstack/react-query";
import { groupCallQueryKeys } from "@/renderer/platform/query/query-keys";
import type { GroupCalls } from "./records/call-services";

const AVAILABILITY_STALE_MS = 60_000;
const PRESENCE_MS = 10_000;

export function groupCallAvailabilityQuery({ availability }: Pick<GroupCalls, "availability">) {
  return queryOptions({
    queryKey: groupCallQueryKeys.availability(),
    queryFn: ({ signal }) => availability(signal),
    staleTime: AVAILABILITY_STALE_MS,
  });
}

/** How many people are in the calls of the threads, while the page is in front. */
export function groupCallPresenceQuery(
  { presence }: Pick<GroupCalls, "presence">,
  threadIds: readonly string[],
) {
  return queryOptions({
    queryKey: groupCallQueryKeys.presenceOf(threadIds.join()),
    queryFn: ({ signal }) => presence(threadIds, signal),
    staleTime: 0,
    refetchInterval: PRESENCE_MS,
    placeholderData: keepPreviousData,
  });
}
