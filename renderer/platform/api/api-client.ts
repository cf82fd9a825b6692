import * as z from "zod/mini";
import { withSignals } from "@/renderer/platform/async/abort";
import { ApiTransportError, readRefusal, translateFailure } from "./api-errors";
import { fetchHeard } from "./fetch-heard";
import {
  type ConnectionOptions,
  normalizeBaseUrl,
  PRIVATELY,
  requestContextHeaders,
} from "./request-context";
import type { ServiceReach } from "./retries";

export type ApiClientOptions = ConnectionOptions &
  Readonly<{
    /** The system's word. Requests are sent all the same, since it can be wrong. */
    hasNetwork?(): boolean;
  }>;

export type ApiRequest<Output> = Readonly<{
  method: "GET" | "POST" | "PUT" | "PATCH" | "DELETE";
  /** Relative to the base URL, as in `api/v1/me`. Write ids into it with `apiPath`. */
  path: string;
  /** Members without a value are left out. */
  query?: Readonly<Record<string, string | undefined>>;
  /** Form data and text go as they are, anything else as JSON. */
  body?: unknown;
  token?: string;
  signal?: AbortSignal;
  timeoutMs?: number;
  /** Instead, for a large body: how long the line may take nothing of it. */
  silenceMs?: number;
  /** With `silenceMs`, for what is repeated: a line that doesn't move after an outage has died in it. */
  reach?: ServiceReach;
  /** A successful answer is dropped unread, so `response` must accept the absence of a value. */
  ignoreResponseBody?: boolean;
  response: z.core.$ZodType<Output>;
}>;

export type ApiClient = Readonly<{
  /** Always ends in a slash. */
  baseUrl: string;
  /** Fails with `ApiStatusError`, `ApiTransportError` or the reason of the request's signal. Never retries. */
  send<Output>(request: ApiRequest<Output>): Promise<Output>;
}>;

/** Spread into a request whose answer says nothing. */
export const NO_ANSWER = { ignoreResponseBody: true, response: z.void() } as const;

const DEFAULT_TIMEOUT_MS = 20_000;
/** The system can hold back a large body's last part for half a minute. */
const SILENCE_AFTER_OUTAGE_MS = 45_000;

export function createApiClient(options: ApiClientOptions): ApiClient {
  const baseUrl = normalizeBaseUrl(options.baseUrl);
  /** The service has answered where there should be no network. */
  let isSystemWrong = false;

  return {
    baseUrl,
    async send(request) {
      if (request.path.startsWith("/")) throw new Error("API paths are relative to the base URL");
      return readAnswer(await exchange(request), request.response);
    },
  };

  async function exchange(request: ApiRequest<unknown>): Promise<string> {
    const url = new URL(request.path, baseUrl);
    for (const [name, value] of Object.entries(request.query ?? {})) {
      if (value !== undefined) url.searchParams.set(name, value);
    }
    const body = encodeBody(request.body);
    const headers = {
      Accept: "application/json",
      ...requestContextHeaders(options),
      ...(typeof body === "string" && { "Content-Type": "application/json" }),
      ...(request.token && { Authorization: `Bearer ${request.token}` }),
    };

    const hadNetwork = options.hasNetwork?.() ?? true;
    const timeout = new AbortController();
    const limitMs = request.silenceMs ?? request.timeoutMs ?? DEFAULT_TIMEOUT_MS;
    const timers: ReturnType<typeof setTimeout>[] = [];
    const endIn = (ms: number) => timers.push(setTimeout(() => timeout.abort(), ms));
    const stopTimers = () => timers.splice(0).forEach(clearTimeout);
    const noteProgress = () => {
      stopTimers();
      endIn(limitMs);
    };
    noteProgress();
    const { reach } = request;
    let wasLost = false;
    const stopFollowing = reach?.subscribe(() => {
      if (!reach.getSnapshot()) wasLost = true;
      else if (wasLost) endIn(SILENCE_AFTER_OUTAGE_MS);
    });
    try {
      return await withSignals([request.signal, timeout.signal], async (signal) => {
        const init = { method: request.method, headers, body, signal, ...PRIVATELY };
        const response = await (request.silenceMs && !options.fetch
          ? fetchHeard(url, init, noteProgress)
          : (options.fetch ?? fetch)(url, init));
        isSystemWrong = !hadNetwork;
        if (!response.ok) throw await readRefusal(response);
        if (!request.ignoreResponseBody) return response.text();
        // The request has succeeded, whatever becomes of the body that nobody wants.
        await Promise.allSettled([response.body?.cancel()]);
        return "";
      });
    } catch (error) {
      throw translateFailure(error, request.signal, timeout.signal.aborted, hadNetwork || isSystemWrong);
    } finally {
      stopFollowing?.();
      stopTimers();
    }
  }
}

/** The same client, with every request also ended by `signal`. */
export function scopeApiClient(client: ApiClient, signal: AbortSignal): ApiClient {
  return {
    baseUrl: client.baseUrl,
    send: (request) =>
      withSignals([signal, request.signal], (both) => client.send({ ...request, signal: both })),
  };
}

/** A path with ids in it, each kept to its one segment: apiPath`api/v1/users/${id}/block`. */
export function apiPath(texts: TemplateStringsArray, ...ids: string[]): string {
  // Encoding leaves dots alone, and an address reads these two as steps along the path.
  if (ids.some((id) => id === "" || id === "." || id === "..")) throw new Error("Not an id for an API path");
  return String.raw(texts, ...ids.map(encodeURIComponent));
}

function encodeBody(body: unknown): string | FormData | undefined {
  return body === undefined || typeof body === "string" || body instanceof FormData
    ? body
    : JSON.stringify(body);
}

function readAnswer<Output>(text: string, schema: z.core.$ZodType<Output>): Output {
  try {
    return z.parse(schema, text === "" ? undefined : JSON.parse(text));
  } catch (cause) {
    throw new ApiTransportError("invalid-response", { cause });
  }
}
