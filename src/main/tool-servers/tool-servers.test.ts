/*
 * Runs the tool servers against a scripted server, a reversible cipher and a clock that moves only
 * by hand, with real files in a temporary directory. Each test builds an instance with `start`; a
 * second `start` in the same test acts as a restart, since the two share only the directory, the
 * scripted server and the mocks. Races are staged in a fixed order: hold a step, poll until it has
 * been reached, do what should interrupt it, then release it. The outcome is read from statuses,
 * the files left behind and what the scripted server recorded.
 */
import { existsSync } from "node:fs";
import { mkdtemp, readdir, readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, describe, expect, it, type Mock, vi } from "vitest";
import type { McpCall } from "@/packages/desktop-contract/local-tool-servers";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import { agree, createScriptedServer } from "./testing/scripted-server";
import { seal, testCipher } from "./testing/test-cipher";
import { createMcpServers, type McpServers } from "./tool-servers";

let directory: string;
/**
 * In milliseconds. Instances read it through a closure, so moving it also moves the time of those
 * already started.
 */
let now: number;
let entries: LogEntry[];
let notes: ReturnType<typeof createScriptedServer>;
const openExternal = vi.fn(agree);
const encrypt = vi.fn(testCipher.encrypt);
const isAvailable = vi.fn(testCipher.isAvailable);

beforeEach(async () => {
  // One level below the temporary directory, so that it doesn't exist until something is saved.
  // The cleanup therefore removes the parent.
  directory = join(await mkdtemp(join(tmpdir(), "vesk-mcp-")), "mcp");
  now = 1_000_000;
  entries = [];
  notes = createScriptedServer("notes");
  // The reset also drops one-time answers that an earlier test queued and didn't use up.
  openExternal.mockReset().mockImplementation(agree);
  encrypt.mockReset().mockImplementation(testCipher.encrypt);
  isAvailable.mockReset().mockImplementation(testCipher.isAvailable);
  configureLogging({ sinks: [{ write: (entry) => entries.push(entry) }], minimumLevel: "debug" });
});
afterEach(async () => {
  configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
  await rm(join(directory, ".."), { recursive: true });
});

/**
 * Takes `notes.fetch` and `notes.spec` as they are at this moment, so a test that replaces either
 * must do so before it starts an instance.
 */
function start() {
  const mcp = createMcpServers({
    ...{ directory, openExternal, showApp: vi.fn(), version: "1.0.0" },
    cipher: { ...testCipher, encrypt, isAvailable },
    fetch: notes.fetch,
    now: () => now,
    known: [notes.spec],
  });
  const changed = vi.fn();
  mcp.onChanged(changed);
  const statuses = async () => (await mcp.servers()).map(({ id, status }) => `${id} ${status}`);
  return { ...mcp, changed, statuses };
}

/**
 * A missing directory counts as empty, because a sign-out removes the directory itself.
 */
const files = () => readdir(directory).catch(() => []);

/**
 * The call id is the same by default, so two plain calls to one instance count as one call sent
 * twice. The deadline is counted from the clock at the time this runs.
 */
const callOf = (call: Partial<McpCall> = {}): McpCall => ({
  ...{ callId: "1", server: "notes", tool: "write", arguments: {}, catalogHash: null },
  ...{ readOnly: false, longWait: false, deadline: now + 60_000 },
  ...call,
});
const answered = (text: string) => ({ kind: "ran", isError: false, content: [{ type: "text", text }] });
const UNAVAILABLE = { kind: "unsupported", reason: "server_unavailable" };

/** A promise that a test settles. */
function held() {
  let release = () => {};
  const until = new Promise<void>((resolve) => {
    // The executor runs at once, so `release` is already the real one when it is returned.
    release = resolve;
  });
  return { until, release };
}

describe("a sign-in", () => {
  it("lasts over a restart, and its token is readable nowhere", async () => {
    const first = start();
    expect(await first.servers()).toMatchObject([{ status: "disconnected", catalog: null, host: null }]);
    expect(await first.connect("notes")).toBe("connected");
    expect(await first.servers()).toMatchObject([{ status: "connected", catalog: { tools: [{}, {}] } }]);

    // Nobody signs in here, so the call can only succeed with the token that the first instance
    // saved.
    const second = start();
    expect(await second.call(callOf())).toMatchObject(answered("write 1"));
    expect(await files()).toEqual(["notes.credential"]);
    const secrets = /access-1|refresh-1/;
    expect(String(await readFile(join(directory, "notes.credential")))).not.toMatch(secrets);
    expect(JSON.stringify([entries, await second.servers()])).not.toMatch(secrets);
  });

  it("is there again as soon as the system gives out the key", async () => {
    await start().connect("notes");
    isAvailable.mockResolvedValueOnce(false);
    const mcp = start();
    expect(await mcp.statuses()).toEqual(["notes disconnected"]);
    expect(await mcp.statuses()).toEqual(["notes connected"]);
  });

  it("ends with the next one, which alone connects", async () => {
    const mcp = start();
    // The page opens but nobody agrees, so the first sign-in stays pending until the second one
    // ends it.
    openExternal.mockImplementationOnce(async () => {});
    const first = mcp.connect("notes");
    await expect.poll(() => openExternal).toHaveBeenCalled();
    expect(await Promise.all([first, mcp.connect("notes")])).toEqual(["failed", "connected"]);
    // Being replaced by a newer sign-in is no fault, so it must not be logged as a warning.
    expect(entries.filter(({ level }) => level === "warning")).toEqual([]);
  });

  it.each<["disconnect" | "forget", string, Mock]>([
    ["disconnect", "the person reads the consent page", openExternal],
    ["disconnect", "its token is being saved", encrypt],
    ["forget", "the person reads the consent page", openExternal],
    ["forget", "its token is being saved", encrypt],
  ])("leaves nothing behind after “%s” while %s", async (end, _stage, step) => {
    const mcp = start();
    const { until, release } = held();
    step.mockImplementationOnce(() => until.then(() => seal("late")));
    const connecting = mcp.connect("notes");
    await expect.poll(() => step).toHaveBeenCalled();
    // Not awaited yet: the held step has to finish after the end was asked for, which is the order
    // under test.
    const ending = mcp[end]("notes");
    release();
    await ending;
    expect(await connecting).toBe("failed");
    expect(await mcp.statuses()).toEqual(["notes disconnected"]);
    expect(await files()).toEqual([]);
  });

  it("keeps the token before when it ends while its own is being saved", async () => {
    const mcp = start();
    await mcp.connect("notes");
    const { until, release } = held();
    encrypt.mockImplementationOnce(() => until.then(() => seal("late")));
    const connecting = mcp.connect("notes");
    // The first connect sealed one token, so the second call to `encrypt` means that the new token
    // is now being saved.
    await expect.poll(() => encrypt).toHaveBeenCalledTimes(2);
    notes.answers.isRunning = false;
    // This attempt fails itself, yet still ends the one being saved. Neither may cost the person
    // the token of the first sign-in.
    expect(await mcp.connect("notes")).toBe("not_running");
    release();
    expect(await connecting).toBe("failed");
    const kept = await testCipher.decrypt(await readFile(join(directory, "notes.credential")));
    expect(JSON.parse(kept?.text ?? "")).toMatchObject({ accessToken: "access-1" });
  });

  it("says what kept it from connecting, and keeps the sign-in before", async () => {
    const mcp = start();
    await mcp.connect("notes");
    notes.answers.isRunning = false;
    expect(await mcp.connect("notes")).toBe("not_running");
    // The status tells whether there is a sign-in, not whether the server answers, so it stays
    // connected while the server is down.
    expect(await mcp.statuses()).toEqual(["notes connected"]);
    await expect(mcp.connect("other")).rejects.toThrow("Unknown MCP server");
  });

  it("shows the code that the consent page asks for, and does without one", async () => {
    const signInCode = vi.fn(async () => "ABCD");
    // The cast is needed because the spec's inferred type has no `signInCode`.
    notes.spec = { ...notes.spec, signInCode } as typeof notes.spec;
    const mcp = start();
    const codes: unknown[] = [];
    openExternal.mockImplementation(async (page) => {
      // Read while the page is open, the only time the code is shown. The list ends up as "ABCD"
      // for the first sign-in, null for the second, whose code fails, and null once no page is
      // open.
      const [shown] = await mcp.servers();
      expect(shown?.asksInBrowser).toBe(true);
      codes.push(shown?.signInCode);
      await agree(page);
    });
    await mcp.connect("notes");
    signInCode.mockRejectedValueOnce(new Error("No such app"));
    expect(await mcp.connect("notes")).toBe("connected");
    expect([...codes, (await mcp.servers())[0]?.signInCode]).toEqual(["ABCD", null, null]);
  });
});

describe("a token that ran out", () => {
  it("is refreshed before its next use, and what the refresh gave is saved", async () => {
    await start().connect("notes");
    for (const [call, used] of [
      ["write 1", "refresh-1"],
      ["write 2", "refresh-2"],
    ] as const) {
      // Exactly the lifetime of 3600 seconds. The first round uses refresh-1 and gets refresh-2;
      // the second round starts anew and can only send refresh-2 if the first one saved it.
      now += 3_600_000;
      const mcp = start();
      expect(await mcp.call(callOf())).toMatchObject(answered(call));
      expect(notes.refreshes.at(-1)).toBe(used);
    }
  });

  it.each([
    ["asks to reconnect once the server refused to refresh it", 400, "needs_reconnect"],
    ["stays while refreshes fail for another reason", 503, "connected"],
  ])("%s", async (_case, refreshStatus, status) => {
    const mcp = start();
    await mcp.connect("notes");
    notes.answers.refreshStatus = refreshStatus;
    // Connecting told of changes too, and those must not count below.
    mcp.changed.mockClear();
    // Granted at 1,000,000 for 3,600,000 ms, the token ends at 4,600,000. The clock stops first at
    // 4,570,000, where the token still holds whatever a refresh answers, and then right at its
    // end.
    now += 3_600_000 - 30_000;
    expect(await mcp.statuses()).toEqual(["notes connected"]);
    // Whoever hears of a change reads the servers again, so one without news would never end.
    expect(mcp.changed).not.toHaveBeenCalled();
    now += 30_000;
    expect(await mcp.statuses()).toEqual([`notes ${status}`]);
  });

  it("doesn't come back with a refresh once the server is disconnected", async () => {
    const mcp = start();
    await mcp.connect("notes");
    const { until, release } = held();
    notes.answers.result = until;
    now += 3_600_000;
    const reading = mcp.servers();
    // The refresh has reached the server and waits there, so its new token is granted only after
    // the disconnect and must not be saved.
    await expect.poll(() => notes.refreshes).toHaveLength(1);
    await mcp.disconnect("notes");
    release();
    expect(await reading).toMatchObject([{ status: "disconnected" }]);
    expect(await files()).toEqual([]);
  });

  it("doesn't end a call that runs meanwhile", async () => {
    const mcp = start();
    await mcp.connect("notes");
    const { until, release } = held();
    notes.answers.result = until;
    // Outlasts the clock's jump of an hour. With the usual minute, the second call would drop this
    // one's kept answer as past its deadline.
    const running = mcp.call(callOf({ deadline: now + 7_200_000 }));
    await expect.poll(() => notes.ran).toHaveLength(1);
    now += 3_600_000;
    // The running call already waits on the earlier promise, so this frees only the refresh and
    // the second call, which then finish first.
    notes.answers.result = Promise.resolve();
    expect(await mcp.call(callOf({ callId: "2" }))).toMatchObject(answered("write 2"));
    release();
    expect(await running).toMatchObject(answered("write 1"));
  });
});

it("asks to reconnect when the server refuses a token that can't be refreshed", async () => {
  const mcp = start();
  await mcp.connect("notes");
  // The server forgets the token while the client still counts it as valid, so the refusal shows
  // only when a call is made.
  notes.accepted.clear();
  notes.answers.refreshStatus = 400;
  expect(await mcp.call(callOf())).toEqual({ kind: "unsupported", reason: "needs_reconnect" });
  expect(await mcp.statuses()).toEqual(["notes needs_reconnect"]);
  expect(await mcp.call(callOf())).toEqual({ kind: "unsupported", reason: "needs_reconnect" });
  // Once the refresh was refused, the second call is answered without asking the server again.
  expect(notes.refreshes).toHaveLength(1);
});

describe("a call", () => {
  // The numbers are the runs after two calls at once, after a third, and after a fourth at the
  // deadline. A change keeps its answer until `deadline <= now`, so the third gets the kept one
  // and the fourth runs: 1, 1, 2. A read is dropped when it settles, so each later call runs: 1,
  // 2, 3.
  it.each([
    ["a change sent twice runs once, until its deadline", false, [1, 1, 2]],
    ["what only reads is joined while it runs, and runs again later", true, [1, 2, 3]],
  ])("%s", async (_case, readOnly, runs) => {
    const mcp = start();
    await mcp.connect("notes");
    const { until, release } = held();
    notes.answers.result = until;
    const answers = [mcp.call(callOf({ readOnly })), mcp.call(callOf({ readOnly }))];
    await expect.poll(() => notes.ran).toHaveLength(1);
    release();
    const [first, second] = await Promise.all(answers);
    // The same object, not just an equal one: the second call joined the first one's answer.
    expect(second).toBe(first);
    const counts = [notes.ran.length];
    await mcp.call(callOf({ readOnly }));
    counts.push(notes.ran.length);
    now += 60_000;
    await mcp.call(callOf({ readOnly }));
    expect([...counts, notes.ran.length]).toEqual(runs);
  });

  it.each<[string, string, (mcp: McpServers) => unknown]>([
    ["the session", "connected", (mcp) => mcp.endSession()],
    ["forget", "disconnected", (mcp) => mcp.forget()],
    ["disconnect", "disconnected", (mcp) => mcp.disconnect("notes")],
    ["a new key", "connected", (mcp) => mcp.add({ url: notes.spec.endpoint, key: "key" })],
  ])("ends with %s, which leaves the server %s", async (_end, status, end) => {
    const mcp = start();
    await mcp.connect("notes");
    // Nothing ever releases this, so only the end under test can settle the calls.
    notes.answers.result = held().until;
    const calls = [callOf(), callOf({ callId: "2", readOnly: true })].map(mcp.call);
    await expect.poll(() => notes.ran).toHaveLength(2);
    notes.accepted.add("key");
    await end(mcp);
    // The change may have taken effect before it was cut off, so its outcome is unknown. The read
    // changes nothing and can simply be reported as unavailable.
    expect(await Promise.all(calls)).toMatchObject([{ kind: "ran", outcome: "unknown" }, UNAVAILABLE]);
    expect(await mcp.statuses()).toEqual([`notes ${status}`]);
  });

  it("runs only a tool of the list that it was planned on", async () => {
    const mcp = start();
    expect(await mcp.call(callOf())).toEqual(UNAVAILABLE);
    expect(await mcp.call(callOf({ server: "other" }))).toEqual(UNAVAILABLE);
    await mcp.connect("notes");
    const catalogHash = (await mcp.servers())[0]?.catalog?.hash ?? "";
    expect(await mcp.call(callOf({ tool: "erase" }))).toMatchObject({ reason: "unknown_tool" });
    expect(await mcp.call(callOf({ catalogHash }))).toMatchObject({ kind: "ran" });
    notes.answers.tools = ["write"];
    // Ten minutes on, well within the token's hour. "write" is still offered, but the list has
    // changed, so a call planned on the old hash is turned down.
    now += 600_000;
    expect(await mcp.call(callOf({ callId: "2", catalogHash }))).toMatchObject({ reason: "catalog_changed" });
    // The calls that were turned down never reached the server.
    expect(notes.ran).toEqual(["write"]);
  });
});

it("hides the tools of a server that stopped, until it runs again", async () => {
  // Only these two are faked, so that the minute until the next try passes at once while file
  // access goes on as usual.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  try {
    const mcp = start();
    notes.accepted.add("key");
    await mcp.add({ url: notes.spec.endpoint, key: "key" });
    notes.answers.isRunning = false;
    mcp.changed.mockClear();
    expect(await mcp.call(callOf())).toEqual(UNAVAILABLE);
    expect(await mcp.servers()).toMatchObject([{ status: "connected", catalog: null }]);
    // The call and the listing both met the stopped server, but its going away is told just once.
    expect(mcp.changed).toHaveBeenCalledTimes(1);
    notes.answers.isRunning = true;
    await vi.advanceTimersByTimeAsync(60_000);
    await expect.poll(() => mcp.changed).toHaveBeenCalledTimes(2);
    expect(await mcp.servers()).toMatchObject([{ catalog: { tools: [{}, {}] } }]);
  } finally {
    // Also when an expectation fails, or later tests would run on faked timers.
    vi.useRealTimers();
  }
});

describe("adding a server", () => {
  // Another origin than the scripted server's, so nothing answers there. Without a key such an
  // address is still added, since only a key is tried first.
  const here = (path: string) => `http://localhost:4000/${path}`;

  it("names each address once, and no more than eight servers", async () => {
    const mcp = start();
    const add = (url: string, key: string | null = null) => mcp.add({ url, key });
    expect(await add("localhost")).toEqual({ kind: "refused", reason: "invalid_url" });
    expect(await add("https://mcp.acme.example/")).toEqual({ kind: "refused", reason: "remote" });
    expect(await add(notes.spec.endpoint)).toEqual({ kind: "added", id: "notes" });
    // A key that can't be tried adds nothing, so this address takes none of the eight places.
    expect(await add(here("0"), "key")).toEqual({ kind: "refused", reason: "unreachable" });
    expect(await add(notes.spec.endpoint, "key")).toEqual({ kind: "refused", reason: "key_refused" });
    // Pressed twice.
    expect(await Promise.all([add(here("1")), add(here("1#top"))])).toEqual([
      { kind: "added", id: "local" },
      { kind: "added", id: "local" },
    ]);
    // With "notes" and "local", these six fill the eight places. The next new address is refused,
    // while one already listed is still answered with its id.
    for (let count = 2; count <= 7; count++)
      expect(await add(here(`${count}`))).toMatchObject({ kind: "added" });
    expect(await add(here("8"))).toEqual({ kind: "refused", reason: "limit" });
    expect(await add(here("7"))).toEqual({ kind: "added", id: "local_7" });

    await mcp.remove("local_2");
    await expect(mcp.remove("notes")).rejects.toThrow("Only a server the person added can be removed");
    // Read back from the file: the ids stay as they were given, with a gap where the removed one
    // was.
    const again = await start().servers();
    expect(again.map(({ id }) => id)).toEqual([
      "notes",
      "local",
      "local_3",
      "local_4",
      "local_5",
      "local_6",
      "local_7",
    ]);
    expect(again[1]).toMatchObject({ title: "Local", host: "localhost:4000/1", status: "disconnected" });
  });

  it("keeps those before, also when secure storage opens only at the second time", async () => {
    await start().add({ url: here("1"), key: null });
    isAvailable.mockResolvedValueOnce(false);
    const mcp = start();
    // Failing is what protects the list here: a write without the servers saved before would
    // replace them. The second try loads them first.
    await expect(mcp.add({ url: here("2"), key: null })).rejects.toThrow("Secure storage is unavailable");
    await mcp.add({ url: here("2"), key: null });
    expect((await start().servers()).map(({ host }) => host)).toEqual([
      null,
      "localhost:4000/1",
      "localhost:4000/2",
    ]);
  });

  it("takes a key in place of a sign-in, and a sign-out removes both", async () => {
    const mcp = start();
    notes.accepted.add("the-key");
    await mcp.add({ url: here("1"), key: null });
    expect(await mcp.add({ url: notes.spec.endpoint, key: "the-key" })).toEqual({
      kind: "added",
      id: "notes",
    });
    expect(await start().call(callOf())).toMatchObject(answered("write 1"));
    // One holds the key and the other the list of added servers.
    expect(await files()).toHaveLength(2);
    const forgotten = mcp.forget();
    // The run may end before the rest is done.
    expect(existsSync(directory)).toBe(false);
    await forgotten;
    expect(await files()).toEqual([]);
    // The added server is gone altogether, while the known one stays in the list without its key.
    expect(await mcp.statuses()).toEqual(["notes disconnected"]);
  });

  it("stops at a sign-out that comes while the key is tried", async () => {
    const { until, release } = held();
    const { fetch } = notes;
    // Put in place before `start`, which reads `fetch` only once. It holds back every request, the
    // trial of the key included.
    notes.fetch = async (...request) => {
      await until;
      return fetch(...request);
    };
    notes.accepted.add("the-key");
    const mcp = start();
    const adding = mcp.add({ url: notes.spec.endpoint, key: "the-key" });
    // Once this returns, the saved servers are loaded, so the sign-out meets the add at a later
    // stage than that.
    await mcp.servers();
    await mcp.forget();
    release();
    // The add took the session's signal when it began. The sign-out aborted that one, so even a
    // key the server accepts is no longer kept.
    await expect(adding).rejects.toThrow();
    expect(await mcp.statuses()).toEqual(["notes disconnected"]);
    expect(await files()).toEqual([]);
  });
});
