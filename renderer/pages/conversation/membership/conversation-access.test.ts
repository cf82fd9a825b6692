/*
 * Checks how a thread's kind and participants decide whether it has others, shows senders and
 * takes mentions.
 */
import { expect, test } from "vitest";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { deriveConversationAccess } from "./conversation-access";

test.each([
  ["a private chat that is shared", "private", ["me", "maya"], true, true, true],
  ["a private chat with the assistant", "private", ["me", "duvo-agent:1"], false, false, false],
  ["a group of one", "group", ["me"], false, true, true],
  ["a direct chat", "direct", ["me", "maya"], true, true, true],
] as const)("who else is in %s", (_, kind, participantIds, hasOthers, isGroup, takesMentions) => {
  const thread = sampleThread("chat", { kind, participantIds });
  // With no creation or standing, these three rest on the thread alone. An agent's id isn't
  // another person.
  const access = deriveConversationAccess(thread, "me", undefined, undefined, "current");
  expect(access).toMatchObject({ hasOthers, isGroup, takesMentions });
});
