/*
 * Checks what a thread's row shows of typing, work and calls, and that a row object is replaced
 * only when its content changes. The live state and the marks touch thread "a" alone, while "b"
 * shows that other rows are left as they were.
 */
import { expect, it } from "vitest";
import type { TypistActor } from "@/renderer/chat/model/turn";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import type { ThreadRow } from "./chat-list-row";
import { buildThreadRows, type KnownThreadRows, type ThreadRowMarks } from "./thread-rows";

type Live = Partial<ThreadListSnapshot>;

const threads = [sampleThread("a"), sampleThread("b")];
const inA = <Value>(value: Value) => new Map([["a", value]]);
const maya: TypistActor = { kind: "person", userId: "maya" };
const vesk = (activity?: string): TypistActor => ({ kind: "vesk", turnId: "turn", activity });
/**
 * Copies the actor and makes new maps on each call, so that rows can be kept only by comparing
 * content, not objects.
 */
const typing = (actor: TypistActor): Live => ({
  typistsByThreadId: inA({ typists: [{ actor: { ...actor }, since: 0 }], coversVesk: true }),
});
const working: Live = { agentActivityByThreadId: inA({ hasActiveTurn: false, hasBackgroundWork: true }) };
const ringing = (line: string): ThreadRowMarks => ({ incomingCalls: inA({ line, isDirect: true }) });

/**
 * Each build starts without known rows unless the caller passes its own map.
 */
function build(live: Live, marks: ThreadRowMarks = {}, known: KnownThreadRows = new WeakMap()) {
  return buildThreadRows(threads, sampleList(threads, live), new Map(), marks, known);
}

// A typist goes before background work: "Thinking" gives "typing" although work is going on. A
// person who types says nothing of the assistant, so the work shows then. `new Set("a")` holds the
// letters of its string, which fits a thread id of one letter.
it.each<[string, Live, ThreadRowMarks, Partial<ThreadRow>]>([
  [
    "a thinking assistant as typing",
    { ...typing(vesk("Thinking")), ...working },
    {},
    { agentActivity: "typing" },
  ],
  ["a named activity as work", typing(vesk("Searching")), {}, { agentActivity: "working" }],
  ["background work while a person types", { ...typing(maya), ...working }, {}, { agentActivity: "working" }],
  [
    "ringing before a call in progress",
    {},
    { ...ringing("Maya"), callsInProgress: new Set("a") },
    { call: { kind: "ringing", line: "Maya", isDirect: true } },
  ],
  [
    "neither ringing nor typing in the open thread",
    { ...typing(vesk()), ...working },
    { ...ringing("Maya"), openThreadId: "a", callsInProgress: new Set("a") },
    { call: { kind: "inProgress" }, typists: undefined, agentActivity: undefined },
  ],
  [
    "no typing in this device's call",
    typing(maya),
    { callThreadId: "a" },
    { call: { kind: "active" }, typists: undefined },
  ],
])("shows %s", (_, live, marks, row) => {
  // Members named as undefined are checked too, so a typist left in the open thread's row would
  // fail.
  expect(build(live, marks)[0]).toMatchObject(row);
});

// The flag tells whether the row of "a" is kept. For "another typist" the activity stays "working"
// before and after, so the typists alone must cause the new row.
it.each<[string, Live, ThreadRowMarks, boolean]>([
  ["equal copies", {}, {}, true],
  ["another activity", typing(vesk("Reading")), {}, false],
  ["another typist", { ...typing(maya), ...working }, {}, false],
  ["a draft", { draftByThreadId: inA({ text: "Hi", attachmentCount: 0, onlyReply: false }) }, {}, false],
  [
    "a failed message",
    { undeliveredByThreadId: inA({ text: "Hi", attachmentCount: 0, onlyReply: false }) },
    {},
    false,
  ],
  ["a change under way", { busyIds: new Set("a") }, {}, false],
  ["another caller", {}, ringing("Theo"), false],
  ["a chord", {}, { shortcuts: inA("Mod+1") }, false],
])("makes a new row only for the thread that changed: %s", (_, live, marks, isKept) => {
  // Both builds share this map; without it no row could be the same object.
  const known: KnownThreadRows = new WeakMap();
  const before = build(typing(vesk("Searching")), ringing("Maya"), known);
  // The later spreads replace whole maps, so each case changes one part of an otherwise equal
  // state.
  const after = build({ ...typing(vesk("Searching")), ...live }, { ...ringing("Maya"), ...marks }, known);
  expect(after.map((row, index) => row === before[index])).toEqual([isKept, true]);
});
