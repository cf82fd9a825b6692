/*
 * Checks the chats that wait for the viewer's answer: which ones are listed and in what order, how
 * an invitation gets its title, and which names a search finds them by. Invitations come from
 * `received`, and pending threads from the shared samples.
 */
import { expect, it } from "vitest";
import type { ReceivedInvitation, ThreadInvitation } from "@/renderer/chat/model/invitation";
import type { Person } from "@/renderer/platform/people/person";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import {
  filterPendingEntries,
  invitationTitle,
  pendingChatEntries,
  pendingEntryKey,
} from "./pending-entries";

const day = (number: number) => new Date(2026, 2, number);
/**
 * The id is the plain name, so "Me" can be passed as the viewer's id.
 */
const person = (name: string): Person => ({
  id: name,
  username: `at-${name.toLowerCase()}`,
  displayName: `${name} Lin`,
});

/**
 * Without `people` there is no preview at all, which differs from a preview whose only member is
 * the viewer.
 */
function received(
  id: string,
  members: Partial<ThreadInvitation> = {},
  people?: string[],
): ReceivedInvitation {
  const common = { threadId: `thread-${id}`, inviter: person("Ines") };
  return {
    invitation: {
      id,
      token: id,
      status: "pending",
      createdAt: day(2),
      expiresAt: day(9),
      ...common,
      ...members,
    },
    preview: people && { ...common, members: people.map(person), isMember: false, canAccept: true },
  };
}

// "expired" ends exactly at the given now, day 5, and is already out. "open" and "tied" are both
// from day 2, and the invitation stays ahead.
it("lists what still waits for an answer, the newest first", () => {
  const invitations = [received("open"), received("expired", { expiresAt: day(5) }), received("joined")];
  const threads = [
    sampleThread("thread-joined"),
    sampleThread("tied", { isPending: true, createdAt: day(2) }),
    sampleThread("newest", { isPending: true, createdAt: day(3) }),
    sampleThread("put-away", { isPending: true, isArchived: true }),
  ];
  const entries = pendingChatEntries(invitations, { threads }, new Map(), day(5));
  expect(entries.map(pendingEntryKey)).toEqual(["newest", "open", "tied"]);
});

// Titles are trimmed, and a blank one gives way to the names of the others, of which three are
// shown. With nobody but the viewer, the inviter's name isn't used as a title.
it.each([
  [received("a", { threadTitle: " Picnic " }, ["Maya"]), "Picnic"],
  [received("a", { threadTitle: " " }, ["Me", "Maya", "Theo", "Sam", "Noor"]), "Maya, Theo, Sam"],
  [received("a", {}, ["Me"]), "New group"],
  [received("a"), "New group"],
])("titles an invitation (%#)", (entry, title) => {
  expect(invitationTitle(entry, "Me")).toBe(title);
});

// "at-ines" finds the inviter, who isn't among the preview's members. "at-me" finds nothing,
// because the viewer is in every chat.
it.each([
  ["picn", ["picnic"]],
  ["at-ines", ["picnic"]],
  ["maya l", ["picnic"]],
  ["sam", ["direct"]],
  ["at-me", []],
])("finds pending chats by “%s”", (needle, keys) => {
  const entries = pendingChatEntries(
    [received("picnic", { threadTitle: "Picnic" }, ["Me", "Maya"])],
    { threads: [sampleThread("direct", { kind: "direct", title: "", isPending: true })] },
    new Map([["direct", [person("Me"), person("Sam")]]]),
    day(5),
  );
  expect(filterPendingEntries(entries, needle, "Me").map(pendingEntryKey)).toEqual(keys);
});
