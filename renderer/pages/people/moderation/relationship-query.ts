import { type QueryClient, useQuery } from "@tanstack/react-query";
import { type PersonRelationship, relationshipQuery } from "@/renderer/platform/people/relationship";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import type { ModerationApi } from "./moderation-api";
import type { ModerationSession } from "./use-moderation-actions";

/** Nothing while it isn't known. */
export function useRelationship(
  { api }: Pick<ModerationSession, "api">,
  userId: string | undefined,
): PersonRelationship | undefined {
  return useQuery(relationshipQuery(api, userId)).data;
}

/** Whatever shows the two of them follows at once. */
export async function setBlockedAndCache(
  moderation: ModerationApi,
  queryClient: QueryClient,
  userId: string,
  blocked: boolean,
): Promise<void> {
  const relationship = await moderation.setBlocked(userId, blocked);
  const queryKey = peopleQueryKeys.relationship(userId);
  // A read that began before the change would bring the old answer back.
  await queryClient.cancelQueries({ queryKey });
  queryClient.setQueryData(queryKey, relationship);
}
