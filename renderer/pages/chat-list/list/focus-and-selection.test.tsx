import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { numberedThreads, showChatList } from "@/renderer/pages/chat-list/testing/show-chat-list";
import { DEFAULT_CHAT_LIST_LAYOUT } from "@/renderer/platform/settings/chat-list-layout";

const layout = { ...DEFAULT_CHAT_LIST_LAYOUT, groupDirect: true };
const menuItem = (name: string) => page.getByRole("menuitem", { name, exact: true });
const menuTexts = () =>
  page
    .getByRole("menuitem")
    .elements()
    .map((item) => item.textContent);

test("the keyboard walks through 5,000 chats and gets out of them", async () => {
  const list = await showChatList({ threads: numberedThreads(5000), layout });
  page.getByRole("button", { name: "Before" }).element().focus();
  const steps = [
    ["{Tab}", "section-threads"],
    ["{Tab}{ArrowDown}", "t1"],
    ["{End}", "t4999"],
    ["{ArrowDown}{ArrowUp}", "t4998"],
    ["{Escape}", "After"],
    ["{Shift>}{Tab}{Tab}{/Shift}", "t4997"],
    ["{End}{Tab}", "After"],
    ["{Shift>}{Tab}{/Shift}{Home}", "section-threads"],
    ["{Shift>}{Tab}{/Shift}", "Before"],
  ] as const;
  for (const [keys, focused] of steps) {
    await userEvent.keyboard(keys);
    expect(list.focused(), keys).toBe(focused);
    await expect.element(document.activeElement as HTMLElement).toBeInViewport({ ratio: 0.9 });
  }

  list.row("t3").focus();
  await list.scrollTo(100_000);
  await userEvent.keyboard("{Tab}");
  expect([list.focused(), list.topOf("t4")]).toEqual(["t4", 24]);
});

test("the focus and the selection stay on their chats wherever those go", async () => {
  const list = await showChatList({ threads: numberedThreads(500), layout });
  await list.scrollTo(200 * 66);
  await userEvent.click(list.row("t204"), { modifiers: ["ControlOrMeta"] });
  let blurs = 0;
  list.row("t204").addEventListener("blur", () => blurs++);
  const stays = (name: string) => expect([list.focused(), list.selected()], name).toEqual(["t204", ["t204"]]);

  list.lift("t206");
  stays("another passes it");
  const { scrollTop } = list.scroller;
  list.lift("t204");
  stays("it moves far out of view");
  expect(Math.abs(list.scroller.scrollTop - scrollTop)).toBeLessThanOrEqual(66);
  await list.scrollTo(0);
  list.lift("t3");
  stays("the document's order changes");
  expect(blurs).toBe(0);

  list.edit("t204", { isPinned: true });
  stays("it is pinned");
  const folders = [{ type: "folder", id: "work", name: "Work", threadIds: ["t204"] }] as const;
  list.change({ layout: { ...layout, folders } });
  list.edit("t204", { isPinned: false });
  stays("it goes into a folder");
  list.change({ layout });
  stays("the folder goes");
});

test("when the focused chat is archived its neighbour gets the focus, but a list without the focus takes none", async () => {
  const list = await showChatList({ threads: numberedThreads(5) });
  await userEvent.click(list.row("t1"), { button: "right" });
  await menuItem("Archive").click();
  await expect.poll(list.focused).toBe("t2");

  list.row("t4").focus();
  list.edit("t4", { isArchived: true });
  expect(list.focused()).toBe("t3");

  list.row("t3").blur();
  list.edit("t3", { isArchived: true });
  expect(document.activeElement).toBe(document.body);
});

test("the focus stays on its chat between column and rail, also from the chat's menu", async () => {
  const list = await showChatList({ threads: numberedThreads(5) });
  list.row("t2").focus();
  list.change({ density: "orb" });
  expect(list.focused()).toBe("t2");

  await userEvent.keyboard("{Shift>}{F10}{/Shift}");
  await expect.element(page.getByRole("menu")).toHaveFocus();
  list.change({ density: "full" });
  await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
  expect(list.focused()).toBe("t2");
});

test("a selection is made by clicks and keys, and ends when somebody goes on elsewhere", async () => {
  const list = await showChatList({ threads: numberedThreads(8), openThreadId: "t1" });
  await userEvent.click(list.row("t3"), { modifiers: ["ControlOrMeta"] });
  expect(list.selected()).toEqual(["t1", "t3"]);
  await userEvent.click(list.row("t5"), { modifiers: ["Shift"] });
  expect(list.selected()).toEqual(["t3", "t4", "t5"]);
  expect(list.calls.open).not.toHaveBeenCalled();
  await userEvent.keyboard("{Escape}");
  expect([list.selected(), list.focused()]).toEqual([[], "t5"]);

  const beside = document.createElement("main");
  const field = beside.appendChild(document.createElement("textarea"));
  document.body.append(beside);
  onTestFinished(() => beside.remove());
  const ends = [
    () => userEvent.click(list.row("t2")),
    () => list.change({ openThreadId: "t2" }),
    () => userEvent.click(field),
    async () => {
      field.focus();
      expect(list.selected()).toHaveLength(8);
      await userEvent.keyboard("a");
    },
    () => list.change({ query: "t" }),
  ];
  for (const end of ends) {
    list.row("t3").focus();
    await userEvent.keyboard("{Control>}a{/Control}");
    expect(list.selected()).toHaveLength(8);
    await end();
    expect(list.selected()).toEqual([]);
  }
  expect(list.calls.open.mock.calls).toEqual([["t2"]]);
});

test("a selection has its own menu, whose keys and clicks leave the list alone", async () => {
  const threads = numberedThreads(5, (index) => ({
    kind: index === 0 ? "main_agent" : "group",
    isPinned: index === 1,
    unreadCount: index === 2 ? 1 : 0,
    lastMessageId: index === 1 ? undefined : "m",
  }));
  const list = await showChatList({ threads });
  async function openMenuOf(key: string) {
    await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
    await userEvent.click(list.row(key), { button: "right" });
    await expect.element(page.getByRole("menu")).toBeVisible();
    await expect.poll(() => document.activeElement?.closest("[role=menu]")).toBeTruthy();
  }
  await userEvent.click(list.row("t3"), { modifiers: ["ControlOrMeta"] });
  await userEvent.click(list.row("t4"), { modifiers: ["ControlOrMeta"] });
  await openMenuOf("t2");
  expect(list.selected()).toEqual([]);
  expect(menuTexts()).toContain("Archive");
  await userEvent.keyboard("{Escape}");

  await userEvent.click(list.row("t0"));
  await userEvent.click(list.row("t2"), { modifiers: ["Shift"] });

  await openMenuOf("t1");
  expect(menuTexts()).toEqual(["Mark as read", "Pin chats", "Mute chats"]);
  await userEvent.keyboard("{Control>}a{/Control}{End}{Escape}");
  await expect.poll(list.focused).toBe("t1");
  expect(list.selected()).toEqual(["t0", "t1", "t2"]);

  await openMenuOf("t1");
  await menuItem("Mark as read").click();
  await expect.poll(() => list.calls.onMarkRead.mock.calls).toEqual([["t0"], ["t2"]]);
  await openMenuOf("t1");
  await menuItem("Pin chats").click();
  await userEvent.click(list.row("t0"), { modifiers: ["ControlOrMeta"] });
  await openMenuOf("t2");
  expect(menuTexts()).toEqual(["Mark as read", "Unpin chats", "Mute chats", "Archive chats"]);
  await menuItem("Archive chats").click();
  await expect.poll(list.drawn).toEqual(["t0", "t3", "t4"]);
});

test("while chats are selected, the commands for a chat are for those, and never for the open one", async () => {
  const threads = numberedThreads(5, (index) => ({ kind: index === 0 ? "main_agent" : "group" }));
  const list = await showChatList({ threads, openThreadId: "t1" });
  const { commands } = list;
  const archiveOpen = vi.fn();
  // The open chat's own offer comes later when its page does.
  const offerOpen = () => commands.offer("page", [{ command: "archive", chord: null, run: archiveOpen }]);
  const select = async (...keys: string[]) => {
    for (const key of keys) await userEvent.click(list.row(key), { modifiers: ["ControlOrMeta"] });
  };

  await select("t0", "t1", "t3");
  offerOpen();
  expect([list.selected(), [...commands.getSnapshot()]]).toEqual([
    ["t0", "t3"],
    [
      ["pin", false],
      ["mute", false],
    ],
  ]);
  commands.run("archive");
  commands.run("mute");
  await expect.poll(() => commands.getSnapshot().get("mute")).toBe(true);

  await select("t0");
  commands.run("archive");
  await expect.poll(list.drawn).not.toContain("t3");
  // The second press of a double one, for which nothing is selected any more.
  commands.run("archive");
  expect(archiveOpen).not.toHaveBeenCalled();
  await expect.poll(() => commands.getSnapshot().has("archive")).toBe(true);
  commands.run("archive");
  expect(archiveOpen).toHaveBeenCalledOnce();
  expect(list.drawn()).toContain("t1");
});

test("the commands for a chat are for the one with the focus ring, also from a dialog, and name it", async () => {
  const publicChats = [{ id: "public", title: "Not joined" }] as const;
  const list = await showChatList({ threads: numberedThreads(5), openThreadId: "t0", publicChats });
  const { commands } = list;
  const muteOpen = vi.fn();
  commands.offer("page", [{ command: "mute", chord: null, run: muteOpen }]);
  const told = (text: string) => page.getByRole("dialog", { name: text, exact: true });
  const isMuted = () => expect.poll(() => commands.getSnapshot().get("mute"));

  page.getByRole("button", { name: "Before" }).element().focus();
  await userEvent.keyboard("{Tab}{ArrowDown}{ArrowDown}");
  expect(list.focused()).toBe("t2");
  commands.run("mute");
  await expect.element(told("Chat muted")).toHaveTextContent("t2");
  const write = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  onTestFinished(() => write.mockRestore());
  commands.run("copy-thread-id");
  await expect.element(told("Chat ID copied")).toHaveTextContent("t2");
  expect(write).toHaveBeenCalledExactlyOnceWith("t2");

  const dialog = document.body.appendChild(document.createElement("input"));
  onTestFinished(() => dialog.remove());
  dialog.role = "dialog";
  dialog.focus();
  await isMuted().toBe(true);
  list.row("t2").focus();
  commands.run("mute");
  await isMuted().toBe(false);
  await userEvent.keyboard("{ArrowDown}");
  commands.run("archive");
  await expect.poll(list.focused).toBe("t4");
  // The second press of a double one.
  commands.run("archive");
  await expect.element(told("Chat archived")).toHaveTextContent("t3");
  // They can't change this one.
  await userEvent.keyboard("{End}");
  expect([list.focused(), commands.getSnapshot().has("mute")]).toEqual(["public", false]);
  commands.run("mute");
  expect(muteOpen).not.toHaveBeenCalled();

  // A click leaves no ring, and what it opened is the open chat.
  await userEvent.click(list.row("t1"));
  commands.run("mute");
  await userEvent.keyboard("{Escape}");
  commands.run("mute");
  expect(muteOpen).toHaveBeenCalledTimes(2);
  expect(list.drawn()).toEqual(["t0", "t1", "t2", "t4", "public"]);
});

test("a menu that fades leaves the focus in the next row's menu", async () => {
  const list = await showChatList({ threads: numberedThreads(5) });
  await userEvent.click(list.row("t1"), { button: "right" });
  await expect.element(page.getByRole("menu")).toHaveFocus();
  const fading = page.getByRole("menu").element();
  const fade = fading.animate({ opacity: [1, 1] }, 60_000);
  await menuItem("Mute").click();

  list.row("t3").focus();
  await userEvent.keyboard("{Shift>}{F10}{/Shift}");
  const hasNextMenuFocus = () => document.activeElement?.matches("[role=menu][data-open]");
  await expect.poll(hasNextMenuFocus).toBe(true);
  expect(fading.isConnected).toBe(true);
  fade.finish();
  await expect.poll(() => fading.isConnected).toBe(false);
  await new Promise(requestAnimationFrame);
  expect(hasNextMenuFocus()).toBe(true);
});
