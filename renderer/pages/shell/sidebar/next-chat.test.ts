/*
 * Runs `nextChat` over four chats and checks which one comes next. `among` lists the ids that pass
 * the filter, and the cases cover both ends of the list, a start that is unlisted or undefined,
 * and chats that are skipped.
 */
import { expect, test } from "vitest";
import type { Thread } from "@/renderer/chat/model/thread";
import { nextChat } from "./next-chat";

const chats = ["a", "b", "c", "d"].map((id) => ({ id }) as Thread);

// From b backwards among "bc", a and d fail the filter and the walk goes around to c. Among "b"
// alone only the start passes, and that doesn't count, so the result is undefined.
test.each([
  { from: "b", direction: 1, among: "abcd", next: "c" },
  { from: "d", direction: 1, among: "abcd", next: "a" },
  { from: "a", direction: -1, among: "abcd", next: "d" },
  { from: "unlisted", direction: 1, among: "abcd", next: "a" },
  { from: "unlisted", direction: -1, among: "abcd", next: "d" },
  { from: undefined, direction: 1, among: "d", next: "d" },
  { from: undefined, direction: -1, among: "a", next: "a" },
  { from: "b", direction: -1, among: "bc", next: "c" },
  { from: "b", direction: 1, among: "b", next: undefined },
] as const)("from $from by $direction among $among comes $next", ({ from, direction, among, next }) => {
  expect(nextChat(chats, from, direction, ({ id }) => among.includes(id))?.id).toBe(next);
});
