import { expect, test } from "vitest";
import { readStreamEvent, type StreamEvent } from "./stream-events";

const BASE = "https://api.test/";
const WIRE_POSITION = {
  thread_id: "t",
  message_id: "m",
  stream_generation: 1,
  content_sequence: 2,
  index: 0,
};
const POSITION = { threadId: "t", messageId: "m", streamGeneration: 1, contentSequence: 2, index: 0 };

test.each<[object, StreamEvent]>([
  [
    { type: "message_delta", ...WIRE_POSITION, text: " " },
    { kind: "messageDelta", ...POSITION, text: " " },
  ],
  // Skipping it would leave a gap in the sequence, which costs a repair.
  [
    { type: "message_block", ...WIRE_POSITION, block: { type: "novel" } },
    { kind: "messageBlock", ...POSITION, block: { type: "unknown" } },
  ],
  [
    {
      type: "thread_state",
      thread_id: "t",
      unread_count: 2,
      last_read_message_id: null,
      read_positions: { a: "m1", b: null },
    },
    { kind: "threadState", threadId: "t", unreadCount: 2, readPositions: new Map([["a", "m1"]]) },
  ],
  [
    {
      type: "typists_updated",
      thread_id: "t",
      typists: [{ user_id: "a" }, {}, { turn_id: "u", activity: "Reading" }],
      covers_vesk: true,
    },
    {
      kind: "typistsUpdated",
      threadId: "t",
      actors: [
        { kind: "person", userId: "a" },
        { kind: "vesk", turnId: "u", activity: "Reading" },
      ],
      coversVesk: true,
    },
  ],
  [
    { type: "turn_state", thread_id: "t", revision: 3, active_turn: null, has_background_work: true },
    { kind: "turnState", threadId: "t", turnState: { revision: 3, hasBackgroundWork: true } },
  ],
  [
    { type: "app_updated", app_id: "a" },
    { kind: "host", event: { type: "app_updated", payload: { type: "app_updated", app_id: "a" } } },
  ],
])("reads %j", (wire, event) => expect(readStreamEvent(JSON.stringify(wire), BASE)).toEqual(event));

test.each([
  "",
  "{",
  "null",
  "[]",
  '{"type":7}',
  '{"type":"thread_removed"}',
  '{"type":"turn_state","thread_id":"t"}',
  '{"type":"message_persisted","message":{}}',
])("skips %j, and doesn’t take it for a host event", (data) =>
  expect(readStreamEvent(data, BASE)).toBeUndefined(),
);
