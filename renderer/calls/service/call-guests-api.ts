/*
 * Reads the guests who are pending for a call and sends the decision on one of them; both requests
 * use the same thread path and differ by method.
 */
import * as z from "zod/mini";
import type { CallGuestsApi } from "@/renderer/calls/records/call-services";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { guestsSchema } from "./call-schemas";
import { callPath } from "./group-call-api";

export function createCallGuestsApi(api: ApiClient): CallGuestsApi {
  return {
    pending: (threadId, callId, signal) =>
      api.send({
        method: "GET",
        path: callPath(threadId, "guests"),
        query: { call_id: callId },
        response: guestsSchema,
        signal,
      }),
    // The answer only has to be an object, and its content is dropped: the caller learns of
    // success by the promise resolving, and of failure by its rejection.
    async decide(threadId, callId, requestId, approve) {
      await api.send({
        method: "POST",
        path: callPath(threadId, "guests"),
        body: { call_id: callId, request_id: requestId, approve },
        response: z.object({}),
      });
    },
  };
}
