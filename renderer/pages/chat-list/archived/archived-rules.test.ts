/*
 * Pins down two rules of the archive as tables: how a viewer may remove a thread, and when a
 * thread counts as unread.
 */
import { expect, test } from "vitest";
import type { Thread } from "@/renderer/chat/model/thread";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { hasUnreadMessages } from "./archived-preview";
import { type ThreadRemoval, threadRemovalFor } from "./thread-removal";

// The viewer is "me" throughout. A thread without an owner can be deleted only while nobody else
// is in it, and someone else's thread can be left only if it is a group. Rows that name no kind
// rely on the default of `sampleThread`.
test.each<[Partial<Thread>, ThreadRemoval | undefined]>([
  [{ kind: "main_agent", ownerId: "me", participantIds: ["me"] }, undefined],
  [{ kind: "private", ownerId: "me", externalChannel: "imessage" }, undefined],
  [{ participantIds: ["me"] }, { kind: "delete", shared: false }],
  [{ participantIds: ["me", "ana"] }, undefined],
  [
    { ownerId: "me", participantIds: ["me"] },
    { kind: "delete", shared: false },
  ],
  [
    { ownerId: "me", participantIds: ["me", "ana"] },
    { kind: "delete", shared: true },
  ],
  [{ ownerId: "ana", participantIds: ["me", "ana"] }, { kind: "leave" }],
  [{ kind: "direct", ownerId: "ana", participantIds: ["me", "ana"] }, undefined],
])("%j is removed as %j", (members, removal) => {
  expect(threadRemovalFor(sampleThread("t", members), "me")).toEqual(removal);
});

// Ids are compared as strings and a missing one counts as "", so "0a" without a read mark is
// unread.
test.each([
  [undefined, undefined, false],
  ["0a", undefined, true],
  ["0b", "0a", true],
  ["0a", "0a", false],
  ["0a", "0b", false],
])(
  "with the last message %s and the read mark %s, unread is %s",
  (lastMessageId, lastReadMessageId, unread) => {
    expect(hasUnreadMessages({ lastMessageId, lastReadMessageId })).toBe(unread);
  },
);
