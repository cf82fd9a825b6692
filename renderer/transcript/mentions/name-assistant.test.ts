/*
 * Checks when a text for the assistant gets its mention in front, by the kind of chat and who
 * takes part.
 */
import { expect, test } from "vitest";
import type { Thread } from "@/renderer/chat/model/thread";
import { forAssistant } from "./name-assistant";

// A second participant is what changes a private chat, while a group needs the mention even with
// one. The at sign in a mail address doesn't count as naming the assistant.
test.each<[Thread["kind"], participantIds: string[], text: string, written: string]>([
  ["main_agent", ["me"], "Buy it", "Buy it"],
  ["private", ["me"], "Buy it", "Buy it"],
  ["private", ["me", "maya"], "Buy it", "@vesk Buy it"],
  ["direct", ["me", "maya"], "Buy it", "@vesk Buy it"],
  ["group", ["me"], "Buy it", "@vesk Buy it"],
  ["group", ["me", "maya"], "Ready, @Vesk?", "Ready, @Vesk?"],
  ["group", ["me", "maya"], "Write to help@vesk.example", "@vesk Write to help@vesk.example"],
])("for the assistant, in a chat of the kind %s with %j: %s", (kind, participantIds, text, written) => {
  expect(forAssistant(text, { kind, participantIds })).toBe(written);
});
