/*
 * Checks what `deriveDetailsFacts` concludes from a thread, its known members and a number of
 * invitations. The cases go through one helper that makes "me" the viewer and builds members and
 * participants from the same ids, so that a case states just what differs from a group owned by
 * "ann".
 */
import { expect, test } from "vitest";
import type { Thread } from "@/renderer/chat/model/thread";
import { deriveDetailsFacts } from "./details-facts";
import type { KnownMembers } from "./members/use-member-list";

const person = (id: string) => ({ id, username: id, displayName: `${id} Lin` });

/**
 * Null for `known` passes undefined on, as before the members are known. An object overrides the
 * defaults key by key, even with an explicit undefined, which is how a case drops the owner.
 */
function factsOf(
  thread: Partial<Thread>,
  others: readonly string[],
  known: Partial<KnownMembers> | null = {},
  invited = 0,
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
    invited,
    "me",
  );
}

// With null no names are there to list, so "2 joined" counts the participant ids "me" and "ann".
test.each([
  ["one other by name", ["ann"], {}, 0, "You and ann Lin"],
  ["everybody, the viewer too", ["ann", "bo"], {}, 0, "me Lin, ann Lin, and bo Lin · 3 joined"],
  ["only how many, until they are known", ["ann"], null, 0, "2 joined"],
  ["how many are invited", ["ann"], {}, 2, "You and ann Lin · 2 invited"],
])("the summary of the members names %s", (_, others, known, invited, summary) => {
  expect(factsOf({}, others, known, invited).membersSummary).toBe(summary);
});

test.each([
  ["a member", {}, true],
  ["the owner", { ownerId: "me" }, false],
  ["somebody whose group isn't known", null, false],
  // Those lack their owner, who might be the viewer.
  ["anybody among remembered members", { ownerId: undefined, isCurrent: false }, false],
])("leaving is for %s: %o", (_, known, canLeave) => {
  // The same members are tried again in a private chat, which can't be left whoever owns it.
  expect(factsOf({}, ["ann"], known).canLeave).toBe(canLeave);
  expect(factsOf({ kind: "private" }, ["ann"], known).canLeave).toBe(false);
});

test.each([
  [{ kind: "group" }, [], 0, true],
  [{ kind: "private" }, [], 0, false],
  [{ kind: "private" }, ["ann"], 0, true],
  [{ kind: "private" }, [], 1, true],
  [{ kind: "direct" }, ["ann"], 0, false],
  [{ kind: "main_agent" }, [], 0, false],
] as const)("%j with %j and %i invited shows its members: %s", (thread, others, invited, hasMembersRow) => {
  expect(factsOf(thread, others, {}, invited)).toMatchObject({
    hasMembersRow,
    peer: thread.kind === "direct" ? person("ann") : undefined,
  });
});
