/*
 * Checks how chats from Messages take their place among the service's threads: their order under
 * several layouts, the row that offers more of them, and the line that closes a search's results.
 * The sample threads differ in age, pin and kind, so that one set can tell the ordering rules
 * apart. Rows are compared by id or key in sequence, so a wrong order fails as surely as a missing
 * row.
 */
import { expect, it } from "vitest";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { type ChatListLayout, DEFAULT_CHAT_LIST_LAYOUT } from "@/renderer/platform/settings/chat-list-layout";
import { sampleHit, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { visibleChatListRows } from "./chat-list-entries";
import { chatListRowKey, type ThreadRow } from "./chat-list-row";
import { groupThreadsBySection, pinnedHeaderLength, sectionRowsWithLabels } from "./chat-list-sections";
import { searchResultRows } from "./search-rows";

const at = (minute: number) => new Date(Date.UTC(2026, 0, 1, 0, minute));
/**
 * As old as `pin` and older than the rest, so its first place can't come from its time.
 */
const main = sampleThread("main", { kind: "main_agent", lastMessageAt: at(0) });
const pin = sampleThread("pin", { isPinned: true, lastMessageAt: at(0) });
const old = sampleThread("old", { lastMessageAt: at(1) });
const fresh = sampleThread("fresh", { lastMessageAt: at(5) });
/**
 * Unpinned ones are placed by time and pinned ones by rank: `messages-4` with rank 2 is expected
 * before `messages-3` with rank 1.
 */
const texts = [
  sampleThread("messages-1", { kind: "direct", lastMessageAt: at(6), unreadCount: 1 }),
  sampleThread("messages-2", { lastMessageAt: at(3) }),
  sampleThread("messages-3", { isPinned: true, pinRank: 1 }),
  sampleThread("messages-4", { isPinned: true, pinRank: 2 }),
];
const trips: ChatFolder = { type: "folder", id: "trips", name: "Trips", threadIds: ["old"] };
const layoutWith = (members: Partial<ChatListLayout>) => ({ ...DEFAULT_CHAT_LIST_LAYOUT, ...members });

// Without Messages chats nothing is sorted by time: `old` stays before `fresh`, and just `main`
// moves to the front.
it("keeps the threads in the service's order while they are alone", () => {
  const ids = visibleChatListRows([old, fresh, main]).map(({ id }) => id);
  expect(ids).toEqual(["main", "old", "fresh"]);
});

// By default the unpinned ones mix by time: minutes 6, 5, 3 and 1 give messages-1, fresh,
// messages-2, old. Under "unread", `messages-2` is expected although its sample sets no unread
// count: its id is the third argument below.
it.each<[Partial<ChatListLayout>, string]>([
  [{}, "main pin messages-4 messages-3 messages-1 fresh messages-2 old"],
  [{ show: "direct" }, "messages-4 messages-3 messages-1 messages-2"],
  [{ show: "threads" }, "main pin fresh old"],
  [{ show: "unread" }, "messages-1 messages-2"],
  [{ groupDirect: true }, "main pin messages-4 messages-3 messages-1 messages-2 fresh old"],
  [{ folders: [trips] }, "main pin messages-4 messages-3 old messages-1 fresh messages-2"],
])("puts Messages chats among the others with %j", (members, ids) => {
  const visible = visibleChatListRows([old, fresh, pin, main], layoutWith(members), "messages-2", texts);
  expect(visible.map(({ id }) => id).join(" ")).toBe(ids);
});

it("offers more of them at the end of their section, while that shows", () => {
  const keysWith = (members: Partial<ChatListLayout>) => {
    const layout = layoutWith({ groupDirect: true, ...members });
    // The slice takes one unpinned and one pinned Messages chat, so both sections get one.
    const groups = groupThreadsBySection([pin, ...texts.slice(1, 3), old], layout);
    const rowOf = (thread: ThreadRow["thread"]) =>
      ({ kind: "thread", thread, participants: [], busy: false }) as const;
    const rows = sectionRowsWithLabels(groups, layout, (some) => some.map(rowOf), true);
    // The expected 3 is the label of the pinned section and its two rows.
    return [rows.map(chatListRowKey).join(" "), pinnedHeaderLength(rows, layout)];
  };
  expect(keysWith({})).toEqual([
    "section-pinned pin messages-3 section-direct messages-2 messagesMore section-threads old",
    3,
  ]);
  // The row belongs to its section and has to go when that is collapsed.
  expect(keysWith({ collapsed: ["direct"] })[0]).not.toContain("messagesMore");
});

// Failure wins over loading, and loading over the rest. `searchElsewhere` shows even below hits,
// `searchEmpty` only without any, and without a status there isn't even a label.
it.each<[Parameters<typeof searchResultRows>[4], string[], string]>([
  [[], [], ""],
  [["done"], [], "messagesLabel searchEmpty"],
  [["done"], ["1"], "messagesLabel message:1"],
  [["done", "elsewhere"], [], "messagesLabel searchElsewhere"],
  [["done", "elsewhere"], ["1"], "messagesLabel message:1 searchElsewhere"],
  [["loading", "failed"], [], "messagesLabel searchFailed"],
  [["done", "loading"], [], "messagesLabel searching"],
])("ends the results of searches that are %j and found %j with at most one line", (statuses, ids, keys) => {
  const hits = ids.map(
    (id) => ({ kind: "hit", hit: sampleHit(id, "trip"), title: "", participants: [] }) as const,
  );
  expect(searchResultRows([], false, [], hits, statuses).map(chatListRowKey).join(" ")).toBe(keys);
});
