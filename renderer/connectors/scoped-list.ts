import * as z from "zod/mini";
import type { ApiClient } from "@/renderer/platform/api/api-client";

const scopeSchema = z.object({ scope_thread_id: z.nullish(z.string()) });

/** Reads a list that the service narrows to what a thread's assistant may use. */
export function scopedList<List>(api: ApiClient, path: string, schema: z.core.$ZodType<List>) {
  const response = z.intersection(schema, scopeSchema);
  return async (signal: AbortSignal, threadId?: string): Promise<List> => {
    const answer = await api.send({ method: "GET", path, query: { thread_id: threadId }, response, signal });
    // An older service ignores the thread, and its answer would show a person's own accounts as the thread's.
    if (threadId !== undefined && answer.scope_thread_id !== threadId)
      throw new Error("Workspace connectors need a newer server. Please try again after it updates.");
    return answer;
  };
}
