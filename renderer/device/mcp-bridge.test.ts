/*
 * Runs the tool server bridge in a page on a sample Mac under fake timers, so minutes of waiting
 * pass at once and a test decides which requests fail. The start helper opens the page over a list
 * of servers that can be swapped later. Tests deliver calls, end the page and open another on the
 * same Mac, whose stored records carry over. They check what the service got, how often the host
 * was asked and what the view shows.
 */
import { expect, it, vi } from "vitest";
import type { McpConnectResult, McpServer } from "@/packages/desktop-contract/local-tool-servers";
import { pendingAnswer } from "@/renderer/platform/host/fake-bridge";
import { createSampleMac, NOW, SERVER, sampleCall } from "./testing/sample-mac";

const MCP = "api/v1/me/desktop/mcp";
const MINUTE = 60_000;
/**
 * Moves the clock by nothing, but lets ready promises and due timers run before a test looks.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);

const RAN = {
  kind: "ran",
  isError: false,
  content: [{ type: "text", text: "hi" }],
  structured: null,
} as const;
const RESULT = { ...RAN, truncated: false };
const ANSWER = { kind: "ran", is_error: false, content: RAN.content };
const REQUEST = {
  server: "notes_app",
  tool: "echo",
  arguments: { say: "hi" },
  catalog_hash: "a".repeat(64),
  read_only: true,
  long_wait: false,
};

function start(
  servers: McpServer[] = [SERVER],
  connect = async (): Promise<McpConnectResult> => "connected",
) {
  // Held in an object because the host mock reads it when asked, so change can swap the list after
  // the page has opened.
  const world = { servers };
  const mac = createSampleMac({
    getMcpServers: async () => world.servers,
    connectMcpServer: connect,
    callMcpTool: async () => RESULT,
  });
  const change = async (...changed: McpServer[]) => {
    world.servers = changed;
    // The new list must be in place before the signal, which makes the bridge ask the host again.
    mac.signal("onMcpServersChanged");
    await settle();
  };
  const page = mac.openPage();
  const { mcp } = page.device;
  if (!mcp) throw new Error("This Mac has no tool servers");
  return { mac, change, mcp, ...page };
}

it("keeps the service's list of tools as this computer has it", async () => {
  const { mac, change } = start([{ ...SERVER, catalog: null }]);
  const reports = () => mac.sent(MCP).map((body) => (body as { servers: unknown[] }).servers);
  await settle();
  // Its tools aren't known yet.
  expect(reports()).toEqual([]);

  await vi.advanceTimersByTimeAsync(MINUTE);
  await change(SERVER);
  const listed = {
    id: "notes_app",
    title: "Notes app",
    status: "connected",
    catalog_hash: "a".repeat(64),
    tools: [{ name: "echo", title: null, description: "", input_schema: {}, annotations: {} }],
  };
  expect(reports()).toEqual([[listed]]);
  await change({ ...SERVER, signInCode: "1234" });
  expect(reports()).toHaveLength(1);
  // The host no longer has the catalog here, yet the report still carries the tools it last had.
  await change({ ...SERVER, status: "needs_reconnect", catalog: null });
  expect(reports().at(-1)).toEqual([{ ...listed, status: "needs_reconnect" }]);
  await vi.advanceTimersByTimeAsync(10 * MINUTE);
  expect(reports()).toHaveLength(3);

  await change({ ...SERVER, status: "disconnected", catalog: null });
  await change();
  await vi.advanceTimersByTimeAsync(10 * MINUTE);
  expect(reports().slice(3)).toEqual([[]]);
});

it("withdraws what a page reported that ended before the answer", async () => {
  const { mac, change, end } = start();
  // Steps through promises until the report has gone out, so that the page ends before its answer
  // is handled.
  while (!mac.tried.includes(MCP)) await Promise.resolve();
  end();
  await settle();
  // The next page has no servers, yet must send the empty list, since the service may hold what
  // the first page sent.
  await change();
  mac.openPage();
  await settle();
  expect(mac.sent(MCP)).toEqual([expect.anything(), { servers: [] }]);
});

it("bothers a service that doesn't know tool servers only now and then, or when the person does something", async () => {
  const { mac, change, mcp } = start([]);
  const tries = () => mac.tried.filter((path) => path === MCP).length;
  mac.statuses.set(MCP, 404);
  await change(SERVER);
  await change({ ...SERVER, title: "Other" });
  await vi.advanceTimersByTimeAsync(30 * MINUTE);
  expect(tries()).toBe(1);
  await mcp.disconnect("notes_app");
  expect(tries()).toBe(2);
  mac.statuses.clear();
  await vi.advanceTimersByTimeAsync(61 * MINUTE);
  expect(mac.sent(MCP).length).toBeGreaterThan(0);
});

it("runs a read-only call again after a reload, and sends an answer that nobody got", async () => {
  const { mac, deliver, end } = start();
  const [read, unsent, unreadable] = [
    sampleCall("mcp_call", REQUEST),
    sampleCall("mcp_call", { ...REQUEST, read_only: false }),
    sampleCall("mcp_call", { ...REQUEST, tool: "no such name" }),
  ] as const;
  // The two refusals hit the answers to unsent and unreadable. The clock stands still, so neither
  // is tried again before the page ends.
  mac.refusals = [503, 503];
  deliver(unsent);
  await settle();
  deliver(unreadable);
  await settle();
  const { promise } = pendingAnswer();
  mac.answer("callMcpTool", () => promise);
  deliver(read);
  await settle();
  expect(mac.answers()).toEqual([]);
  end();

  mac.answer("callMcpTool", async () => RESULT);
  // The unreadable call never ran, so it was not stored. It comes back through the service's list
  // of open calls.
  mac.openCalls = [unreadable];
  mac.openPage().reconnect();
  await settle();
  expect(Object.fromEntries(mac.answers())).toEqual({
    [read.call_id]: { status: "ok", result: expect.objectContaining(ANSWER) },
    [unsent.call_id]: { status: "ok", result: expect.objectContaining(ANSWER) },
    [unreadable.call_id]: { status: "cancelled", result: {} },
  });
  // One run of the change, whose stored answer was sent as it was, and two of the read-only call.
  expect(mac.asked("callMcpTool")).toBe(3);
});

it("tells that a tool ran when the service can't take what it said", async () => {
  const { mac, deliver } = start();
  // The full answer meets 413, its short form meets 503, and a retry within ten seconds gets the
  // short form through.
  mac.refusals = [413, 503];
  deliver(sampleCall("mcp_call", REQUEST));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(mac.answers()).toMatchObject([
    [expect.anything(), { status: "ok", result: { kind: "ran", is_error: false, truncated: true } }],
  ]);
  // And says nothing more where it can't take that either.
  mac.refusals = [413, 413];
  deliver(sampleCall("mcp_call", REQUEST));
  await vi.advanceTimersByTimeAsync(10 * MINUTE);
  expect(mac.answers()).toHaveLength(1);
  expect(mac.refusals).toEqual([]);
});

it("starts no change that could not be answered in time, and gives up an answer when the call expires", async () => {
  const { mac, deliver } = start();
  const expires_at = new Date(NOW + 5000).toISOString();
  deliver(sampleCall("mcp_call", { ...REQUEST, read_only: false }, { expires_at }));
  await settle();
  expect(mac.asked("callMcpTool")).toBe(0);
  expect(mac.answers()).toMatchObject([
    [expect.anything(), { result: { reason: "expired_before_delivery" } }],
  ]);

  // The read-only call runs despite the short time. Its answer is tried three times before the
  // five seconds are over, which leaves 97 of the 100 refusals.
  mac.refusals = Array.from({ length: 100 }, () => 503);
  deliver(sampleCall("mcp_call", REQUEST, { expires_at }));
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(mac.refusals).toHaveLength(97);
});

it("keeps the last hundred calls, and still runs no change twice", async () => {
  const { mac, deliver, end } = start();
  mac.answer("callMcpTool", () => new Promise(() => {}));
  const calls = Array.from({ length: 101 }, () => sampleCall("mcp_call", { ...REQUEST, read_only: false }));
  calls.forEach(deliver);
  await settle();
  end();
  const next = mac.openPage();
  await settle();
  // The record holds 100 calls, so the first of the 101 has dropped out and gets no answer on
  // replay.
  expect(mac.answers()).toHaveLength(100);
  calls.forEach(next.deliver);
  await settle();
  // Delivered again, the dropped call is still in the change log, so it is answered as unknown
  // instead of running a second time.
  expect(mac.asked("callMcpTool")).toBe(101);
  expect(new Set(mac.answers().map(([callId]) => callId)).size).toBe(101);
});

it("shows how a server connects, and takes a double press as one", async () => {
  const off: McpServer = { ...SERVER, status: "disconnected", catalog: null };
  const tries = [pendingAnswer<McpConnectResult>(), pendingAnswer<McpConnectResult>()];
  let presses = 0;
  const { mac, mcp, change } = start(
    [off],
    () => tries[presses++]?.promise ?? Promise.reject(new Error("Gone")),
  );
  await settle();
  const shown = () => mcp.getSnapshot()[0];

  void mcp.connect("notes_app");
  // Comes in the same instant as the first press and is ignored, as is the cancel after it, so the
  // host is asked once.
  void mcp.connect("notes_app");
  await mcp.cancel("notes_app");
  expect(presses).toBe(1);
  await change({ ...off, signInCode: "AB-12" });
  expect(shown()).toMatchObject({ connecting: true, signInCode: "AB-12" });

  // The person gives up, tries again, and the first try ends only then.
  await vi.advanceTimersByTimeAsync(5000);
  await mcp.cancel("notes_app");
  expect(mac.asked("disconnectMcpServer")).toBe(1);
  void mcp.connect("notes_app");
  // This late failure belongs to the first press, so it must not end the connecting state of the
  // second.
  tries[0]?.give("failed");
  await settle();
  expect(shown()).toMatchObject({ connecting: true });
  tries[1]?.give("not_running");
  await settle();
  expect(shown()).toMatchObject({ connecting: false, failure: "not_running" });

  await vi.advanceTimersByTimeAsync(5000);
  // No third try is prepared, so the host mock rejects, and the bridge shows that as failed.
  await mcp.connect("notes_app");
  expect(shown()).toMatchObject({ failure: "failed" });
  await change(SERVER);
  expect(shown()).toEqual({
    id: "notes_app",
    title: "Notes app",
    host: "127.0.0.1:4000",
    status: "connected",
    signInCode: null,
    asksInBrowser: false,
    listed: true,
    connecting: false,
  });
});
