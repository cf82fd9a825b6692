/*
 * Checks the helpers that order, title and search chat threads, tell whether the assistant answers
 * each message, and read a main colour. `thread` and `person` build the inputs from defaults. The
 * title and search tests share `viewer` and `everybody`, because both leave the viewer's own name
 * out of account.
 */
import { expect, test } from "vitest";
import { readMainColor } from "@/renderer/platform/chat-colors";
import type { Person } from "@/renderer/platform/people/person";
import { assistantAnswersEveryMessage, DEFAULT_APPEARANCE, type Thread } from "./thread";
import { filterThreadsBySearch, threadDisplayTitle } from "./thread-names";
import { findMainAgentThread, orderThreadsForList } from "./thread-order";

/**
 * An untitled group, neither pinned, archived nor pending. Both times are equal in all threads, so
 * no expected order comes from them.
 */
const thread = (id: string, fields: Partial<Thread> = {}): Thread => ({
  id,
  kind: "group",
  title: "",
  participantIds: [],
  recentSpeakerIds: [],
  appIds: [],
  appOrder: [],
  appearance: DEFAULT_APPEARANCE,
  appearanceRevision: 0,
  historyRevision: 0,
  callOnly: false,
  unreadCount: 0,
  isPinned: false,
  isMuted: false,
  isArchived: false,
  isPending: false,
  createdAt: new Date(0),
  updatedAt: new Date(0),
  ...fields,
});
const person = (username: string, displayName?: string): Person => ({ id: username, username, displayName });
const ids = (threads: readonly Thread[]) => threads.map(({ id }) => id);

const viewer = person("me", "Robin Ellery");
const everybody = [
  viewer,
  person("mlo", "Maya Okafor"),
  person("theo"),
  person("ic", "Inês C"),
  person("jw", "Jonas Weber"),
];

test("the list has the main chat first, then the pinned, and neither archived nor pending threads", () => {
  const atWork = thread("work", { kind: "main_agent", workspaceId: "w" });
  const others = [
    thread("plain"),
    thread("old main", { kind: "main_agent", isArchived: true }),
    atWork,
    thread("pinned", { isPinned: true }),
    thread("pending", { isPinned: true, isPending: true }),
  ];
  const all = [...others, thread("main", { kind: "main_agent", isPinned: true })];

  expect(ids(orderThreadsForList(all))).toEqual(["main", "pinned", "plain", "work"]);
  // With no main chat outside a workspace, the workspace's own leads the list. Beside "main", it
  // stood among the plain threads.
  expect(ids(orderThreadsForList(others))).toEqual(["work", "pinned", "plain"]);
  // Without a workspace id, neither the archived main chat nor the workspace's is found.
  expect([findMainAgentThread(others), findMainAgentThread(all, "w")]).toEqual([undefined, atWork]);
});

// A main chat ignores its title, and a blank title counts as none. Names then stand in, without
// the viewer and at most three, so Jonas is left out. Where no member is known, `participantIds`
// decides: two ids give "Chat", the viewer's alone "Former member", and none "New chat".
test.each<[Partial<Thread>, Person[], string]>([
  [{ kind: "main_agent", title: "Ignored" }, everybody, "Vesk"],
  [{ title: "  Lisbon " }, everybody, "Lisbon"],
  [{ title: " " }, everybody, "Maya, theo, Inês"],
  [{ kind: "direct" }, everybody, "Maya"],
  [{ participantIds: ["me", "mlo"] }, everybody.slice(0, 2), "You and Maya"],
  [{ participantIds: ["mlo"] }, everybody.slice(0, 2), "New group"],
  [{}, [viewer], "New group"],
  [{ kind: "direct" }, [viewer, person("")], "Chat"],
  [{ kind: "direct" }, [viewer], "New chat"],
  [{ kind: "private" }, [], "New chat"],
  [{ kind: "direct", participantIds: [viewer.id, "maya"] }, [], "Chat"],
  [{ kind: "direct", participantIds: [viewer.id] }, [], "Former member"],
])("title %#", (fields, members, title) => {
  expect(threadDisplayTitle(thread("t", fields), members, viewer.id)).toBe(title);
});

test.each([
  ["", ["titled", "untitled", "empty", "pair", "main"]],
  ["lisb", ["titled"]],
  ["weber", ["untitled"]],
  ["mlo", ["untitled", "pair"]],
  ["weber ines", ["untitled"]],
  ["weber lisbon", []],
  ["vesk", ["main"]],
  ["robin", []],
  ["new group", []],
  ["you and", []],
])("searching threads for “%s”", (needle, found) => {
  const threads = [
    thread("titled", { title: "Lisbon" }),
    thread("untitled"),
    thread("empty"),
    thread("pair"),
    thread("main", { kind: "main_agent" }),
  ];
  // "empty" has no entry here, so the search has to cope with a thread whose members aren't known.
  const members = new Map(["titled", "untitled", "main"].map((id) => [id, everybody]));
  members.set("pair", everybody.slice(0, 2));
  expect(ids(filterThreadsBySearch(threads, needle, members, viewer.id))).toEqual(found);
});

test("a private chat stops being the assistant’s alone once a second person is in it", () => {
  const answers = (kind: Thread["kind"], ...participantIds: string[]) =>
    assistantAnswersEveryMessage({ kind, participantIds });
  expect([
    answers("main_agent"),
    answers("private", "a"),
    answers("private", "a", "b"),
    answers("group", "a"),
  ]).toEqual([true, true, false, false]);
});

// Six hex digits pass with or without "#", which is added where it lacks, and their case is kept.
// Text with more in it is refused whole, not cut down to a colour.
test.each([
  ["e8825a", "#e8825a"],
  ["#E8825A", "#E8825A"],
  ["", undefined],
  ["#", undefined],
  [null, undefined],
  ["fff url(https://elsewhere.test)", undefined],
])("the main colour %j", (text, color) => expect(readMainColor(text)).toBe(color));
