import * as z from "zod/mini";
import { readJson } from "@/renderer/platform/read-json";

export type TransportFailure = "network" | "timeout" | "invalid-response";

/** No usable answer came. Monitoring knows being offline by the exact message. */
export class ApiTransportError extends Error {
  override readonly name = "ApiTransportError";

  constructor(
    readonly failure: TransportFailure,
    options?: ErrorOptions,
    /** The request found no network, so that it can't have left this computer. */
    readonly neverLeft = false,
  ) {
    super(`API transport failed: ${failure}`, options);
  }
}

/** The body of a refusal. Some services send further fields, such as `reason`. */
export type ErrorEnvelope = z.output<typeof errorEnvelopeSchema>;

/** The service answered with a status outside 200 to 299. */
export class ApiStatusError extends Error {
  override readonly name = "ApiStatusError";
  readonly errorCode: string | undefined;
  readonly retryAfterSeconds: number | undefined;

  constructor(
    readonly status: number,
    readonly envelope?: ErrorEnvelope,
  ) {
    super(`API responded with status ${status}`);
    this.errorCode = envelope?.error_code;
    this.retryAfterSeconds = envelope?.retry_after_seconds;
  }
}

export function hasStatus(error: unknown, ...statuses: number[]): error is ApiStatusError {
  return error instanceof ApiStatusError && statuses.includes(error.status);
}

/** For deletions: what another device was faster to delete is gone all the same. */
export async function orGoneAlready(deletion: Promise<unknown>): Promise<void> {
  try {
    await deletion;
  } catch (error) {
    if (!hasStatus(error, 404)) throw error;
  }
}

export function errorCodeOf(error: unknown): string | undefined {
  return error instanceof ApiStatusError ? error.errorCode : undefined;
}

/** Whether the same request may succeed a moment later. */
export function isTransientFailure(error: unknown): boolean {
  if (error instanceof ApiTransportError) return error.failure !== "invalid-response";
  return error instanceof ApiStatusError && error.status >= 500;
}

export async function readRefusal(response: Response): Promise<ApiStatusError> {
  // A proxy in between answers with a web page, which is a refusal without an envelope.
  const envelope = readJson(errorEnvelopeSchema, await response.text());
  const retryAfter = Number(response.headers.get("Retry-After") ?? Number.NaN);
  if (Number.isNaN(retryAfter)) return new ApiStatusError(response.status, envelope);
  const retry_after_seconds = envelope?.retry_after_seconds ?? retryAfter;
  return new ApiStatusError(response.status, { ...envelope, retry_after_seconds });
}

/** What a failed exchange with the service is thrown as. */
export function translateFailure(
  error: unknown,
  caller: AbortSignal | undefined,
  timedOut: boolean,
  hadNetwork = true,
): unknown {
  if (caller?.aborted) return caller.reason;
  if (error instanceof ApiStatusError || error instanceof ApiTransportError) return error;
  // While it waited for its time to be up, it may have found a network.
  const neverLeft = !hadNetwork && !timedOut;
  return new ApiTransportError(timedOut ? "timeout" : "network", { cause: error }, neverLeft);
}

const errorEnvelopeSchema = z.looseObject({
  error_code: z.catch(z.optional(z.string()), undefined),
  retry_after_seconds: z.catch(z.optional(z.number()), undefined),
});
