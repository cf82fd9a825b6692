/*
 * Drives a connection through a fake fetch, so no network is involved. Each request is first
 * recorded by the last part of its method, then offered to `instead`, and answered as a working
 * server would only when `instead` returns nothing. The tests compare what the connection returns
 * with the order of the recorded requests, which shows when a session was opened again or a call
 * repeated. `requests` and `instead` are shared by all tests and reset before each.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { createConnection } from "./session";

/**
 * A message without an `id` is a notification, which expects no result.
 */
type Message = Readonly<{
  id?: number;
  method: string;
  params?: { cursor?: string; protocolVersion?: string };
}>;

let requests: Readonly<{ name: string; authorization: string | null }>[];
/** What the server does with a request, instead of answering it. */
let instead: (name: string) => Response | Promise<Response> | undefined;
const names = () => requests.map(({ name }) => name);

beforeEach(() => {
  requests = [];
  instead = () => undefined;
});
// One test fakes the timers. Left in place, they would keep the timeouts of later tests from ever
// running out.
afterEach(() => void vi.useRealTimers());

const status = (code: number) => new Response("No", { status: code });
/**
 * Never settles, so only a timeout or an abort signal can end the wait.
 */
const hangs = () => new Promise<Response>(() => {});

async function fetch(_url: unknown, init?: RequestInit): Promise<Response> {
  const { id, method, params }: Message = init?.body
    ? JSON.parse(String(init.body))
    : { method: init?.method };
  // "tools/call" becomes "call" and "notifications/initialized" becomes "initialized". A request
  // without a body goes by its HTTP method, such as "GET".
  const name = method.split("/").at(-1) ?? "";
  requests.push({ name, authorization: new Headers(init?.headers).get("authorization") });
  const other = instead(name);
  if (other) return other;
  if (id === undefined) return new Response(null, { status: 202 });
  // Without a cursor this is page 0, which holds tool_0 and points to "1". Each page names a next
  // one, so a client that followed the cursors to their end would never finish.
  const page = Number(params?.cursor ?? 0);
  const results: Record<string, object> = {
    initialize: {
      protocolVersion: params?.protocolVersion,
      capabilities: {},
      serverInfo: { name: "", version: "" },
    },
    list: {
      tools: [{ name: `tool_${page}`, inputSchema: { type: "object" } }],
      nextCursor: String(page + 1),
    },
    call: { content: [] },
  };
  return Response.json({ jsonrpc: "2.0", id, result: results[name] });
}

const connect = (accessToken = "") =>
  createConnection({ endpoint: "http://localhost/mcp", accessToken, version: "1.0.0", fetch });
const RAN = { kind: "ran", result: { content: [] } };

it("shares a session, shows its token with each request, and reads no endless list", async () => {
  const connection = connect("secret");
  // Both start before the session is open, so they must wait for the same opening: one
  // "initialize" for two uses.
  const [listed, called] = await Promise.all([connection.list(), connection.call("tool_1", {}, 1000)]);
  expect(listed.kind === "listed" && listed.tools.map(({ name }) => name)).toEqual(
    Array.from({ length: 10 }, (_, page) => `tool_${page}`),
  );
  expect(called).toEqual(RAN);
  expect(names().filter((name) => name === "initialize" || name === "GET")).toEqual(["initialize"]);
  expect(new Set(requests.map(({ authorization }) => authorization))).toEqual(new Set(["Bearer secret"]));

  requests = [];
  await connect().call("tool_1", {}, 1000);
  expect(new Set(requests.map(({ authorization }) => authorization))).toEqual(new Set([null]));
});

it.each([
  {
    failure: "a forgotten session, which the server names as such",
    answers: [() => status(404)],
    outcome: RAN,
    requested: ["call", "initialize", "initialized", "call", "call"],
  },
  {
    failure: "a session that the server never knows",
    answers: [() => status(404), () => status(404)],
    outcome: { kind: "lost" },
    requested: ["call", "initialize", "initialized", "call", "initialize", "initialized", "call"],
  },
  {
    failure: "a request that the server can't place",
    answers: [() => status(400)],
    outcome: { kind: "lost" },
    requested: ["call", "initialize", "initialized", "call"],
  },
  {
    failure: "a broken connection",
    answers: [() => Promise.reject(new TypeError("fetch failed", { cause: { code: "ECONNRESET" } }))],
    outcome: { kind: "lost", message: "fetch failed" },
    requested: ["call", "initialize", "initialized", "call"],
  },
  {
    failure: "a refused token",
    answers: [() => status(403)],
    outcome: { kind: "refused", reason: "needs_reconnect" },
    requested: ["call", "initialize", "initialized", "call"],
  },
  {
    failure: "a fault of the server",
    answers: [() => status(500)],
    outcome: { kind: "lost" },
    requested: ["call", "call"],
  },
  {
    failure: "a refused request",
    answers: [
      () => Response.json({ jsonrpc: "2.0", id: 2, error: { code: -32602, message: "No such tool" } }),
    ],
    outcome: { kind: "failed", message: expect.stringContaining("No such tool") },
    requested: ["call", "call"],
  },
  {
    failure: "an answer that doesn't come in time",
    answers: [hangs],
    outcome: { kind: "lost" },
    requested: ["call", "cancelled", "call"],
  },
])("after $failure, the next call succeeds", async ({ answers, outcome, requested }) => {
  const connection = connect();
  // Opens the session beforehand, so that the recorded requests start with the call that fails. It
  // also uses up an id: the refused request is answered with the fixed id 2, which must be that of
  // the next call.
  await connection.call("tool_1", {}, 1000);
  requests = [];
  const left = [...answers];
  // Once the prepared answers are used up, `shift()` gives undefined and the server answers
  // normally again. With two 404s, the repeated call fails as well and isn't tried a third time.
  instead = (name) => (name === "call" ? left.shift()?.() : undefined);
  // The 30 ms matter only to the answer that hangs; the other failures arrive by themselves.
  expect(await connection.call("tool_1", {}, 30)).toMatchObject(outcome);
  expect(await connection.call("tool_1", {}, 1000)).toEqual(RAN);
  expect(names()).toEqual(requested);
});

it.each([
  { server: "refuses the token", opening: () => status(401), reason: "needs_reconnect" },
  {
    server: "is no tool server",
    opening: () => new Response("<!doctype html>"),
    reason: "server_unavailable",
  },
  { server: "never answers", opening: hangs, reason: "server_unavailable" },
])("a server that $server is asked again with the next use", async ({ opening, reason }) => {
  vi.useFakeTimers();
  const connection = connect();
  instead = opening;
  // Not awaited yet: with fake timers, a server that never answers would block the test before the
  // clock is moved.
  const listed = connection.list();
  await vi.advanceTimersByTimeAsync(15_000);
  expect(await listed).toEqual({ kind: "refused", reason });
  instead = () => undefined;
  // A failed opening must not be kept, or this use would get the same refusal again.
  expect(await connection.list()).toMatchObject({ kind: "listed" });
});

it("a call ends with its signal", async () => {
  const connection = connect();
  const ending = new AbortController();
  instead = (name) => {
    if (name !== "call") return undefined;
    // Aborts once the call has reached the server, so this is a call under way and not one that
    // was stopped before it was sent.
    ending.abort(new Error("Signed out"));
    return hangs();
  };
  expect(await connection.call("tool_1", {}, 60_000, ending.signal)).toMatchObject({ kind: "lost" });
  // The signal has already ended here, so the call must fail without a request; the count below
  // stays at one.
  expect(await connection.call("tool_1", {}, 60_000, ending.signal)).toMatchObject({ kind: "lost" });
  expect(names().filter((name) => name === "call")).toHaveLength(1);
});
