/*
 * Reads a thread's goals and commitments and cancels a commitment, with one request each through
 * the given client, which gets the schema that the answer has to fit.
 */
import * as z from "zod/mini";
import type { Commitment } from "@/renderer/chat/model/goals";
import { commitmentsSchema, topicInfoSchema } from "@/renderer/chat/wire/settings-schemas";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";

/** What the assistant is working towards in a thread, and what it has promised there. */
export function createGoalsApi(api: ApiClient) {
  return {
    topicInfo: (id: string, signal?: AbortSignal) =>
      api.send({
        method: "GET",
        path: "api/v1/goals",
        query: { thread_id: id },
        signal,
        response: topicInfoSchema,
      }),

    commitments: (id: string, signal?: AbortSignal) =>
      api.send({
        method: "GET",
        path: apiPath`api/v1/threads/${id}/commitments`,
        signal,
        response: commitmentsSchema,
      }),

    // Takes only the id and the revision, both from the commitment as the caller last read it.
    // Resolves to nothing, because the one answer that fits the schema is `ok: true`.
    async cancelCommitment(id: string, item: Pick<Commitment, "id" | "revision">): Promise<void> {
      await api.send({
        method: "POST",
        path: apiPath`api/v1/threads/${id}/commitments/${item.id}/cancel`,
        body: { revision: item.revision },
        response: z.object({ ok: z.literal(true) }),
      });
    },
  };
}
