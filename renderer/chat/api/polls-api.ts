import type { PollView } from "@/renderer/chat/model/poll";
import { pollViewSchema } from "@/renderer/chat/wire/poll-schemas";
import { type ApiClient, type ApiRequest, apiPath } from "@/renderer/platform/api/api-client";
import { ApiTransportError, errorCodeOf, hasStatus } from "@/renderer/platform/api/api-errors";
import { isAbortError } from "@/renderer/platform/async/abort";

/** `uncertain`: the vote may or may not have been counted. */
export type PollFailure = "notMember" | "closed" | "uncertain" | "failed";

export class PollError extends Error {
  override readonly name = "PollError";

  constructor(
    readonly reason: PollFailure,
    options?: ErrorOptions,
  ) {
    super(`Poll request failed: ${reason}`, options);
  }
}

/** Every operation answers the poll as the viewer now sees it, or fails with `PollError`. */
export function createPollsApi(api: ApiClient) {
  async function ask(request: Omit<ApiRequest<PollView>, "response">): Promise<PollView> {
    try {
      return await api.send({ ...request, response: pollViewSchema(api.baseUrl) });
    } catch (cause) {
      if (request.signal?.aborted || isAbortError(cause)) throw cause;
      throw new PollError(reasonOf(cause), { cause });
    }
  }

  return {
    view: (pollId: string, signal?: AbortSignal) =>
      ask({ method: "GET", path: apiPath`api/v1/polls/${pollId}`, signal }),
    vote: (pollId: string, optionIds: readonly string[], signal?: AbortSignal) =>
      ask({
        method: "PUT",
        path: apiPath`api/v1/polls/${pollId}/ballot`,
        body: { option_ids: optionIds },
        signal,
      }),
    retract: (pollId: string, signal?: AbortSignal) =>
      ask({ method: "DELETE", path: apiPath`api/v1/polls/${pollId}/ballot`, signal }),
    close: (pollId: string, signal?: AbortSignal) =>
      ask({ method: "POST", path: apiPath`api/v1/polls/${pollId}/close`, signal }),
  };
}

function reasonOf(error: unknown): PollFailure {
  if (errorCodeOf(error) === "poll_closed") return "closed";
  if (hasStatus(error, 403)) return "notMember";
  return error instanceof ApiTransportError ? "uncertain" : "failed";
}
