/*
 * Checks how sends written here merge with the history. Each table case puts two drafts with the
 * same words under way, confirms the first few, and compares the merged list as short labels.
 * There "=0 Hi" is a listed message that took the key of the first send, "guid-1 Hi" one that took
 * none, and a bare "Hi" a send that is still shown by itself.
 */
import { expect, it } from "vitest";
import type { MessagesMessage } from "@/packages/desktop-contract/messages";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { sampleMessage } from "@/renderer/messages-inbox/testing/sample-messages";
import { createShownSends, withShownSends } from "./shown-sends";

/**
 * The 900 ms matter: NOW - 900 falls on a whole second and is still within the 1000 ms of
 * tolerance, while NOW - 5000 is too old to match.
 */
const NOW = Date.UTC(2026, 0, 2, 0, 0, 0, 900);
const own = (id: number, text: string, at = NOW): MessagesMessage =>
  sampleMessage(id, { from_me: true, text, at: new Date(at).toISOString() });

it.each<[string, readonly MessagesMessage[], sent: number, shown: readonly string[]]>([
  ["stands at the end until Messages lists it", [own(1, "Hi", NOW - 5000)], 0, ["guid-1 Hi", "Hi", "Hi"]],
  ["becomes the message, also one with whole seconds", [own(1, "Hi", NOW - 900)], 0, ["=0 Hi", "Hi"]],
  ["becomes a message of its own each", [own(1, "Hi"), own(2, "Hi")], 2, ["=0 Hi", "=1 Hi"]],
  ["isn't what another device sent meanwhile", [own(1, "Bye")], 0, ["guid-1 Bye", "Hi", "Hi"]],
  ["may have been worded anew by Messages", [own(1, "Hi!")], 1, ["=0 Hi!", "Hi"]],
])("a send %s", (_, history, sent, shown) => {
  // Two separate objects, since follow tells drafts apart by identity and not by their words.
  const drafts = [1, 2].map(() => ({ ...EMPTY_DRAFT, text: "Hi " }));
  const sends = createShownSends(() => NOW);
  sends.follow(drafts);
  for (const draft of drafts.slice(0, sent)) sends.confirm(draft);
  const keys = sends.getSnapshot().map(({ key }) => key);
  const name = ({ id, key }: { id: string; key?: string }) =>
    keys.includes(id) ? [] : [key === undefined ? id : `=${keys.indexOf(key)}`];
  const listed = withShownSends(history, sends.getSnapshot());
  expect(listed.map((message) => [...name(message), message.text].join(" "))).toEqual(shown);
});

it("doesn't pass for sent before Messages lists it", () => {
  const draft = { ...EMPTY_DRAFT, text: "Hi" };
  const sends = createShownSends(() => NOW);
  sends.follow([draft]);
  sends.confirm(draft);
  expect(withShownSends([], sends.getSnapshot())).toMatchObject([{ text: "Hi", delivery: "pending" }]);
});
