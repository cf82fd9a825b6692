/*
 * Checks which row ends the transcript while somebody is about to write, and what it says.
 * Snapshots are put together from sample messages, sends and typists, turned into rows, and the
 * last row is looked at. The cases cover a chat with the assistant alone, the wait before its turn
 * begins, a shared chat with several typists, and a device whose clock disagrees with the
 * service's.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { ContentBlock } from "@/renderer/chat/model/content-block";
import type { Message } from "@/renderer/chat/model/message";
import type { TypistActor } from "@/renderer/chat/model/turn";
import {
  SAMPLE_START,
  sampleMessage,
  sampleMessageId,
  sampleRows,
  sampleSend,
  sampleToolResult,
  sampleToolUse,
  VIEWER_ID,
} from "./testing/sample-messages";
import { SAMPLE_TOOL_CARDS as toolCards } from "./testing/sample-tool-cards";

const idle = { revision: 1, hasBackgroundWork: false };
const turnState = { ...idle, activeTurn: { turnId: "turn" } };
const vesk = (activity?: string): TypistActor => ({ kind: "vesk", turnId: "turn", activity });
const ann: TypistActor = { kind: "person", userId: "ann" };
/**
 * `coversVesk` makes a shared chat believe this list about the assistant, rather than the turn.
 */
const typing = (actors: TypistActor[], since = SAMPLE_START) => ({
  coversVesk: true,
  typists: actors.map((actor) => ({ actor, since })),
});
/**
 * It carries the same turn id as `turnState` and `vesk`, without which neither the messages nor
 * the activity would count towards the running turn.
 */
const answer = (blocks: ContentBlock[], fields?: Partial<Message>) =>
  sampleMessage(1, { turnId: "turn", status: "in_progress", blocks, ...fields });
const words: ContentBlock = { type: "text", text: "Here" };
const quiet = sampleToolUse("t", { display: "hidden" });
/**
 * One item still runs and one has ended; the gap between them must do no harm.
 */
const items = [
  { phase: "running", loading_label: "Packing" },
  null,
  { phase: "succeeded", loading_label: "Sorting" },
];

/**
 * Any other kind of row comes back as `undefined`, so that stands for nobody being at work or
 * typing.
 */
function lastRow(snapshot: Partial<ConversationSnapshot>, answersEveryMessage = false, now = SAMPLE_START) {
  const row = sampleRows(snapshot, { toolCards, answersEveryMessage, now }).at(-1);
  return row?.kind === "working" || row?.kind === "typing" ? row : undefined;
}

// The columns after the name are the turn's messages, the activity that the service reports and
// the expected label. The reported activity goes first unless it belongs to a tool or item that
// has ended: "Sorting" has succeeded, so the row says "Packing", which still runs.
test.for<[string, Message[], string | undefined, string | undefined | false]>([
  ["thinking", [answer([{ type: "text", text: "" }])], "Thinking", undefined],
  ["an activity", [], "Reading", "Reading"],
  ["a tool without a row", [answer([quiet])], undefined, "Searching the web"],
  [
    "an activity whose tool has ended",
    [answer([quiet, sampleToolResult("t")])],
    "Searching the web",
    undefined,
  ],
  [
    "an activity's running item",
    [answer([{ ...quiet, kind: "activity", input: { items } }])],
    "Sorting",
    "Packing",
  ],
  [
    "a card that doesn't show progress",
    [answer([sampleToolUse("t", { name: "booking" })])],
    undefined,
    "Searching the web",
  ],
  ["words before more work", [answer([words], { status: "completed" })], undefined, undefined],
  ["a status line", [answer([sampleToolUse("t")])], "Searching the web", false],
  ["a tool in the background", [answer([{ ...quiet, input: { background: true } }])], undefined, false],
  ["streaming words", [answer([words])], undefined, false],
  ["the final words", [answer([words], { status: "completed", isFinalMessage: true })], undefined, false],
])("the working row's label, or false without the row, during %s", ([, messages, activity, label]) => {
  const row = lastRow({ messages, turnState, typists: typing([vesk(activity)]) });
  // `undefined` is a row without a label, while `false` comes from the comparison when there is no
  // working row.
  expect(row?.kind === "working" && row.label).toBe(label);
});

const asked = sampleMessage(0, { userId: VIEWER_ID });

// The wait is five seconds, its end not included, and it reaches as far into the future for clocks
// that disagree. A failed send ends it even though an unanswered message stands before it.
test.for<[string, Partial<ConversationSnapshot>, number, boolean]>([
  ["a send", { sends: [sampleSend("c")] }, 4999, true],
  ["an old send", { sends: [sampleSend("c")] }, 5000, false],
  ["a failed send", { messages: [asked], sends: [sampleSend("c", { deliveryState: "failed" })] }, 0, false],
  ["a message from a clock that is ahead", { messages: [asked] }, -2000, true],
  [
    "a message that it has read",
    { messages: [asked], turnState: { ...idle, agentReadMessageId: sampleMessageId(0) } },
    0,
    false,
  ],
  ["its own message", { messages: [sampleMessage(0)] }, 0, false],
])("before its turn, whether the assistant is shown at work after %s", ([, snapshot, age, isShown]) => {
  expect(lastRow(snapshot, true, SAMPLE_START + age) !== undefined).toBe(isShown);
  // Where the assistant doesn't answer every message, words that were sent promise nothing before
  // a turn begins.
  expect(lastRow(snapshot, false, SAMPLE_START + age)).toBeUndefined();
});

test("under a message that waits for the network, nobody is at work", () => {
  // The turn is active in both runs, so being offline is what removes the working row.
  const waiting = { sends: [sampleSend("c")], turnState };
  const rowsWhile = (isOffline: boolean) =>
    sampleRows(waiting, { toolCards, answersEveryMessage: true, isOffline }).map(({ kind }) => kind);
  expect([rowsWhile(false).at(-1), rowsWhile(true).at(-1)]).toEqual(["working", "text"]);
});

// People are shown while their typing began after their last message. The assistant comes first
// whatever the list's order, and its activity is checked as a label where it types alone.
test.for<[string, Partial<ConversationSnapshot>, object | undefined]>([
  [
    "the assistant alone",
    { typists: typing([vesk("Reading")]) },
    { typists: [{ kind: "vesk" }], label: "Reading" },
  ],
  ["the assistant first", { typists: typing([ann, vesk("Reading")]) }, { typists: [vesk("Reading"), ann] }],
  [
    "not the assistant, once it writes",
    { messages: [answer([words])], typists: typing([vesk()]) },
    undefined,
  ],
  ["not the assistant, if the list leaves it out", { typists: typing([]) }, undefined],
  ["the turn, if the list doesn't cover it", {}, { typists: [{ kind: "vesk", turnId: "turn" }] }],
  [
    "not a person who has sent since",
    { messages: [sampleMessage(1, { userId: "ann" })], typists: typing([ann]) },
    undefined,
  ],
  [
    "a person who began again",
    { messages: [sampleMessage(0, { userId: "ann" })], typists: typing([ann], SAMPLE_START + 1) },
    { typists: [ann] },
  ],
])("a shared chat shows as typing %s", ([, snapshot, expected]) => {
  const row = lastRow({ isShared: true, turnState, ...snapshot });
  // Keys that `expected` leaves out aren't compared, so a case without a label says nothing about
  // one.
  if (expected) expect(row).toMatchObject({ kind: "typing", ...expected });
  else expect(row).toBeUndefined();
});

test("who writes is shown by a clock that is slow, too", async () => {
  const SLOW_MS = 60_000;
  // What the clock learns must not reach other tests.
  vi.resetModules();
  // The device is a minute behind the service. Uncorrected, messages stamped ten seconds before
  // `SAMPLE_START` would seem 50 seconds newer than typing that begins now, and would hide both
  // typists.
  vi.useFakeTimers({ now: SAMPLE_START - SLOW_MS });
  onTestFinished(() => {
    vi.useRealTimers();
    vi.resetModules();
  });
  // Both imports come after the reset and so share one fresh clock. The `sampleRows` imported at
  // the top is tied to the earlier one and wouldn't see the noted time.
  const { noteServiceTime } = await import("@/renderer/platform/service-clock");
  const { sampleRows } = await import("./testing/sample-messages");
  noteServiceTime(SAMPLE_START);
  const lastRow = (snapshot: Partial<ConversationSnapshot>) =>
    sampleRows(snapshot, { toolCards, answersEveryMessage: true, now: Date.now() }).at(-1);

  const before = { createdAt: new Date(SAMPLE_START - 10_000) };
  const messages = [
    sampleMessage(0, { userId: "ann", ...before }),
    answer([words], { status: "completed", ...before }),
  ];
  const typists = typing([ann, vesk()], Date.now());
  expect(lastRow({ isShared: true, messages, typists })).toMatchObject({ typists: [vesk(), ann] });
  // Without the correction this message would lie far outside the five seconds in which an answer
  // is awaited.
  expect(lastRow({ messages: [asked] })).toMatchObject({ kind: "working" });
});
