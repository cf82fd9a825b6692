/*
 * Drives the jump list through a host that records each list it is given and can name items that
 * the person removed. The tests compare the titles of the last list by category, and count the
 * calls to see when a list was set again or skipped.
 */
import type { App, JumpListCategory, JumpListItem } from "electron";
import { expect, test, vi } from "vitest";
import { configureLogging } from "@/packages/log/logger";
import { createJumpList } from "./jump-list";

vi.mock("electron", () => ({ app: { isPackaged: true } }));

function startOnTaskbar() {
  const set = vi.fn((_categories: JumpListCategory[]): ReturnType<App["setJumpList"]> => "ok");
  const removedItems = vi.fn((): JumpListItem[] => []);
  const list = createJumpList({ host: { set, removedItems }, program: "C:\\Vesk.exe" });
  // Reads the last list only, as one array of titles for each category.
  const titles = () => set.mock.lastCall?.[0].map(({ items = [] }) => items.map(({ title }) => title));
  return { list, removedItems, set, titles };
}

const TASKS = ["New thread", "Quick capture"];
const chat = (id: string, day?: number) => ({
  id,
  title: `Chat ${id}`,
  ...(day && { lastMessageAt: `2026-05-0${day}T08:00:00Z` }),
});
/**
 * By date the order is c, e, f, g, b, d, and a has no date. Five places leave out d and a.
 */
const chats = [chat("a"), chat("b", 2), chat("c", 7), chat("d", 1), chat("e", 5), chat("f", 4), chat("g", 3)];

test("The list has the five latest chats and the tasks, and loses the chats when it is cleared", () => {
  const { list, set, titles } = startOnTaskbar();
  list.show(chats);
  list.show(chats);
  expect(titles()).toEqual([["Chat c", "Chat e", "Chat f", "Chat g", "Chat b"], TASKS]);
  // The second show had the same chats, so it set nothing.
  expect(set).toHaveBeenCalledOnce();
  list.clear();
  expect(titles()).toEqual([TASKS]);
});

test("A chat that the person took off the list stays away, although Windows names it only once", () => {
  const { list, removedItems, set, titles } = startOnTaskbar();
  list.show(chats);
  const latest = set.mock.lastCall?.[0][0]?.items?.[0];
  removedItems.mockReturnValueOnce(latest ? [latest] : []);
  list.show(chats);
  // The host names no removed item this time, so the list itself must remember Chat c. The new
  // Chat h takes the first place.
  list.show([...chats, chat("h", 8)]);
  expect(titles()).toEqual([["Chat h", "Chat e", "Chat f", "Chat g", "Chat b"], TASKS]);

  // While no client ran. The next one begins with a list of its own.
  const next = startOnTaskbar();
  // Names the removed chat only until the first list is set. The clear below sets that one, so the
  // chats shown afterwards depend on what was noted then, and Chat d moves up into the fifth
  // place.
  next.removedItems.mockImplementation(() => (latest && !next.set.mock.calls.length ? [latest] : []));
  next.list.clear();
  next.list.show(chats);
  expect(next.titles()).toEqual([["Chat e", "Chat f", "Chat g", "Chat b", "Chat d"], TASKS]);
});

test("A list that Windows refuses is tried again, and logged once for each reason", () => {
  const write = vi.fn();
  configureLogging({ sinks: [{ write }], minimumLevel: "warning" });
  const { list, set } = startOnTaskbar();
  for (const result of ["error", "error", "customCategoryAccessDeniedError"] as const) {
    set.mockReturnValueOnce(result);
    list.show(chats);
  }
  list.show(chats);
  list.show(chats);
  // Five shows make four calls: three are refused, the fourth is accepted, and the fifth has
  // nothing new to set.
  expect(set).toHaveBeenCalledTimes(4);
  expect(write.mock.calls.map(([{ metadata }]) => metadata.result)).toEqual([
    "error",
    "customCategoryAccessDeniedError",
  ]);
});
