/*
 * Renders the indicator in a group for several sets of typists and checks the spoken sentence, the
 * faces and the overflow count. The ids in each case's first column become typists: "vesk" is an
 * assistant turn, anything else a person, and "stranger" has no entry among the members.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import type { TypistActor } from "@/renderer/chat/model/turn";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import { TypingIndicator } from "./typing-indicator";

const members = new Map(
  Object.entries({ maya: "Maya Okafor", sam: "Sam Lee", sam2: "Sam Reyes" }).map(([id, displayName]) => [
    id,
    { id, username: id, displayName },
  ]),
);

test.each([
  ["maya", "Maya is typing", 1, undefined],
  ["stranger", "Someone is typing", 1, undefined],
  ["sam vesk", "Sam L. and Vesk are typing", 1, undefined],
  ["maya stranger", "Someone and Maya are typing", 2, undefined],
  ["maya sam sam2 stranger", "Maya and 3 others are typing", 2, "+2"],
  ["vesk vesk", "Vesk: Searching", 0, undefined],
])("%s in a group: “%s”", async (ids, sentence, avatars, overflow) => {
  // The index serves as the turn id, so "vesk vesk" is two turns of one assistant.
  const typists = ids
    .split(" ")
    .map(
      (id, turn): TypistActor =>
        id === "vesk" ? { kind: "vesk", turnId: `${turn}` } : { kind: "person", userId: id },
    );
  const { container, getByRole } = await render(
    <ThreadPeopleContext value={{ viewerId: "me", members, isGroup: true, resolvesMentions: true }}>
      <TypingIndicator row={{ kind: "typing", key: "typing", typists, label: "Searching" }} />
    </ThreadPeopleContext>,
  );
  // The sentence enters the text only after the bubble's announcement delay. This assertion
  // retries until then, so the plain checks below must follow it.
  await expect.element(getByRole("status", { name: sentence, exact: true })).toHaveTextContent(sentence);
  // The label may show only when the assistant is alone.
  expect(container.textContent.includes("Searching")).toBe(sentence.startsWith("Vesk"));
  expect(container.querySelectorAll("[data-initials]")).toHaveLength(avatars);
  expect(container.querySelector<HTMLElement>("[data-count]")?.dataset.count).toBe(overflow);
});
