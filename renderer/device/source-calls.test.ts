/*
 * Delivers calls to a page on a simulated Mac and compares what the service receives, what the
 * host was asked and what was uploaded. A table of kinds drives the tests they share: nothing
 * leaves a source that is off, was off for a moment, or goes off before its answer is heard. The
 * tests after it cover ignored calls, the upload of a picture, the limits of a file search and the
 * path for verification codes. Time has to stand on fake timers, which the tests move by hand.
 */
import { describe, expect, it, vi } from "vitest";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { pendingAnswer } from "@/renderer/platform/host/fake-bridge";
import type { SourceName } from "./device-sources";
import { createSampleMac, NOW, sampleCall } from "./testing/sample-mac";

/**
 * Advancing by zero runs the timers already due and the promise callbacks behind them, without
 * letting a delayed retry start.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);

const WINDOWS = [{ app: "Notes", title: "Groceries" }];
const PICTURE = {
  access: "allowed",
  windows: WINDOWS,
  picture: { filename: "screen.jpg", bytes: new Uint8Array(1), app: "Notes", title: "Groceries" },
} as const;
const NO_PICTURE = { attachment_id: null, app: null, title: null };
const READ = { access: "allowed", found: true, name: "a.txt", text: "Secret", truncated: false } as const;

/**
 * `secret` is what the host method named by `operation` gives back, and `denied` is the exact
 * result that has to replace it. Two kinds share the `files` source, so the source is named apart
 * from the kind.
 */
type Case = Readonly<{
  kind: string;
  request: object;
  source: SourceName;
  operation: keyof DesktopBridge;
  secret: unknown;
  denied: object;
}>;

const CASES: readonly Case[] = [
  {
    kind: "screen",
    // Null may be left out, and a later release may say more.
    request: { since_then: true },
    source: "screen",
    operation: "captureScreen",
    secret: PICTURE,
    denied: { access: "denied", windows: [], ...NO_PICTURE },
  },
  {
    kind: "files_search",
    request: { query: "secret" },
    source: "files",
    operation: "searchFiles",
    secret: { access: "allowed", files: [{ id: "1", name: "secret.txt" }] },
    denied: { access: "denied", files: [] },
  },
  {
    kind: "file_read",
    request: { file_id: "1" },
    source: "files",
    operation: "readFoundFile",
    secret: READ,
    denied: { access: "denied", found: false, name: null, text: null, truncated: false },
  },
  {
    kind: "reminders",
    request: { op: "list", list: null, include_completed: false, limit: 5, since_then: true },
    source: "reminders",
    operation: "callReminders",
    secret: { access: "allowed", lists: ["Secret"], reminders: [] },
    denied: { access: "denied" },
  },
  {
    kind: "notes",
    request: { op: "read", id: "note" },
    source: "notes",
    operation: "callNotes",
    secret: { access: "allowed", note: { text: "Secret" } },
    denied: { access: "denied" },
  },
  {
    kind: "messages",
    request: { op: "chats", limit: 5 },
    source: "messages",
    operation: "callMessages",
    secret: { access: "allowed", chats: [{ name: "Secret" }] },
    denied: { access: "denied" },
  },
];

describe.each(CASES)("$kind", ({ kind, request, source, operation, secret, denied }) => {
  const start = (answer: unknown = secret) => {
    const mac = createSampleMac({ [operation]: async () => answer } as Partial<DesktopBridge>);
    const call = sampleCall(kind, request);
    return { mac, call, deniedAnswer: [call.call_id, { status: "ok", result: denied }] };
  };

  it("answers denied without asking the host while the source is off, or where this Mac lacks it", async () => {
    const off = start();
    off.mac.openPage().deliver(off.call);
    await settle();
    expect(off.mac.answers()).toEqual([off.deniedAnswer]);
    expect(off.mac.asked(operation)).toBe(0);

    // The second Mac has one source, and never the one under test: `files` for a screen call,
    // `screen` for the rest. The switch is on here, so it's the lack of the source that leads to
    // the denial. The same call is reused because `deniedAnswer` holds its id.
    const mac = createSampleMac({}, [source === "screen" ? "files" : "screen"]);
    mac.switchOn(source);
    mac.openPage().deliver(off.call);
    await settle();
    expect(mac.answers()).toEqual([off.deniedAnswer]);
  });

  it("lets nothing out of a source that was off for a moment during the call", async () => {
    const { promise, give } = pendingAnswer();
    const { mac, call, deniedAnswer } = start(promise);
    mac.switchOn(source);
    const { deliver, device } = mac.openPage();
    deliver(call);
    await settle();
    // The source is on again by the time the host answers, so looking at the switch at the end
    // wouldn't notice the gap. For a screen call the picture mustn't even be uploaded.
    void device.disconnect(source);
    void device.connect(source);
    give(secret);
    await settle();
    expect(mac.answers()).toEqual([deniedAnswer]);
    expect(mac.uploads).toEqual([]);
  });

  it("lets nothing out of a source that goes off while its answer can't be sent", async () => {
    const { mac, call, deniedAnswer } = start();
    mac.switchOn(source);
    // The first attempt to answer is refused, which leaves the secret result unheard when the
    // source goes off.
    mac.refusals = [503];
    const { deliver, device } = mac.openPage();
    deliver(call);
    await settle();
    expect(mac.answers()).toEqual([]);
    void device.disconnect(source);
    deliver(call);
    await settle();
    expect(mac.answers()).toEqual([deniedAnswer]);
    expect(mac.asked(operation)).toBe(1);
    // A screen call had uploaded its picture before the refusal, so `upload-1` has to be
    // discarded; for the other kinds both lists are empty.
    expect(mac.discarded).toEqual(mac.uploads.map((_, index) => `upload-${index + 1}`));
  });

  it("is answered `cancelled` when the host fails, and runs again if that was never heard", async () => {
    const { mac, call } = start(Promise.reject(new Error("No answer")));
    mac.switchOn(source);
    // The first `cancelled` is refused, so the second delivery asks the host again. That answer is
    // heard, and the third delivery adds neither a request nor an answer.
    mac.refusals = [503];
    const { deliver } = mac.openPage();
    deliver(call);
    await settle();
    deliver(call);
    await settle();
    deliver(call);
    await settle();
    expect(mac.asked(operation)).toBe(2);
    expect(mac.answers()).toEqual([[call.call_id, { status: "cancelled", result: {} }]]);
  });
});

it("ignores a call for another computer, of another kind, or past its time", async () => {
  const mac = createSampleMac();
  mac.switchOn("notes");
  const { deliver } = mac.openPage();
  const request = { op: "read", id: "note" };
  // `constructor` is a name that plain objects inherit, so a lookup by kind in one would find
  // something. An expiry equal to `NOW` already counts as past, `soon` gives no valid date, and an
  // array isn't accepted as a request.
  for (const members of [
    { device_id: "other" },
    { kind: "constructor" },
    { expires_at: new Date(NOW).toISOString() },
    { expires_at: "soon" },
    { request: [] },
  ]) {
    deliver(sampleCall("notes", request, members));
  }
  await settle();
  expect(mac.requests.filter(({ path }) => path.includes("device-calls"))).toEqual([]);
  expect(mac.asked("callNotes")).toBe(0);
  expect(mac.logged).toEqual([]);
});

it("uploads the picture of a window to the thread that asks", async () => {
  const mac = createSampleMac({ captureScreen: async () => PICTURE });
  mac.switchOn("screen");
  mac.openPage().deliver(sampleCall("screen", { app: "Notes" }));
  await settle();
  const result = {
    access: "allowed",
    windows: WINDOWS,
    attachment_id: "upload-1",
    app: "Notes",
    title: "Groceries",
  };
  expect(mac.answers()).toMatchObject([[expect.anything(), { status: "ok", result }]]);
  expect(mac.uploads).toEqual(["screen.jpg"]);
});

// The last column holds the query and limit passed to the host, or undefined where it isn't asked.
// Even then the call gets an answer: access is allowed and the list is empty.
it.each([
  ["only spaces", { query: "  " }, undefined],
  ["no limit", { query: " tea " }, ["tea", 10]],
  ["too low a limit", { query: "tea", limit: -4 }, ["tea", 1]],
  ["too high a limit", { query: "tea", limit: 99 }, ["tea", 25]],
  ["half a file", { query: "tea", limit: 2.6 }, ["tea", 3]],
  ["a very long query", { query: "t".repeat(300) }, ["t".repeat(200), 10]],
])("searches files with %s", async (_, request, asked) => {
  const mac = createSampleMac({ searchFiles: async () => ({ access: "allowed", files: [] }) });
  mac.switchOn("files");
  mac.openPage().deliver(sampleCall("files_search", request));
  await settle();
  expect(mac.hostRequests.filter(([name]) => name === "searchFiles")).toEqual(
    asked ? [["searchFiles", ...asked]] : [],
  );
  expect(mac.answers()).toMatchObject([[expect.anything(), { result: { access: "allowed", files: [] } }]]);
});

const CODE = { op: "code", since: "2026-01-01T00:00:00Z", message_id: null, host: "bank.example" };

it("answers a verification code on the private path, and names the conversation that asks for it", async () => {
  const mac = createSampleMac({ callMessages: async () => ({ access: "allowed", code: null }) });
  mac.switchOn("messages");
  const { deliver } = mac.openPage();
  const calls = [sampleCall("messages", CODE), sampleCall("messages", { op: "chats", limit: 1 })] as const;
  calls.forEach(deliver);
  await settle();
  expect(mac.answers().map(([path]) => path)).toEqual([`${calls[0].call_id}/private-v1`, calls[1].call_id]);
  // The third entry is the thread: the code call passes its own, and the call for chats passes
  // none.
  expect(mac.hostRequests.filter(([name]) => name === "callMessages").map(([, , thread]) => thread)).toEqual([
    "lisbon",
    null,
  ]);
});

it("gives a code that was released also after the line was bad", async () => {
  const code = { id: "m", text: "482913", sender: null, at: "2026-01-01T00:00:00Z" };
  const mac = createSampleMac({ callMessages: async () => ({ access: "allowed", code }) });
  mac.switchOn("messages");
  mac.refusals = [503, 503];
  mac.openPage().deliver(sampleCall("messages", CODE));
  await settle();
  expect(mac.answers()).toEqual([]);
  // The call isn't delivered again, so the answer that arrives within this minute comes from the
  // page's own further tries, after both refusals are used up.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(mac.answers()).toMatchObject([[expect.anything(), { result: { code } }]]);
});
