import { type QueryClient, queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { clientFor } from "@/renderer/platform/api/client-for";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import { createModerationApi, type ModerationApi, type PersonRelationship } from "./moderation-api";
import type { ModerationSession } from "./use-moderation-actions";

/** Who of the viewer and that person has blocked the other. Nothing while it isn't known. */
export function useRelationship(
  { api }: Pick<ModerationSession, "api">,
  userId: string | undefined,
): PersonRelationship | undefined {
  return useQuery(relationshipQueryOptions(clientFor(api, createModerationApi), userId)).data;
}

function relationshipQueryOptions(moderation: ModerationApi, userId: string | undefined) {
  return queryOptions({
    queryKey: peopleQueryKeys.relationship(userId),
    queryFn: userId ? ({ signal }) => moderation.relationship(userId, signal) : skipToken,
    refetchOnMount: "always",
  });
}

/** Whatever shows the two of them follows at once. */
export async function setBlockedAndCache(
  moderation: ModerationApi,
  queryClient: QueryClient,
  userId: string,
  blocked: boolean,
): Promise<void> {
  const relationship = await moderation.setBlocked(userId, blocked);
  const { queryKey } = relationshipQueryOptions(moderation, userId);
  // A read that began before the change would bring the old answer back.
  await queryClient.cancelQueries({ queryKey });
  queryClient.setQueryData(queryKey, relationship);
}
