import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { NavPane } from "@/renderer/design/composites/layout/nav-pane";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { pressAndSee } from "@/renderer/design/foundation/overlays/testing/press-and-see";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { WorkspaceArchivedChats } from "./workspace-archived-chats";

const archived = (id: string, members?: Partial<Thread>) =>
  sampleThread(id, { isArchived: true, ownerId: "me", participantIds: ["me", "ana"], ...members });

const CHATS = [
  archived("Trip", { lastMessageId: "2", lastReadMessageId: "1", lastMessageText: "See you at the station" }),
  archived("Book club", { ownerId: "ana" }),
  archived("direct", { kind: "direct", title: "", ownerId: "ana" }),
  sampleThread("Listed"),
];

const button = (name: string) => page.getByRole("button", { name, exact: true });
const question = page.getByRole("alertdialog");

async function showArchive(threads: readonly Thread[], state?: Partial<ThreadListSnapshot>) {
  const list = createObservableValue(sampleList(threads, state));
  const drop = async (threadId: string) =>
    list.set(sampleList(list.getSnapshot().threads.filter(({ id }) => id !== threadId)));
  const store = {
    ...list,
    members: vi.fn(async () => ({
      members: [{ id: "ana", username: "ana", displayName: "Ana Ruiz" }],
      pendingInvitations: [],
    })),
    refreshQuietly: vi.fn(async () => list.set(sampleList(CHATS))),
    setPreferences: vi.fn(drop),
    delete: vi.fn(drop),
    leave: vi.fn(drop),
  };
  const session = { account: { profileId: "me" }, chat: { threads: store } } as unknown as AccountSession;
  const onOpen = vi.fn();
  await renderScreen(
    <Dialog open onOpenChange={vi.fn()} size="window" title="Settings">
      <NavPane>
        <WorkspaceArchivedChats session={session} onOpen={onOpen} />
      </NavPane>
    </Dialog>,
  );
  return { store, drop, onOpen };
}

test("restoring and removing by keyboard passes the focus from row to row", async () => {
  const { store } = await showArchive([archived("First"), ...CHATS]);
  await expect.element(button("Restore Ana")).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
  await userEvent.keyboard("{Tab}{Tab}{Enter}");
  await expect.element(button("Restore Trip")).toHaveFocus();
  expect(store.setPreferences).toHaveBeenCalledWith("First", { isPinned: false, isArchived: false });

  await userEvent.keyboard("{Tab}{Enter}");
  await expect.element(question).toHaveTextContent(/Trip.*for everyone in it/);
  await button("Delete").click();
  await expect.element(button("Delete Book club")).toHaveFocus();

  await userEvent.keyboard("{Enter}");
  await expect.element(question).toHaveTextContent("You’ll leave this group");
  await pressAndSee(button("Delete"), page.getByText("You left", { exact: true }));
  await expect.element(page.getByRole("button", { name: /^Ana/ })).toHaveFocus();
  expect([store.delete.mock.calls, store.leave.mock.calls]).toEqual([[["Trip"]], [["Book club"]]]);
  await expect.element(button("Delete all")).not.toBeInTheDocument();

  await userEvent.keyboard("{Tab}{Enter}");
  await expect.element(page.getByText("No archived chats")).toBeVisible();
  const settings = page.getByRole("dialog", { name: "Settings" }).element();
  await expect.poll(() => settings.contains(document.activeElement)).toBe(true);
});

test("a failure shows as a notice and not as a success, until the next attempt", async () => {
  const { store } = await showArchive(CHATS);
  store.setPreferences.mockRejectedValueOnce(new Error("refused"));
  await button("Restore Trip").click();
  await expect.element(page.getByText("The chat couldn’t be restored. Try again.")).toBeVisible();

  store.leave.mockRejectedValueOnce(new Error("refused"));
  await button("Delete all").click();
  await question.getByRole("button", { name: "Delete all (2)" }).click();
  const notice = page.getByText("Something couldn’t be deleted. Try again.");
  await expect.element(notice).toBeVisible();
  await expect.element(button("Restore Trip")).not.toBeInTheDocument();
  expect(document.body.textContent).not.toMatch(/Chat restored|removed/);

  await button("Delete all").click();
  const deleteAll = question.getByRole("button", { name: "Delete all" });
  await pressAndSee(deleteAll, page.getByText("Chat removed"));
  await expect.element(notice).not.toBeInTheDocument();
});

test("a chat that was archived with something unsent in it says so", async () => {
  const draft = (text: string) => ({ text, attachmentCount: 0, onlyReply: false });
  await showArchive(CHATS, {
    draftByThreadId: new Map([["Trip", draft("I can bring the")]]),
    undeliveredByThreadId: new Map([["Book club", draft("On my way")]]),
  });
  await expect.element(page.getByText("Draft: I can bring the")).toBeVisible();
  await expect.element(page.getByText("Not delivered On my way")).toBeVisible();
});

test("what can be asked follows the list: its status, its busy chats, and a chat that leaves", async () => {
  const { store, drop } = await showArchive([], { status: "error" });
  await button("Try again").click();
  await button("Delete Trip").click();
  await expect.element(question).toBeVisible();
  await drop("Trip");
  await expect.element(question).not.toBeInTheDocument();

  store.set(sampleList(CHATS, { busyIds: new Set(["Trip"]) }));
  await expect.element(button("Delete all")).toBeDisabled();
  await expect.element(question).not.toBeInTheDocument();
  store.set(sampleList(CHATS, { status: "restored" }));
  await expect.element(button("Delete all")).not.toBeInTheDocument();
});

test("all means those that the question was about, as far as they are still archived", async () => {
  const { store } = await showArchive([archived("Recipes"), ...CHATS]);
  await button("Delete all").click();
  await expect.element(question).toBeVisible();
  // Another device restores one and archives another.
  store.set(sampleList([...CHATS, archived("Tickets")]));
  await question.getByRole("button", { name: "Delete all (2)" }).click();
  await expect.element(button("Delete all")).toBeVisible();
  expect([store.delete.mock.calls, store.leave.mock.calls]).toEqual([[["Trip"]], [["Book club"]]]);
});

test("a long archive draws and asks for what is near, and grows to its end", async () => {
  const { store, onOpen } = await showArchive(Array.from({ length: 50 }, (_, at) => archived(`Chat ${at}`)));
  await expect.poll(() => store.members.mock.calls.length).toBeGreaterThan(4);
  expect(document.querySelectorAll("li").length).toBeLessThan(40);
  expect(store.members.mock.calls.length).toBeLessThan(12);

  const last = page.getByText("Chat 49");
  await vi.waitUntil(() => {
    document.querySelector("li:last-child")?.scrollIntoView();
    return last.query();
  }, 30_000);
  await last.click();
  expect(onOpen.mock.calls).toEqual([["Chat 49"]]);
});
