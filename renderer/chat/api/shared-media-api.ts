/*
 * Reads one page of a thread's shared media of one kind, going on from `cursor` when there is one.
 * A 404 resolves to an empty page without a cursor, so it looks like the end of the list; other
 * failures reject.
 */
import type { SharedMediaKind, SharedMediaPage } from "@/renderer/chat/model/shared-media";
import { sharedMediaPageSchema } from "@/renderer/chat/wire/search-schemas";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { whenRefused } from "./refusals";

export function createSharedMediaApi(api: ApiClient) {
  return {
    sharedMedia: (
      id: string,
      kind: SharedMediaKind,
      cursor: string | undefined,
      limit: number,
      signal?: AbortSignal,
    ): Promise<SharedMediaPage> =>
      api
        .send({
          method: "GET",
          path: apiPath`api/v1/threads/${id}/shared-media`,
          query: { kind, cursor, limit: String(limit) },
          signal,
          response: sharedMediaPageSchema(api.baseUrl),
        })
        .catch(whenRefused([404], { items: [] })),
  };
}
