/*
 * Checks which stored values the codec accepts and what it counts as unsent work. The fixtures are
 * one valid value for each of the three readers, and the refused cases are mostly copies of them
 * with one field spoiled.
 */
import { expect, it } from "vitest";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { sendOfDraft } from "@/renderer/chat/outbox/outgoing";
import { chatCodec } from "./chat-codec";
import { CACHE_VERSION, type ChatRecord } from "./stored-shapes";

/**
 * The date has to be a real `Date`, since the record schema refuses other types.
 */
const send = sendOfDraft({ ...EMPTY_DRAFT, text: "Hello" }, { clientId: "c1", createdAt: new Date(0) });
const record: ChatRecord = { threadId: "t1", draft: { ...EMPTY_DRAFT, version: 1 }, sends: [send] };
const envelope = { version: CACHE_VERSION, profileId: "me" };
const list = { ...envelope, threads: [], unreadTotal: 0 };
const conversation = { ...envelope, threadId: "t1", writtenAt: 1, messages: [], historyRevision: 0 };

it("reads its own records, with the fields that it doesn't know", () => {
  // The extra `later` field must come back too, which would fail if the reader returned the
  // schema's own output.
  expect(chatCodec.readRecord({ ...record, later: true })).toEqual({ ...record, later: true });
  expect(chatCodec.readThreadList(list, "me")).toEqual(list);
  expect(chatCodec.readConversation(conversation, "me", "t1")).toEqual(conversation);
});

it.each([
  null,
  "text",
  { ...record, draft: undefined },
  { ...record, sends: [{ ...send, deliveryState: "scheduled" }] },
  { ...record, sends: [{ ...send, request: { kind: "poll" } }] },
  { ...list, profileId: "other" },
  { ...list, version: CACHE_VERSION + 1 },
  { ...list, threads: [null] },
  { ...list, threads: [{ id: "t1" }] },
  { ...conversation, profileId: "other" },
  { ...conversation, threadId: "t2" },
  { ...conversation, messages: [{ id: "m1" }] },
])("reads nothing from %j", (value) => {
  // Each value goes through all three readers. The one whose shape it resembles must notice the
  // spoiled field, and the others miss fields of their own.
  expect(chatCodec.readRecord(value)).toBeUndefined();
  expect(chatCodec.readThreadList(value, "me")).toBeUndefined();
  expect(chatCodec.readConversation(value, "me", "t1")).toBeUndefined();
});

it.each([
  ["reply", { replyTo: { messageId: "m1", kind: "text", preview: "" } }, false],
  ["reply", { text: "I’ll take ", prompt: "I’ll take" }, false],
  ["reply", { text: "I’ll take it", prompt: "I’ll take" }, true],
  ["draft-file", { text: "a" }, false],
])("of what is begun elsewhere, a %s with %j counts: %s", (name, members, counts) => {
  // The `draft-file` row has text and still doesn't count, so there the place decides. In the
  // `reply` rows, text counts once it goes beyond the prompt.
  expect(chatCodec.countsAsDraft(JSON.stringify([name, "t1", "m1"]), { ...EMPTY_DRAFT, ...members })).toBe(
    counts,
  );
});

it.each([
  [{ text: " \n" }, 0],
  [{ text: "a" }, 1],
  [{ replyTo: { messageId: "m1", kind: "text", preview: "" } }, 1],
] as const)("counts a draft with %j as %i", (members, drafts) => {
  // `messages` stays 1 because the fixture holds one send. Here a `replyTo` alone makes a draft
  // count, unlike in a reply begun elsewhere.
  expect(chatCodec.unsentWorkOf({ ...record, draft: { ...record.draft, ...members } })).toEqual({
    messages: 1,
    drafts,
  });
});
