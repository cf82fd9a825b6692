/*
 * Fetches the public text about one person by user id and unwraps it, so that callers get a plain
 * string. The query caches it per user and passes the abort signal on to the request.
 */
import { queryOptions } from "@tanstack/react-query";
import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { userQueryKeys } from "@/renderer/platform/query/query-keys";

/** What the assistant may tell others about a person. */
export type PublicPersonas = Readonly<{ load(userId: string, signal: AbortSignal): Promise<string> }>;

export function createPublicPersonas(api: ApiClient): PublicPersonas {
  return {
    async load(userId, signal) {
      const path = apiPath`api/v1/users/${userId}/public-persona`;
      const { text } = await api.send({
        method: "GET",
        path,
        response: z.object({ text: z.string() }),
        signal,
      });
      return text;
    },
  };
}

/** People are looked up again and again during a day. */
const KEPT_MS = 24 * 60 * 60_000;

/**
 * `gcTime` keeps a text that nobody shows for a day, but doesn't make it fresh. With no
 * `staleTime` here, the query client's default decides whether a new reader fetches again.
 */
export function publicPersonaQuery(personas: PublicPersonas, userId: string) {
  return queryOptions({
    queryKey: userQueryKeys.publicPersona(userId),
    queryFn: ({ signal }) => personas.load(userId, signal),
    gcTime: KEPT_MS,
  });
}
