/*
 * Reads a poll and changes the viewer's ballot or closes the poll, always answering the poll's
 * view. All methods go through `ask`, which sends the request and turns failures into a
 * `PollError` with a reason. A change also brings a test on the view, so that `settleChange` can
 * look the poll up and find out whether the change took hold.
 */
import type { PollView } from "@/renderer/chat/model/poll";
import { pollViewSchema } from "@/renderer/chat/wire/poll-schemas";
import { type ApiClient, type ApiRequest, apiPath } from "@/renderer/platform/api/api-client";
import { ApiTransportError, errorCodeOf, hasStatus } from "@/renderer/platform/api/api-errors";
import { settleChange } from "@/renderer/platform/api/settle-change";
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
  type PollRequest = Omit<ApiRequest<PollView>, "response" | "path">;

  /** `isDone` finds out whether a change has happened. */
  async function ask(
    pollId: string,
    { method, body, signal }: PollRequest,
    place = "",
    isDone?: (view: PollView) => boolean,
  ): Promise<PollView> {
    // Kept without `place`, because the lookup below reads the poll itself while the change goes
    // to `/ballot` or `/close`.
    const path = apiPath`api/v1/polls/${pollId}`;
    const response = pollViewSchema(api.baseUrl);
    const send = () => api.send({ method, path: path + place, body, signal, response });
    // Answers the view only if it already shows the change; undefined means not found to be done.
    const find = async () => {
      const view = await api.send({ method: "GET", path, signal, response });
      return isDone?.(view) ? view : undefined;
    };
    try {
      return await (isDone ? settleChange(send, find, signal) : send());
    } catch (cause) {
      // A cancelled request is passed on as it came, so callers don't mistake it for a failed
      // vote.
      if (signal?.aborted || isAbortError(cause)) throw cause;
      throw new PollError(reasonOf(cause), { cause });
    }
  }

  return {
    view: (pollId: string, signal?: AbortSignal) => ask(pollId, { method: "GET", signal }),
    // The order doesn't matter: a ballot of [b, a] confirms a vote for [a, b]. The ids have to be
    // distinct, since [a, a] would not match a ballot of [a].
    vote: (pollId: string, optionIds: readonly string[], signal?: AbortSignal) =>
      ask(
        pollId,
        { method: "PUT", body: { option_ids: optionIds }, signal },
        "/ballot",
        ({ ballot }) => ballot.length === optionIds.length && optionIds.every((id) => ballot.includes(id)),
      ),
    retract: (pollId: string, signal?: AbortSignal) =>
      ask(pollId, { method: "DELETE", signal }, "/ballot", ({ ballot }) => ballot.length === 0),
    close: (pollId: string, signal?: AbortSignal) =>
      ask(pollId, { method: "POST", signal }, "/close", ({ poll }) => poll.isClosed),
  };
}

/**
 * The error code is tested before the status, so `poll_closed` sent with a 403 reads as `closed`,
 * not `notMember`. A transport error leaves open what the service did, hence `uncertain`, even for
 * a plain read.
 */
function reasonOf(error: unknown): PollFailure {
  if (errorCodeOf(error) === "poll_closed") return "closed";
  if (hasStatus(error, 403)) return "notMember";
  return error instanceof ApiTransportError ? "uncertain" : "failed";
}
