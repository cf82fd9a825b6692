import { queryOptions, skipToken } from "@tanstack/react-query";
import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";

/** Who of the viewer and another person has blocked the other. */
export type PersonRelationship = Readonly<{ hasBlocked: boolean; isBlockedBy: boolean }>;

export const relationshipSchema = z.pipe(
  z.object({ has_blocked: z.boolean(), is_blocked_by: z.boolean() }),
  z.transform(
    (wire): PersonRelationship => ({ hasBlocked: wire.has_blocked, isBlockedBy: wire.is_blocked_by }),
  ),
);

export function readRelationship(
  api: ApiClient,
  userId: string,
  signal?: AbortSignal,
): Promise<PersonRelationship> {
  return api.send({
    method: "GET",
    path: apiPath`api/v1/users/${userId}/relationship`,
    response: relationshipSchema,
    signal,
  });
}

/** Whatever follows it hears at once of a block, whoever of the two did it and on which device. */
export function relationshipQuery(api: ApiClient, userId: string | undefined) {
  return queryOptions({
    queryKey: peopleQueryKeys.relationship(userId),
    queryFn: userId ? ({ signal }) => readRelationship(api, userId, signal) : skipToken,
    refetchOnMount: "always",
  });
}
