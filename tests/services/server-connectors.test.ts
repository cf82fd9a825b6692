/*
 * Tests how tool servers are added, listed and removed, and how the app waits while somebody signs
 * in on a remote page. Adding ends in a connected server, a refusal with a reason, or an offer to
 * sign in; such an offer is passed to `awaitRemoteConnect`, which asks for the status until the
 * outcome is clear. The last tests give that function scripted answers instead of a real server,
 * to fix how it treats failures and endings.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { awaitRemoteConnect, MCP_CONNECTOR } from "@/renderer/connectors/await-remote-connect";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { ApiStatusError, ApiTransportError } from "@/renderer/platform/api/api-errors";
import { CredentialError } from "@/renderer/platform/api/credentials";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { startConnectorSession } from "./connector-session";

function start() {
  const started = startConnectorSession();
  const { server, setups } = connectorServices(started.session);
  return {
    ...started,
    server,
    setups,
    add: (url: string, apiKey?: string) => server.addMcpServer({ threadId: started.ids.main, url, apiKey }),
    // Accounts are reduced to their number, so lists taken before and after a change can be
    // compared as a whole.
    listed: async (threadId?: string) =>
      (await server.list(NEVER_ABORTED, threadId)).map(({ id, title, accounts }) => ({
        id,
        title,
        accounts: accounts.length,
      })),
  };
}

// The key decides for one and the same address: “open” connects, “wrong” is refused as a key, and
// none at all is refused because that server offers no sign-in. An address that belongs to a
// built-in connector is refused with the name of the connector to use.
test.each<[string, string | undefined, object]>([
  ["https://tools.example/mcp", undefined, { kind: "connected", connector: { title: "tools.example" } }],
  ["https://key.example/mcp", "open", { kind: "connected", connector: { kind: "mcp_server" } }],
  ["https://key.example/mcp", "wrong", { kind: "refused", reason: "key_refused" }],
  ["https://key.example/mcp", undefined, { kind: "refused", reason: "sign_in_unsupported" }],
  ["https://down.example/mcp", undefined, { kind: "refused", reason: "unreachable" }],
  ["http://localhost:3001/mcp", undefined, { kind: "refused", reason: "on_this_mac" }],
  ["tools", undefined, { kind: "refused", reason: "invalid_url" }],
  [
    "https://mcp.notion.com/mcp",
    undefined,
    { kind: "refused", reason: "use_connector", connector: "notion" },
  ],
])("adding %s with the key %s", async (url, key, result) => {
  expect(await start().add(url, key)).toMatchObject(result);
});

test("a service without tool servers says so, and any other refusal fails", async () => {
  const { service, add } = start();
  const route = "POST api/v1/mcp-servers";
  service.faults.next(route, { refuse: { status: 404, error_code: "mcp_not_configured" } });
  expect(await add("https://tools.example/")).toEqual({ kind: "refused", reason: "not_configured" });
  // A refusal with a code that the client doesn't know is thrown with that code, and not turned
  // into a result of the kind “refused”.
  service.faults.next(route, { refuse: { status: 400, error_code: "out_of_luck" } });
  await expect(add("https://tools.example/")).rejects.toMatchObject({ errorCode: "out_of_luck" });
});

test("a tool server has been added also where the answer is lost", async () => {
  const { service, add, listed } = start();
  await add("https://notes.example/");
  // The service carries out the request and only its answer is lost. As notes.example has been
  // added before, the client must come back with the right server, and the list below shows that
  // it wasn't added twice.
  service.faults.next("POST api/v1/mcp-servers", { lose: "answer" });
  expect(await add("https://tools.example/")).toMatchObject({
    kind: "connected",
    connector: { title: "tools.example" },
  });
  expect((await listed()).filter(({ title }) => title === "tools.example")).toHaveLength(1);
});

test("a tool server is added once the person has signed in there, and goes with its account", async () => {
  // Only these two timers are faked; dates and other timers stay real.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const { service, server, add, listed, browser } = start();
  // No time passes while a late answer is awaited.
  service.moods.set(undefined);
  const before = await listed();
  const offer = await add("https://sign-in.example/mcp");
  if (offer.kind !== "sign_in") throw new Error(`Expected a sign-in, not ${offer.kind}`);
  // Not awaited yet, because it can't settle before “Allow” is pressed below. The clock is moved
  // once before the press and once after it, so that the status is asked for again.
  const connected = awaitRemoteConnect(server, MCP_CONNECTOR, offer, browser, NEVER_ABORTED);
  await vi.advanceTimersByTimeAsync(2000);
  await browser.press("Allow");
  await vi.advanceTimersByTimeAsync(2000);
  expect(await connected).toBe("connected");

  const added = (await listed()).filter(({ title }) => title === "sign-in.example");
  expect(added).toMatchObject([{ accounts: 1 }]);
  const { id = "" } = added[0] ?? {};
  await server.disconnect(id, "robin");
  // The server had a single account, so disconnecting that removes the whole entry.
  expect(await listed()).toEqual(before);
});

test("each list has its own kind of connector, and a workspace its own accounts", async () => {
  const { service, server, setups, listed, ids } = start();
  const { threads } = service.chat.createWorkspace();
  expect((await setups.list(NEVER_ABORTED)).map(({ id }) => id)).toEqual(["larkspur_code", "quill_code"]);
  expect((await listed()).map(({ id }) => id)).toEqual(["fieldnotes", "harbour", "add_tool_server"]);
  await server.addMcpServer({ threadId: threads.main, url: "https://tools.example/" });
  // The added server shows in the workspace's list, while the list for the person's main thread
  // keeps its three entries.
  expect(await listed(threads.main)).toHaveLength(4);
  expect(await listed(ids.main)).toHaveLength(3);
});

const GONE = new ApiStatusError(404);
const BROKEN = new ApiStatusError(502);
const OFFLINE = new ApiTransportError("network");
const UNRENEWED = new CredentialError("network-unavailable");

// In the first row two “ended” answers and three kinds of failure come before “connected”, and the
// wait still succeeds. In the second row the third “ended” comes before “connected”, with a
// pending answer and failures in between, and the wait gives up.
test.each([
  ["connected", ["ended", "ended", GONE, OFFLINE, UNRENEWED, "connected"]],
  ["ended", ["ended", "pending", BROKEN, GONE, "ended", OFFLINE, "ended", "connected"]],
] as const)("a remote connect is %s after %o", async (result, answers) => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  // A copy, since `shift()` below empties the array and the table's rows are read-only.
  const left = [...answers];
  const status = async () => {
    // Once the script has run out the answer is “pending”, so running out can't settle the wait by
    // itself.
    const answer = left.shift() ?? "pending";
    if (answer instanceof Error) throw answer;
    return answer;
  };
  const started = { state: "s", connectUrl: "https://example.com/" };
  const wait = awaitRemoteConnect({ status }, "harbour", started, { open: () => true }, NEVER_ABORTED);
  // Allows 2000 ms for each answer: 12,000 ms for the first row and 16,000 for the second.
  await vi.advanceTimersByTimeAsync(2000 * answers.length);
  expect(await wait).toBe(result);
});

test("a remote connect ends with a page that doesn't open, or with its screen", async () => {
  const { server, browser } = start();
  const started = { state: "s", connectUrl: "https://example.com/" };
  const blocked = awaitRemoteConnect(server, "harbour", started, { open: () => false }, NEVER_ABORTED);
  await expect(blocked).rejects.toMatchObject({ failure: "could-not-start" });
  // The signal is aborted before the wait begins, and the wait must reject with the signal's own
  // reason, not with a connect failure.
  const leaving = AbortSignal.abort();
  await expect(awaitRemoteConnect(server, "harbour", started, browser, leaving)).rejects.toBe(leaving.reason);
});
