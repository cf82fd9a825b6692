import { expect, it } from "vitest";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { type ChatListLayout, DEFAULT_CHAT_LIST_LAYOUT } from "@/renderer/platform/settings/chat-list-layout";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { visibleChatListRows } from "./chat-list-entries";
import { type ChatListRow, chatListRowKey, type PublicRow } from "./chat-list-row";
import {
  appendPublicChats,
  groupThreadsBySection,
  pinnedHeaderLength,
  sectionRowsWithLabels,
} from "./chat-list-sections";

const main = sampleThread("main", { kind: "main_agent" });
const pin = sampleThread("pin", { isPinned: true });
const trip = sampleThread("trip", { unreadCount: 2 });
const maya = sampleThread("maya", { kind: "direct" });
const muted = sampleThread("muted", { unreadCount: 1, isMuted: true });
const hidden = [sampleThread("old", { isArchived: true }), sampleThread("new", { isPending: true })];

const folder = (id: string, ...threadIds: string[]): ChatFolder => ({
  type: "folder",
  id,
  name: id,
  threadIds,
});
const folders = [folder("a", "muted", "pin"), folder("empty", "old"), folder("b", "maya", "muted")];
const layoutWith = (members: Partial<ChatListLayout>) => ({ ...DEFAULT_CHAT_LIST_LAYOUT, ...members });
const keysOf = (rows: readonly ChatListRow[]) => rows.map(chatListRowKey).join(" ");

function rowsOf(threads: readonly Thread[], layout: ChatListLayout): ChatListRow[] {
  return sectionRowsWithLabels(groupThreadsBySection(threads, layout), layout, (some) =>
    some.map((thread) => ({ kind: "thread", thread, participants: [], busy: false })),
  );
}

it.each<[Partial<ChatListLayout>, string]>([
  [{}, "main pin trip maya muted"],
  [{ collapsed: ["pinned"] }, "main pin trip maya muted"],
  [{ show: "direct" }, "maya"],
  [{ show: "threads" }, "main pin trip muted"],
  [{ show: "unread" }, "trip maya muted"],
  [{ groupDirect: true }, "main pin maya trip muted"],
  [{ groupDirect: true, collapsed: ["pinned", "direct"] }, "trip muted"],
  [{ folders }, "main pin muted maya trip"],
  [{ folders, collapsed: ["folder:a", "folder:gone"] }, "main pin maya trip"],
])("shows the chats of %j while Maya's is open", (layout, ids) => {
  const visible = visibleChatListRows([pin, trip, ...hidden, maya, main, muted], layoutWith(layout), "maya");
  expect(visible.map(({ id }) => id).join(" ")).toBe(ids);
});

it.each<[string, Thread[], Partial<ChatListLayout>, string, number]>([
  [
    "by type",
    [main, pin, trip, maya],
    {},
    "section-pinned main pin section-direct maya section-threads trip",
    3,
  ],
  ["the main chat alone", [main, trip], { collapsed: ["pinned"] }, "main section-threads trip", 0],
  ["collapsed pins", [main, pin, trip], { collapsed: ["pinned"] }, "section-pinned section-threads trip", 1],
  [
    "folders",
    [main, trip, maya, muted],
    { folders },
    "main section-folder:a muted section-folder:b maya section-other trip",
    5,
  ],
  ["nothing but a folder", [maya], { folders }, "section-folder:b maya", 2],
])("lays out %s, and finds the head", (_, threads, members, keys, headLength) => {
  const layout = layoutWith({ groupDirect: true, ...members });
  const rows = rowsOf(threads, layout);
  expect([keysOf(rows), pinnedHeaderLength(rows, layout)]).toEqual([keys, headLength]);
});

it("counts a collapsed section's unmuted unread chats in a label that lasts until it reads differently", () => {
  const work = folder("work", "trip", "muted", "maya");
  const layout = layoutWith({ folders: [work], collapsed: ["folder:work"] });
  const [label] = rowsOf([trip, muted, maya], layout);
  expect(label).toMatchObject({ title: "work", collapsed: true, unread: 1 });
  expect(rowsOf([{ ...trip, unreadCount: 3 }], layout)[0]).toBe(label);
  expect(rowsOf([trip], { ...layout, folders: [{ ...work, name: "Play" }] })).toMatchObject([
    { title: "Play" },
  ]);
});

it.each<[Thread, Partial<ChatListLayout>, string]>([
  [trip, { groupDirect: true }, "section-threads trip lobby"],
  [maya, { groupDirect: true }, "section-direct maya section-threads lobby"],
  [maya, { folders, collapsed: ["other"] }, "section-folder:b maya section-other"],
])("ends the last section with the public chats (%#)", (thread, members, keys) => {
  const lobby: PublicRow = { kind: "public", chat: { id: "lobby", title: "Lobby" }, Link: () => null };
  const layout = layoutWith(members);
  expect(keysOf(appendPublicChats(rowsOf([thread], layout), [lobby], layout))).toBe(keys);
});
