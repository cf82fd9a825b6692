/*
 * Drives waitLong with scripted answers and a clock that moves only when a test, a pause or a
 * scripted wait moves it, so minutes pass at once. The step mock looks answers up in a table that
 * tests change between waits. What was told lasts from one wait to the next within a test, which
 * is what keeps a second wait from telling the same thing again.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { waitLong } from "./long-waits";
import type { McpArguments, McpOutcome, McpStep } from "./records";

const TOOLS = { tool: "wait", read: "read", list: "list", questions: "questions" };
const AWAY: McpOutcome = { kind: "refused", reason: "server_unavailable" };
const RUNNING = { thread: { status: "running" }, items: ["long"], hasMore: true };
const WAITING = { status: "waiting", pendingRequestCount: 1, updatedAt: "10:00" };
const answered = (data: object): McpOutcome => ({
  kind: "ran",
  result: { content: [{ type: "text", text: JSON.stringify(data) }] },
});

let now: number;
let told: Map<string, string>;
/** What each tool answers, by its name and the thread or request that it is asked about. */
let answers: Record<string, McpOutcome | (() => McpOutcome)>;
/**
 * A request's id goes before a thread's, so "questions child" lists a thread's requests and
 * "questions 1" reads one. What has no entry counts as a server that is away.
 */
const step = vi.fn<McpStep>(async (tool, { threadId, requestId }) => {
  const answer = answers[`${tool} ${requestId ?? threadId ?? "all"}`] ?? AWAY;
  return typeof answer === "function" ? answer() : answer;
});

beforeEach(() => {
  now = 0;
  told = new Map();
  step.mockClear();
  answers = { "read main": answered(RUNNING), "list all": answered({ threads: [] }) };
});

/**
 * The deadline counts from zero and not from the current time, so a test that needs the full time
 * again sets the clock back first.
 */
const wait = (args: McpArguments = {}, minutes = 10) =>
  waitLong({
    ...{ tools: TOOLS, args: { threadId: "main", ...args }, deadline: minutes * 60_000, step, told },
    now: () => now,
    async pause(ms) {
      now += ms;
    },
    signal: new AbortController().signal,
  });
const callsOf = (tool: string) => step.mock.calls.filter(([name]) => name === tool);

it("waits in slices that end before the call does", async () => {
  // Each wait uses up its whole slice: the first ends at 240,000 and times out, the second ends at
  // 480,000 and is done.
  answers["wait main"] = () => {
    now += Number(callsOf("wait").at(-1)?.[1].timeoutMs);
    return answered(now < 400_000 ? { timedOut: true } : { status: "done" });
  };
  expect(await wait()).toMatchObject({ content: [{ text: '{"status":"done"}' }], wait: "finished" });
  expect(callsOf("wait").map(([, args, timeoutMs]) => [args, timeoutMs])).toEqual([
    [{ threadId: "main", untilDelegatedWorkSettled: true, timeoutMs: 240_000 }, 255_000],
    [{ threadId: "main", untilDelegatedWorkSettled: true, timeoutMs: 240_000 }, 255_000],
  ]);

  // Of 300,000 ms, slices of 240,000 and 25,000 are used. The 15,000 then left before the answer's
  // margin allow no other pass.
  now = 0;
  expect(await wait({}, 5)).toMatchObject({ content: [{ text: '{"timedOut":true}' }], wait: "expired" });
  expect(now).toBeLessThanOrEqual(280_000);
});

it("tells once of a thread that waits for the person, with its questions", async () => {
  answers = {
    ...answers,
    "list all": answered({
      threads: [
        { threadId: "other", parentThreadId: "elsewhere" },
        { threadId: "child", parentThreadId: "main", title: "Tests", link: 7 },
      ],
    }),
    "read other": answered(WAITING),
    "read child": answered(WAITING),
    "questions child": answered({ requestIds: ["1", "2", "3", "4"] }),
    "questions 1": answered({ text: "Run it?" }),
    "questions 2": AWAY,
    "questions 3": answered({ text: "Push it?" }),
    "wait main": answered({ status: "done" }),
  };
  // Only the first three of four requests are read, and the second fails, which leaves two
  // questions. The thread with another parent is passed over.
  const waitingOn = {
    threadId: "child",
    title: "Tests",
    questions: [{ text: "Run it?" }, { text: "Push it?" }],
  };
  const blocked = { wait: "waiting_on_you", structured: { thread: { status: "running" }, waitingOn } };
  expect(await wait()).toMatchObject(blocked);

  // One question was missing, so the service has to hear of all again.
  answers["questions 2"] = answered({});
  expect(await wait()).toMatchObject({ wait: "waiting_on_you" });
  // The last answer was complete, so the block is now known and the wait goes on to its end.
  expect(await wait()).toMatchObject({ wait: "finished" });

  // A new time of update makes another state, which counts as untold.
  answers["read child"] = answered({ ...WAITING, updatedAt: "10:05" });
  expect(await wait()).toMatchObject({ wait: "waiting_on_you" });
  answers["read main"] = answered({ thread: WAITING });
  // An empty list of requests is complete too, so main's block is remembered and the next wait can
  // finish.
  answers["questions main"] = answered({ requestIds: [] });
  expect(await wait()).toMatchObject({ structured: { waitingOn: { threadId: "main", questions: [] } } });

  step.mockClear();
  expect(await wait({ untilDelegatedWorkSettled: false })).toMatchObject({ wait: "finished" });
  expect(callsOf("list")).toEqual([]);
  expect(callsOf("wait")[0]?.[1]).toMatchObject({ untilDelegatedWorkSettled: false });
});

it("gives a server that is away time to come back", async () => {
  expect(await wait({}, 2)).toMatchObject({ kind: "ran", wait: "expired", structured: { thread: {} } });
  // Passes start at 0, 30,000 and 60,000 ms. At 90,000 only 10,000 are left, too few for a fourth.
  expect(callsOf("wait")).toHaveLength(3);

  now = 0;
  answers["read main"] = AWAY;
  // No read ever succeeded, so there is no last state to answer with.
  expect(await wait({}, 2)).toEqual({ kind: "unsupported", reason: "server_unavailable" });
  answers["read main"] = { kind: "refused", reason: "needs_reconnect" };
  now = 0;
  // Unlike a server that is away, this ends the wait without a retry.
  expect(await wait()).toEqual({ kind: "unsupported", reason: "needs_reconnect" });
});
