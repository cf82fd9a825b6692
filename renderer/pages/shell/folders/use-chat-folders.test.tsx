/*
 * Runs the folders hook in a browser page over a fake service whose answers the tests control.
 * `showFolders` draws a `Sidebar` with one chat row and queues the changes that the hook sends. A
 * test takes the next one with `nextRequest`, checks it, and answers or rejects it when it likes.
 * An answer also replaces the list that later reads return, while a rejection leaves it alone.
 * `results` collects what the hook gave on each render, so tests can compare identity as well as
 * content.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { Thread } from "@/renderer/chat/model/thread";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { centreOf, pressMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { nextFrame } from "@/renderer/pages/chat-list/testing/show-chat-list";
import type { ChatFilterChange, ChatFilterList } from "@/renderer/platform/account/chat-filters";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import type { FoldersSession } from "./folders-session";
import { type ChatFolders, useChatFolders } from "./use-chat-folders";

/**
 * The id equals the name, so expected changes can refer to folders by name.
 */
const folder = (name: string, threadIds: string[] = []): ChatFolder => ({
  type: "folder",
  id: name,
  name,
  threadIds,
});
const CHATS = ["Trip", "Book club", "Garden"].map((id) => sampleThread(id));

const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Without `exact`, "Chat 2" would also match "Chat 20".
 */
const checkbox = (name: string) => page.getByRole("checkbox", { name, exact: true });
const nameField = page.getByRole("textbox", { name: "Name" });
/**
 * The order as drawn, whereas `results` has the order that the hook gave.
 */
const shownOrder = () => [...document.querySelectorAll("li[data-id]")].map((row) => row.textContent);

type SidebarProps = Readonly<{ services: object; threads: readonly Thread[]; results: ChatFolders[] }>;

/** Its one row is that of the chat "Trip". */
function Sidebar({ services, threads, results }: SidebarProps) {
  const queryClient = useQueryClient();
  // The hook's memos depend on the session's identity. A new object on each render would give a
  // new result each time and break the identity check below.
  const session = useMemo(
    () => ({ ...services, queryClient }) as unknown as FoldersSession,
    [services, queryClient],
  );
  const result = useChatFolders(session, threads);
  const { manage, threadMenu, dialogs } = result;
  results.push(result);
  // Kept for as long as `threadMenu` is the same function, so ticks and disabled items must come
  // from the items' own hooks.
  const menu = useMemo(() => threadMenu?.("Trip"), [threadMenu]);
  return (
    <main>
      <button type="button" disabled={!manage} onClick={manage}>
        Manage
      </button>
      {/* As in the list, the row is a new element in a folder of its own. */}
      <Menu key={result.folders?.length} menu={menu}>
        <button type="button" data-thread-id="Trip">
          Row
        </button>
      </Menu>
      {dialogs}
    </main>
  );
}

/** Over a service that answers each change when the test says so. */
async function showFolders(folders: readonly ChatFolder[], threads: readonly Thread[] = CHATS) {
  // The preset starts in front, which lets the reorder test see it sent behind the folders.
  let list: ChatFilterList = { revision: 1, items: [{ type: "preset", id: "unread" }, ...folders] };
  const sent: (PromiseWithResolvers<ChatFilterList> & { change: ChatFilterChange })[] = [];
  const results: ChatFolders[] = [];
  const members = vi.fn(async (id: string) => ({
    members: [{ id, username: id, displayName: `Friend${id}` }],
  }));
  const chatFilters = {
    read: async () => list,
    change(change: ChatFilterChange) {
      // Stays pending until the test settles it, which leaves time to look at the state in
      // between.
      const request = { ...Promise.withResolvers<ChatFilterList>(), change };
      sent.push(request);
      return request.promise;
    },
  };
  // Looks in the first threads only. `setThreads` doesn't change what it finds.
  const peek = (id: string) => threads.find((thread) => thread.id === id);
  const services = { account: { profileId: "me" }, chat: { threads: { members, peek } }, chatFilters };

  const screen = await renderScreen(<Sidebar {...{ services, results }} threads={threads} />);
  await expect.element(button("Manage")).toBeEnabled();
  return {
    results,
    members,
    sent,
    setThreads: (next: readonly Thread[]) =>
      screen.rerender(<Sidebar {...{ services, results }} threads={next} />),
    async nextRequest() {
      // Taking the request out of `sent` means that an empty `sent` later proves that nothing more
      // was asked.
      const { change, resolve, reject } = await vi.waitUntil(() => sent.shift(), 30_000);
      // The items are the whole new list: a folder or preset that isn't passed is gone.
      function answer(...items: ChatFolder[]) {
        list = { revision: list.revision + 1, items };
        resolve(list);
      }
      return { change, answer, reject };
    },
  };
}

test("it offers nothing until the folders are known, and a closed sheet never looks at the threads", async () => {
  const { results, setThreads } = await showFolders([folder("Work")]);
  // The list is read asynchronously, so the first render has no folders yet.
  expect(results[0]).toEqual({});
  await button("Row").click();
  await page.getByRole("menuitem", { name: "New folder" }).click();
  // The sheet has now been open once, so the check below covers a closed sheet that is already
  // loaded.
  await button("Cancel").click();
  await expect.element(nameField).not.toBeInTheDocument();

  const before = results.at(-1);
  const readsChat = vi.fn();
  // An array of length 1 whose only element is a getter, so reading that chat calls the spy.
  await setThreads(Object.defineProperty([], 0, { get: readsChat }));
  // The very same object: while no editor is open, new threads don't reach the memo.
  expect(results.at(-1)).toBe(before);
  expect(readsChat).not.toHaveBeenCalled();
});

test("a row's kept menu follows the folders: it waits for a change, ticks, and says what came of it", async () => {
  const { nextRequest } = await showFolders([folder("Work"), folder("Home")]);
  const item = (name: string) => page.getByRole("menuitemcheckbox", { name });
  await button("Row").click();
  await item("Work").click();
  const adding = await nextRequest();
  expect(adding.change).toEqual({ folder: "Work", thread: "Trip", included: true });
  // One pending change disables the other folders' items too.
  await expect.element(item("Home")).toBeDisabled();
  adding.answer(folder("Work", ["Trip"]), folder("Home"));
  await expect.element(item("Work")).toBeChecked();
  await expect.element(page.getByText("Added to Work").first()).toBeInTheDocument();
  // Work is where the chat now shows, so the toast has no place to add.
  expect(document.body.textContent).not.toContain("It still shows");

  await item("Home").click();
  (await nextRequest()).reject(new ApiStatusError(409, { error_code: "chat_folder_full" }));
  await expect.element(page.getByText("This folder is full").first()).toBeInTheDocument();
  // The refused change never reached the list, so there is no tick to take back.
  await expect.element(item("Home")).not.toBeChecked();
  expect(document.body.textContent).not.toContain("Added to Home");
});

// Each row gives the thread's own fields, the chats in Home, and the section that the toast must
// name.
test.each([
  ["is pinned", { isPinned: true }, [], "Pinned"],
  ["is in a folder further up", {}, ["Trip"], "Home"],
])("a chat that %s shows there, also once it is in another folder", async (_, members, inHome, section) => {
  const { nextRequest } = await showFolders(
    [folder("Home", inHome), folder("Work")],
    [sampleThread("Trip", members)],
  );
  await button("Row").click();
  await page.getByRole("menuitemcheckbox", { name: "Work" }).click();
  // In the second case the chat is in both folders, and Home wins because it comes first.
  (await nextRequest()).answer(folder("Home", inHome), folder("Work", ["Trip"]));
  await expect.element(page.getByText(`It still shows under “${section}”.`).first()).toBeInTheDocument();
});

test("two presses make one new folder, after which the focus is back on the row that asked for it", async () => {
  const { nextRequest, sent } = await showFolders([]);
  await button("Row").click();
  await page.getByRole("menuitem", { name: "New folder" }).click();
  await nameField.fill("Work");
  // The second Enter comes while the first save is unanswered and must send nothing.
  await userEvent.keyboard("{Enter}{Enter}");
  (await nextRequest()).answer(folder("Work", ["Trip"]));
  // The folder count goes from 0 to 1, which changes the menu's key and replaces the row. Focus
  // has to find the new element by its thread id.
  await expect.element(button("Row")).toHaveFocus();
  expect(sent).toEqual([]);
});

test("a moved folder stays put while the service answers, and goes back when it refuses", async () => {
  const { nextRequest, results } = await showFolders([folder("Work"), folder("Home")]);
  await button("Manage").click();
  await expect.element(button("Work")).toHaveFocus();
  expect(await accessibilityFaults()).toEqual([]);
  const mouse = await pressMouse(centreOf(button("Work").element()));
  // Moves in steps that add up to 92 pixels, which takes Work below Home.
  for (const y of [10, 30, 52]) await mouse.moveBy(0, y);
  await mouse.release();
  const dragged = await nextRequest();
  expect(dragged.change).toEqual({ order: ["Home", "Work", "unread"] });
  // The list's own hold ends after two seconds. From then on only the folders themselves keep the order.
  await expect.poll(() => results.at(-1)?.folders?.map(({ id }) => id)).toEqual(["Home", "Work"]);
  // Letting go after a drag must not count as a click, which would open the folder's menu.
  expect(page.getByRole("menu").query()).toBeNull();
  dragged.reject(new ApiStatusError(500));
  // With the order no longer pending, the unchanged saved list shows again.
  await expect.poll(shownOrder).toEqual(["Work", "Home"]);

  await expect.element(button("Work")).toBeEnabled();
  // Space picks the row up, the arrow moves it one place down, and the second Space drops it.
  await userEvent.keyboard(" ");
  await userEvent.keyboard("{ArrowDown}");
  await userEvent.keyboard(" ");
  (await nextRequest()).answer(folder("Home"), folder("Work"));
  await expect.element(button("Work")).toBeEnabled();
  expect(shownOrder()).toEqual(["Home", "Work"]);
  await expect.element(button("Work")).toHaveFocus();
  expect(page.getByRole("menu").query()).toBeNull();
});

test("the manager deletes after asking, and leads to the editor, which closes the whole sheet", async () => {
  // No offered chat has the id "archived". The save further down must still send it.
  const { nextRequest } = await showFolders([folder("Work"), folder("Home", ["archived", "Garden"])]);
  await button("Manage").click();
  await button("Work").click();
  await page.getByRole("menuitem", { name: "Delete" }).click();
  await page
    .getByRole("alertdialog", { name: "Delete “Work”?" })
    .getByText("Delete", { exact: true })
    .click();
  const deleting = await nextRequest();
  expect(deleting.change).toEqual({ deleteFolder: "Work" });
  deleting.answer(folder("Home", ["archived", "Garden"]));
  // The deleted row can't take the focus back, so it goes to the folder that is left.
  await expect.element(button("Home")).toHaveFocus();
  await expect.element(button("Home")).toBeEnabled();
  // The question hands the focus back once more when it has faded, in one of the next frames.
  await expect.element(page.getByRole("alertdialog", { includeHidden: true })).not.toBeInTheDocument();
  await nextFrame();
  await nextFrame();
  await expect.element(button("Home")).toHaveFocus();

  await userEvent.keyboard("{Enter}");
  await page.getByRole("menuitem", { name: "Edit folder" }).click();
  await expect.element(nameField).toHaveFocus();
  expect(await accessibilityFaults()).toEqual([]);
  await checkbox("Trip").click();
  // With an unsaved tick, Escape asks first. Going back must keep the tick, as the save shows.
  await userEvent.keyboard("{Escape}");
  await button("Keep editing").click();
  await button("Save").click();
  const saving = await nextRequest();
  // `from` holds the chats as they were before the edit, next to the new ones.
  expect(saving.change).toMatchObject({
    edit: { id: "Home", from: { threadIds: ["archived", "Garden"] } },
    name: "Home",
    threadIds: ["archived", "Garden", "Trip"],
  });
  // The answer lacks the chats, but for an existing folder `saveFolderDraft` takes a returned list
  // as success, so the sheet closes.
  saving.answer(folder("Home"));
  await expect.element(button("Manage")).toHaveFocus();
});

test("a new folder needs a name that fits, and a failed save is repeated under its request id", async () => {
  const { nextRequest } = await showFolders([]);
  await button("Row").click();
  await page.getByRole("menuitem", { name: "New folder" }).click();
  await expect.element(nameField).toHaveFocus();
  // Spaces alone trim to an empty name, and 65 characters are one over the limit of 64.
  for (const name of ["  ", "a".repeat(65)]) {
    await nameField.fill(name);
    await expect.element(button("Create")).toBeDisabled();
  }
  // Each emoji is one code point but two UTF-16 units, so this name has a `length` of 128 and
  // still fits exactly. The spaces around it are trimmed before the check.
  const name = "🌱".repeat(64);
  await nameField.fill(` ${name} `);
  await userEvent.keyboard("{Enter}");
  const first = await nextRequest();
  expect(first.change).toEqual({ edit: { requestId: expect.any(String) }, name, threadIds: ["Trip"] });
  await expect.element(nameField).toBeDisabled();
  // Escape during a save must not close the editor, as the field is still there after the failure.
  await userEvent.keyboard("{Escape}");
  first.reject(new Error("offline"));

  await expect.element(nameField).toBeEnabled();
  await expect.element(nameField).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  const second = await nextRequest();
  // Equal including the request id, so the service can tell a repeat from a second folder.
  expect(second.change).toEqual(first.change);
  // Without a `folderId` in the answer there is no made folder to compare with the draft, so it
  // counts as saved.
  second.answer(folder(name));
  await expect.element(nameField).not.toBeInTheDocument();
});

test("of 5,000 chats the picker draws and asks for few, finds any, holds still, and stops at 100", async () => {
  // Indexes 1, 101 and so on up to 4901 are direct chats without a title, 50 in all, which are
  // named by their members.
  const threads = Array.from({ length: 5_000 }, (_, at) =>
    at % 100 === 1
      ? sampleThread(`${at}`, { kind: "direct", title: "", participantIds: [`${at}`] })
      : sampleThread(`Chat ${at}`, { participantIds: ["me", "ana"] }),
  );
  // Indexes 100 to 198, which is 99 chats and so one short of the limit.
  const chosen = threads.slice(100, 199).map(({ id }) => id);
  const { members, setThreads } = await showFolders([folder("Work", chosen)], threads);
  await button("Manage").click();
  await button("Work").click();
  await page.getByRole("menuitem", { name: "Edit folder" }).click();
  await expect.element(checkbox("Friend1")).toBeVisible();
  expect(page.getByRole("checkbox").elements().length).toBeLessThan(100);
  // Only "1" among the first rows needs its members for a name.
  expect(members).toHaveBeenCalledOnce();

  // The reversed threads must not reorder the open picker, so "Chat 0" stays first.
  await setThreads(threads.toReversed());
  await expect.element(page.getByRole("checkbox").first()).toHaveAccessibleName("Chat 0");
  // The hundredth chat. Others can't be ticked until one is taken out again.
  await checkbox("Chat 0").click();
  await expect.element(checkbox("Chat 2")).toBeDisabled();
  await checkbox("Chat 0").click();
  await expect.element(checkbox("Chat 2")).toBeEnabled();

  // The space in front and the capitals must not matter.
  await page.getByRole("searchbox").fill(" FRIEND49");
  await expect.element(checkbox("Friend4901")).toBeVisible();
  expect(page.getByRole("checkbox").elements()).toHaveLength(1);
  // The search needs the names of all 50 direct chats. The one read earlier isn't asked for again,
  // so 49 calls join the first.
  expect(members).toHaveBeenCalledTimes(50);
});

test("a chat whose members' names come late is found behind the others, which stay under the pointer", async () => {
  const direct = sampleThread("1", { kind: "direct", title: "", participantIds: ["1"] });
  const { members } = await showFolders([], [direct, sampleThread("Friends")]);
  const reading = Promise.withResolvers<Awaited<ReturnType<typeof members>>>();
  // Set before the editor opens, so its first read of members is the one held back.
  members.mockReturnValueOnce(reading.promise);
  await button("Row").click();
  await page.getByRole("menuitem", { name: "New folder" }).click();
  await page.getByRole("searchbox").fill("friend");
  await expect.element(page.getByRole("checkbox")).toHaveAccessibleName("Friends");
  reading.resolve({ members: [{ id: "1", username: "1", displayName: "Friend1" }] });
  await expect.element(checkbox("Friend1")).toBeVisible();
  // The direct chat comes first in the threads, yet lands second because "Friends" was found
  // before it.
  await expect.element(page.getByRole("checkbox").first()).toHaveAccessibleName("Friends");
});
