/*
 * Drives the whole chat list in a real browser through `showChatList`, whose handle changes the
 * threads, layout or query and measures where rows stand. The tests cover which rows are drawn,
 * how the view stays put or follows the open chat, how rows move, how searches mix the person's
 * chats with public ones, and reordering by pointer and keyboard. Many checks read positions right
 * after a change and again after `finishMotion`, because both moments matter.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { centreOf, pressMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { nextFrame, numberedThreads, showChatList } from "@/renderer/pages/chat-list/testing/show-chat-list";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { type ChatListLayout, DEFAULT_CHAT_LIST_LAYOUT } from "@/renderer/platform/settings/chat-list-layout";
import { sampleHit, sampleThread } from "@/renderer/threads/testing/sample-threads";

/**
 * What a row takes up at the usual text size; the tests turn row numbers into scroll offsets with
 * it.
 */
const ROW_PX = 66;
const GROUPED: ChatListLayout = { ...DEFAULT_CHAT_LIST_LAYOUT, groupDirect: true };

/**
 * For example, `folder("Work", 4, 2)` holds t4 and t5.
 */
const folder = (id: string, from: number, count: number): ChatFolder => ({
  type: "folder",
  id,
  name: id,
  threadIds: Array.from({ length: count }, (_, index) => `t${from + index}`),
});
const withFolders = (...folders: ChatFolder[]): ChatListLayout => ({ ...GROUPED, folders });

test("only what is near the view is drawn and reported, also of a large folder, in the order in which it shows", async () => {
  const list = await showChatList({
    threads: numberedThreads(5000),
    layout: withFolders(folder("Work", 0, 2000)),
  });
  // Two stops around the middle of the folder and one far below it, each with a chat near the view
  // moving to the top.
  for (const index of [1000, 997, 4000]) {
    await list.scrollTo(index * ROW_PX);
    list.lift(`t${index + 3}`);
    await list.finishMotion();
    const tops = list.drawn().map((key) => list.topOf(key ?? ""));
    expect(tops).toEqual(tops.toSorted((one, other) => one - other));
    // A view of 600 px holds nine whole rows of 66, so at least nine must stand in it, while the
    // cap keeps the thousands of others undrawn.
    expect(tops.length).toBeLessThan(22);
    expect(tops.filter((top) => top > -ROW_PX && top < 600).length).toBeGreaterThanOrEqual(9);
  }
  await expect.poll(() => list.calls.onRowVisible).toHaveBeenCalledWith("t4005");
  expect(list.calls.onRowVisible).not.toHaveBeenCalledWith("t500");
});

test("a scrolled list keeps its rows in place, whatever happens above them", async () => {
  const list = await showChatList({ threads: numberedThreads(500), layout: GROUPED });
  await list.scrollTo(100 * ROW_PX + 50);
  const [element, top] = [list.row("t104"), list.topOf("t104")];
  // These are applied one after another to the same list, so each starts from what the former
  // left.
  const changes = {
    "the first one in view moves up": () => list.lift("t100"),
    "the first two do": () => list.lift("t101", "t102"),
    "one from below moves up": () => list.lift("t300"),
    "one above leaves": () => list.edit("t5", { isArchived: true }),
    "one from below is pinned": () => list.edit("t400", { isPinned: true }),
    "a hundred go into a folder": () => list.change({ layout: withFolders(folder("Work", 200, 100)) }),
    "the folder collapses": () =>
      list.change({ layout: { ...withFolders(folder("Work", 200, 100)), collapsed: ["folder:Work"] } }),
  };
  for (const [name, change] of Object.entries(changes)) {
    change();
    // Checked before any motion has run as well as after it, since a jump that is corrected later
    // would still be seen. The element has to be the same too, not one drawn anew.
    expect(list.topOf("t104"), name).toBe(top);
    await list.finishMotion();
    expect(list.topOf("t104"), name).toBe(top);
    expect(list.row("t104"), name).toBe(element);
  }

  // t105 stands between t104 and t107, so its leaving must shift one of them. The row under the
  // pointer is the one that stays.
  await userEvent.hover(list.row("t107"));
  const pointedTop = list.topOf("t107");
  list.edit("t105", { isArchived: true });
  await list.finishMotion();
  expect(list.topOf("t107")).toBe(pointedTop);
});

test("at the top a chat glides up over the others, goes on from where it is, and leaves where it stood", async () => {
  const list = await showChatList({ threads: numberedThreads(50) });
  const cellOf = (key: string) => getComputedStyle(list.row(key).closest("[data-cell]") as Element);
  list.lift("t4");
  // Nothing has moved yet: t4 is still seen at 4 × 66 = 264, though its new place is 0. Its
  // z-index is that same distance, which puts it above t0 on its way.
  expect([list.topOf("t4"), list.topOf("t0")]).toEqual([4 * ROW_PX, 0]);
  expect([cellOf("t4").zIndex, cellOf("t0").zIndex]).toEqual([String(4 * ROW_PX), "auto"]);

  // Stops every animation at 60 ms, so that the next lift comes while t4 is between its places.
  for (const animation of list.animations()) animation.currentTime = 60;
  const underWay = list.topOf("t4");
  expect(underWay).toBeLessThan(4 * ROW_PX);
  list.lift("t40");
  // A second change midway must start from where the row is seen, not from its old or new place.
  expect(list.topOf("t4")).toBe(underWay);
  await list.finishMotion();
  expect(["t40", "t4", "t0"].map(list.topOf)).toEqual([0, ROW_PX, 2 * ROW_PX]);

  const { top } = list.row("t4").getBoundingClientRect();
  list.edit("t4", { isArchived: true });
  const ghost = list.scroller.querySelector("[inert]:has(a)");
  expect(ghost?.getBoundingClientRect().top).toBe(top);
  expect(list.find("t4")).toBeNull();
  await list.finishMotion();
  expect(ghost?.isConnected).toBe(false);
});

test("nothing moves for a scroll, a search or under reduced motion", async () => {
  const list = await showChatList({ threads: numberedThreads(200) });
  await list.scrollTo(3000);
  expect(list.animations()).toEqual([]);
  // Both starting and clearing a search go back to the top, without animating the rows that
  // change.
  for (const query of ["t1", ""]) {
    list.change({ query });
    expect([list.scroller.scrollTop, list.animations()]).toEqual([0, []]);
  }
  document.documentElement.dataset.motion = "reduced";
  onTestFinished(() => document.documentElement.removeAttribute("data-motion"));
  list.lift("t3");
  list.edit("t1", { isArchived: true });
  // The chat is in its new place at once.
  expect([list.topOf("t3"), list.animations()]).toEqual([0, []]);
});

test("rows make room for larger text, and the view stays with its chat", async () => {
  const list = await showChatList({ threads: numberedThreads(500) });
  await list.scrollTo(100 * ROW_PX);
  document.documentElement.style.fontSize = "28px";
  onTestFinished(() => void document.documentElement.style.removeProperty("font-size"));
  const { offsetHeight } = list.row("t100");
  expect(offsetHeight).toBeGreaterThan(ROW_PX);
  // The chat at the top stays there although all rows above it have grown, and the next one
  // follows 2 px after its measured height.
  await expect.poll(() => ["t100", "t101"].map(list.topOf)).toEqual([0, offsetHeight + 2]);
});

test("the open chat comes into view, also when the list gets it later", async () => {
  const threads = numberedThreads(500);
  const list = await showChatList({ threads, openThreadId: "t300" });
  // A chat below the view is brought in at its lower edge with 24 px to spare: 600 - 24 - 66 =
  // 510.
  expect(list.topOf("t300")).toBe(600 - 24 - ROW_PX);
  // What stands above the list has loaded, and then goes again.
  const { parentElement } = list.scroller;
  if (parentElement) parentElement.style.paddingTop = "200px";
  // The padding leaves a view of 400 px, and the open chat follows its edge to 310.
  await expect.poll(() => list.topOf("t300")).toBe(400 - 24 - ROW_PX);
  await list.scrollTo(list.scroller.scrollTop - 100);
  if (parentElement) parentElement.style.paddingTop = "0";
  await nextFrame();
  // The person has scrolled by 100 since, so the list no longer follows: the chat stays at 410
  // when the room comes back.
  expect(list.topOf("t300")).toBe(400 - 24 - ROW_PX + 100);
  list.change({ openThreadId: "t100" });
  // From above, the chat comes in at the upper edge, with the same 24 px.
  expect(list.topOf("t100")).toBe(24);
  await list.scrollTo(20_000);
  list.change({ openThreadId: "new" });
  // A chat that isn't in the list yet moves nothing; it is brought into view when it arrives.
  expect(list.scroller.scrollTop).toBe(20_000);
  list.change({ threads: [sampleThread("new"), ...threads] });
  expect(list.topOf("new")).toBe(0);
  // It has sunk out of view since, and a banner comes.
  list.change({ threads: [...threads.slice(0, 20), sampleThread("new"), ...threads.slice(20)] });
  if (parentElement) parentElement.style.paddingTop = "40px";
  await nextFrame();
  // Twenty chats now stand before it, 20 × 66 = 1320 px, and the smaller view doesn't go after it.
  expect(list.scroller.scrollTop).toBe(0);
  // Somebody has gone from it to another one, and the room that a search had is taken again.
  list.change({ openThreadId: "t5" });
  // The press ends the following of t5, which a view of only 200 px would otherwise have to scroll
  // to.
  await (await pressMouse(centreOf(list.row("t1")))).release();
  if (parentElement) parentElement.style.paddingTop = "400px";
  await nextFrame();
  expect(list.scroller.scrollTop).toBe(0);
});

test("the last hit asks for more once each time it comes into view", async () => {
  const hits = Array.from({ length: 30 }, (_, index) => sampleHit(`m${index}`, "t0"));
  const messageSearch = { status: "done", hits, loadMore: vi.fn(), retry() {} } as const;
  const list = await showChatList({ threads: numberedThreads(3), query: "m", messageSearch });
  // Three chats and thirty hits are taller than the view, so the last hit hasn't been seen yet.
  expect(messageSearch.loadMore).not.toHaveBeenCalled();
  await list.scrollTo(10_000);
  await expect.poll(() => messageSearch.loadMore).toHaveBeenCalledOnce();
  // The copy shares the same mock, so its count goes on: the new last hit brings it to two.
  list.change({ messageSearch: { ...messageSearch, hits: [...hits, sampleHit("last", "t0")] } });
  await list.scrollTo(10_000);
  await expect.poll(() => messageSearch.loadMore).toHaveBeenCalledTimes(2);
});

test("a list ends with the public chats", async () => {
  const publicChats = [sampleThread("news")];
  const list = await showChatList({ threads: numberedThreads(2), publicChats });
  expect(list.drawn()).toEqual(["t0", "t1", "news"]);
});

test("a search finds the public chats as well, with room for the person's own and for messages", async () => {
  const publicChats = ["tea", "trip", "tram", "news"].map((id) => sampleThread(id));
  const list = await showChatList({ threads: numberedThreads(1), publicChats, query: "t" });
  // Closed, the list shows three chats at most: here the one own chat and two public ones, with
  // the third public match behind the button.
  expect(list.drawn()).toEqual(["t0", "tea", "trip", "showAllChats"]);
  // What is found late takes no other's place.
  list.change({ threads: numberedThreads(2) });
  expect(list.drawn()).toEqual(["t0", "tea", "trip", "showAllChats"]);
  list.row("showAllChats").click();
  // Opened, it keeps the three that were on show in front, then the other public match, and t1,
  // which was found late, comes last.
  await expect.poll(list.drawn).toEqual(["t0", "tea", "trip", "tram", "t1"]);
  list.change({ query: "new" });
  expect(list.drawn()).toEqual(["news"]);
  list.change({ query: "t", threads: numberedThreads(4) });
  // Another query in between has closed the list and forgotten the old order, so own chats fill
  // all three places.
  expect(list.drawn()).toEqual(["t0", "t1", "t2", "showAllChats"]);
  list.row("showAllChats").click();
  await expect.poll(list.drawn).toEqual(["t0", "t1", "t2", "t3", "tea", "trip", "tram"]);
});

test("chats that a search finds late stand behind the public ones on show, however many they are", async () => {
  const publicChats = ["tea", "trip"].map((id) => sampleThread(id));
  const list = await showChatList({ threads: numberedThreads(1), publicChats, query: "t" });
  for (const count of [3, 5]) {
    list.change({ threads: numberedThreads(count) });
    // Neither two nor four late chats push a public one out; they only bring the button.
    expect(list.drawn()).toEqual(["t0", "tea", "trip", "showAllChats"]);
  }
  list.row("showAllChats").click();
  await expect.poll(list.drawn).toEqual(["t0", "tea", "trip", "t1", "t2", "t3", "t4"]);

  // Leaving the query and coming back ranks everything afresh, with the person's own chats first.
  list.change({ query: "t0" });
  list.change({ query: "t" });
  list.row("showAllChats").click();
  await expect.poll(list.drawn).toEqual(["t0", "t1", "t2", "t3", "t4", "tea", "trip"]);
});

test("pins and folders are put in order by pointer and by keyboard, which opens and collapses nothing", async () => {
  // t0 is the main chat and pinned as well, but can't be moved, which is why the reported orders
  // name only t1 to t3.
  const threads = numberedThreads(20, (index) => ({
    isPinned: index < 4,
    kind: index ? "group" : "main_agent",
  }));
  const list = await showChatList({
    threads,
    layout: withFolders(folder("Work", 4, 2), folder("Home", 6, 1)),
  });
  const { onReorderPins, onReorderFolders, onToggleSection, open } = list.calls;
  async function drag(key: string, distance: number) {
    const mouse = await pressMouse(centreOf(list.row(key)));
    for (const share of [0.2, 0.6, 1]) await mouse.moveBy(0, distance * share);
    await mouse.release();
    await list.finishMotion();
  }
  async function dragByKeys(key: string, arrow: string) {
    list.row(key).focus();
    // Space picks the row up, the arrow moves it by one and space drops it, with a frame after
    // each key for the list to catch up.
    for (const keys of [" ", arrow, " "]) {
      await userEvent.keyboard(keys);
      await nextFrame();
    }
    expect(list.focused()).toBe(key);
  }

  await drag("t1", 2 * ROW_PX);
  expect(onReorderPins).toHaveBeenLastCalledWith(["t2", "t3", "t1"]);
  // The owner's answer finds the rows where they belong.
  list.lift("t2", "t3");
  // The drop has already put the rows there, so the same order coming back from the owner must not
  // animate them again.
  expect(list.animations()).toEqual([]);
  await dragByKeys("t2", "{ArrowDown}");
  expect(onReorderPins).toHaveBeenLastCalledWith(["t3", "t2", "t1"]);

  await drag("section-folder:Work", 110);
  expect(onReorderFolders).toHaveBeenLastCalledWith(["Home", "Work"]);
  list.change({ layout: withFolders(folder("Home", 6, 1), folder("Work", 4, 2)) });
  // The first five entries are the pinned section's heading and its four chats.
  expect(list.drawn().slice(5, 10)).toEqual(["section-folder:Home", "t6", "section-folder:Work", "t4", "t5"]);
  await dragByKeys("section-folder:Work", "{ArrowUp}");
  expect(onReorderFolders).toHaveBeenLastCalledWith(["Work", "Home"]);

  // Neither the mouse's release nor the space key may count as a click on the row. Enter, with the
  // focus still on the heading, does toggle it.
  expect([open.mock.calls, onToggleSection.mock.calls]).toEqual([[], []]);
  await userEvent.keyboard("{Enter}");
  expect(onToggleSection.mock.calls).toEqual([["folder:Work"]]);
});

test("in the rail a collapsed folder's heading fits, and tells what it hides", async () => {
  const name = "Everything about the move";
  const list = await showChatList({
    threads: numberedThreads(130, () => ({ unreadCount: 1 })),
    density: "orb",
    layout: {
      ...withFolders({ ...folder("Move", 0, 120), name }, folder("Home", 120, 1)),
      collapsed: ["folder:Move"],
    },
  });
  const heading = page.getByRole("button", { name, expanded: false });
  // The folder hides 120 chats with one unread message each.
  await expect.element(heading).toHaveAccessibleDescription(/^120 unread/);
  const { left, right } = list.scroller.getBoundingClientRect();
  // The icons and badges have to lie wholly between the narrow rail's edges.
  for (const part of heading.element().querySelectorAll("svg, [data-variant]")) {
    expect(part.getBoundingClientRect().left).toBeGreaterThan(left);
    expect(part.getBoundingClientRect().right).toBeLessThan(right);
  }
});
