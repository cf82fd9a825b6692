/*
 * Pins the path from a stored layout to the drawn sections: parsing what was stored, resolving it
 * against the person's folders and a default, listing the sections, and toggling one. The cases
 * feed plain objects to the functions, with no storage or rendering involved.
 */
import { expect, it } from "vitest";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import {
  chatListLayoutSchema,
  chatListSections,
  DEFAULT_CHAT_LIST_LAYOUT,
  isSectionedChatList,
  resolveChatListLayout,
  toggleCollapsedSection,
} from "./chat-list-layout";

const folder = (id: string): ChatFolder => ({ type: "folder", id, name: id, threadIds: [] });

it.each([
  [{ show: "unread" }, { show: "unread", collapsed: [] }],
  [
    {
      show: "all",
      groupDirect: false,
      collapsed: ["direct", "directly", "folder:a"],
      folders: [folder("a")],
    },
    { show: "all", groupDirect: false, collapsed: ["direct", "folder:a"] },
  ],
  [{ collapsed: [] }, undefined],
  [{ show: "starred" }, undefined],
])("reads the stored layout %j", (stored, read) => {
  // `data` is undefined when parsing fails, as for a missing or unknown `show`. In the second case
  // "directly" is dropped from `collapsed` and the `folders` key is stripped, yet the rest is
  // kept.
  expect(chatListLayoutSchema.safeParse(stored).data).toEqual(read);
});

it.each([
  { chosen: undefined, byDefault: true, isSectioned: true },
  { chosen: undefined, byDefault: false, isSectioned: false },
  { chosen: false, byDefault: true, isSectioned: false },
  { chosen: true, byDefault: false, isSectioned: true },
])(
  "without folders, groups as chosen ($chosen), else by default ($byDefault)",
  ({ chosen, byDefault, isSectioned }) => {
    const layout = resolveChatListLayout({ show: "all", collapsed: [], groupDirect: chosen }, byDefault, []);
    expect(isSectionedChatList(layout)).toBe(isSectioned);
    // The same three sections come back whether or not the list is grouped.
    expect(chatListSections(layout)).toEqual(["pinned", "direct", "threads"]);
  },
);

it("has folders take the place of the grouping", () => {
  const stored = { ...DEFAULT_CHAT_LIST_LAYOUT, groupDirect: true };
  // The ids are out of alphabetical order to show that the given order is kept.
  const layout = resolveChatListLayout(stored, true, [folder("b"), folder("a")]);
  expect([layout.groupDirect, isSectionedChatList(layout)]).toEqual([false, true]);
  expect(chatListSections(layout)).toEqual(["pinned", "folder:b", "folder:a", "other"]);
});

it("toggles one section and leaves the others", () => {
  const opened = toggleCollapsedSection(
    { ...DEFAULT_CHAT_LIST_LAYOUT, collapsed: ["direct", "threads"] },
    "direct",
  );
  expect(opened.collapsed).toEqual(["threads"]);
  // A section collapsed again goes to the end, so the order differs from the start.
  expect(toggleCollapsedSection(opened, "direct").collapsed).toEqual(["threads", "direct"]);
});
