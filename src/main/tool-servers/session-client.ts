import { Client } from "@modelcontextprotocol/sdk/client/index.js";
import {
  StreamableHTTPClientTransport,
  StreamableHTTPError,
} from "@modelcontextprotocol/sdk/client/streamableHttp.js";
import type { FetchLike } from "@modelcontextprotocol/sdk/shared/transport.js";
import {
  CallToolResultSchema,
  ErrorCode,
  ListToolsResultSchema,
  McpError,
} from "@modelcontextprotocol/sdk/types.js";
import type { McpArguments, McpFailure, McpListedTool, McpReach, McpToolResult } from "./records";
import { isUnreachable } from "./unreachable";

const OPEN_TIMEOUT_MS = 15_000;
const LIST_TIMEOUT_MS = 30_000;
const LIST_PAGES = 10;

/** How to reach one server. */
export type SessionTarget = McpReach &
  Readonly<{
    endpoint: string;
    /** Empty for a server that asks for none. */
    accessToken: string;
  }>;

/** An open session. Its operations fail with what `explainFailure` reads. */
export type Session = Readonly<{
  list(): Promise<readonly McpListedTool[]>;
  call(tool: string, args: McpArguments, timeoutMs: number, signal?: AbortSignal): Promise<McpToolResult>;
  close(): void;
}>;

export async function openSession({
  endpoint,
  accessToken,
  fetch,
  version,
}: SessionTarget): Promise<Session> {
  const client = new Client({ name: "Vesk", version });
  const close = () => void client.close();
  const timeout = setTimeout(close, OPEN_TIMEOUT_MS);
  try {
    await client.connect(
      new StreamableHTTPClientTransport(new URL(endpoint), { fetch: requestWith(accessToken, fetch) }),
    );
  } finally {
    clearTimeout(timeout);
  }
  // The client's own ways to list and call also judge a result by the tool's schema, after the tool has run.
  return {
    async list() {
      const tools: McpListedTool[] = [];
      let cursor: string | undefined;
      for (let page = 0; page < LIST_PAGES; page++) {
        const listed = await client.request(
          { method: "tools/list", ...(cursor && { params: { cursor } }) },
          ListToolsResultSchema,
          { timeout: LIST_TIMEOUT_MS },
        );
        tools.push(...listed.tools);
        cursor = listed.nextCursor;
        if (!cursor) break;
      }
      return tools;
    },
    async call(name, args, timeoutMs, signal) {
      signal?.throwIfAborted();
      // The client never stops listening to a signal, and the caller's outlives many calls.
      const call = new AbortController();
      const end = () => call.abort(signal?.reason);
      signal?.addEventListener("abort", end);
      try {
        return await client.request(
          { method: "tools/call", params: { name, arguments: args } },
          CallToolResultSchema,
          { timeout: timeoutMs, maxTotalTimeout: timeoutMs, signal: call.signal },
        );
      } finally {
        signal?.removeEventListener("abort", end);
      }
    },
    close,
  };
}

type Explained = Readonly<{
  failure: McpFailure;
  /** "forgotten" when the server has turned the request away because it no longer knows the session. */
  session: "open" | "broken" | "forgotten";
}>;

export function explainFailure(error: unknown): Explained {
  const status = error instanceof StreamableHTTPError ? error.code : undefined;
  if (status === 401 || status === 403) {
    return { failure: { kind: "refused", reason: "needs_reconnect" }, session: "broken" };
  }
  if (isUnreachable(error)) {
    return { failure: { kind: "refused", reason: "server_unavailable" }, session: "broken" };
  }
  const message = error instanceof Error ? error.message : String(error);
  if (error instanceof McpError) {
    const isClosed = error.code === ErrorCode.ConnectionClosed;
    const isLost = isClosed || error.code === ErrorCode.RequestTimeout;
    return { failure: { kind: isLost ? "lost" : "failed", message }, session: isClosed ? "broken" : "open" };
  }
  return { failure: { kind: "lost", message }, session: stateAfter(status, error) };
}

function stateAfter(status: number | undefined, error: unknown): Explained["session"] {
  if (status === 404) return "forgotten";
  // Some servers answer so to a session from before their restart. It doesn't say that the request didn't run.
  if (status === 400) return "broken";
  // What the HTTP client itself fails with.
  return error instanceof TypeError ? "broken" : "open";
}

function requestWith(accessToken: string, fetch: typeof globalThis.fetch): FetchLike {
  return async (url, init) => {
    // Nothing needs the server's notifications, and their quiet stream would end and reconnect for ever.
    if (!init?.method || init.method === "GET") return new Response(null, { status: 405 });
    const headers = new Headers(init.headers);
    if (accessToken) headers.set("authorization", `Bearer ${accessToken}`);
    const response = await fetch(url, { ...init, headers });
    const isStream = response.headers.get("content-type")?.startsWith("text/event-stream");
    return response.body && isStream
      ? new Response(endingWithFailure(response.body, init.body), response)
      : response;
  };
}

/**
 * The client waits for an answer until its time is up, also when the connection that was to bring it is gone. So the end
 * of a stream fails its request, which means nothing to one that has its answer.
 */
function endingWithFailure(stream: ReadableStream<Uint8Array>, request: unknown): ReadableStream<Uint8Array> {
  const { id } = JSON.parse(String(request)) as { id?: unknown };
  const error = { code: ErrorCode.ConnectionClosed, message: "Connection closed" };
  const failure = `\n\ndata: ${JSON.stringify({ jsonrpc: "2.0", id, error })}\n\n`;
  const reader = stream.getReader();
  return new ReadableStream({
    async pull(controller) {
      // A connection that breaks is one way to end.
      const { value } = await reader.read().catch(() => ({ value: undefined }));
      controller.enqueue(value ?? new TextEncoder().encode(failure));
      if (!value) controller.close();
    },
    cancel: (reason) => reader.cancel(reason),
  });
}
