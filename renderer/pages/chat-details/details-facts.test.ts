import { expect, test } from "vitest";
import type { Thread } from "@/renderer/chat/model/thread";
import { deriveDetailsFacts } from "./details-facts";
import type { KnownMembers } from "./members/use-member-list";

const person = (id: string) => ({ id, username: id, displayName: `${id} Lin` });

function factsOf(
  thread: Partial<Thread>,
  others: readonly string[],
  known: Partial<KnownMembers> | null = {},
) {
  const participantIds = ["me", ...others];
  const members = participantIds.map(person);
  return deriveDetailsFacts(
    { kind: "group", participantIds, ...thread } as Thread,
    known
      ? {
          members,
          pendingInvitations: [],
          readPositions: new Map(),
          isCurrent: true,
          ownerId: "ann",
          ...known,
        }
      : undefined,
    "me",
  );
}

test.each([
  ["one other by name", ["ann"], {}, "You and ann Lin"],
  ["everybody, the viewer too", ["ann", "bo"], {}, "me Lin, ann Lin, and bo Lin · 3 joined"],
  ["only how many, until they are known", ["ann"], null, "2 joined"],
])("the summary of the members names %s", (_, others, known, summary) => {
  expect(factsOf({}, others, known).membersSummary).toBe(summary);
});

test.each([
  ["a member", {}, true],
  ["the owner", { ownerId: "me" }, false],
  ["somebody whose group isn't known", null, false],
  // Those lack their owner, who might be the viewer.
  ["anybody among remembered members", { ownerId: undefined, isCurrent: false }, false],
])("leaving is for %s: %o", (_, known, canLeave) => {
  expect(factsOf({}, ["ann"], known).canLeave).toBe(canLeave);
  expect(factsOf({ kind: "private" }, ["ann"], known).canLeave).toBe(false);
});

test.each([
  [{ kind: "group" }, [], true],
  [{ kind: "private" }, [], false],
  [{ kind: "private" }, ["ann"], true],
  [{ kind: "direct" }, ["ann"], false],
  [{ kind: "main_agent" }, [], false],
] as const)("%j with %j shows its members: %s", (thread, others, hasMembersRow) => {
  expect(factsOf(thread, others)).toMatchObject({
    hasMembersRow,
    peer: thread.kind === "direct" ? person("ann") : undefined,
  });
});
