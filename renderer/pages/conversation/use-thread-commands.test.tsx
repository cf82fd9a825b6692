import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { createCommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import { CommandRegistryContext } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import type { LeaveChat } from "@/renderer/pages/chat-list/use-archived-toast";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { useCopyThreadIdCommand, useThreadCommands } from "./use-thread-commands";

const READ_GROUP = {
  id: "t1",
  kind: "group",
  lastMessageId: "m1",
  unreadCount: 0,
  isPinned: false,
  isMuted: false,
  isArchived: false,
};

type Props = Readonly<{
  session: AccountSession;
  thread: Observable<Thread>;
  takesCommands: boolean;
  leave: LeaveChat;
}>;

function Page({ session, thread, takesCommands, leave }: Props) {
  useThreadCommands(session, useStore(thread), takesCommands, leave);
  useCopyThreadIdCommand("t1");
  return null;
}

async function openThread(own: Partial<Thread> = {}, takesCommands = true) {
  const thread = createObservableValue({ ...READ_GROUP, ...own } as Thread);
  const change = async (members: Partial<Thread>) => thread.set({ ...thread.getSnapshot(), ...members });
  const threads = {
    getSnapshot: () => ({ threads: [thread.getSnapshot()], busyIds: new Set() }),
    peek: thread.getSnapshot,
    setPreferences: vi.fn((_id: string, members: Partial<Thread>) => change(members)),
    markRead: () => change({ unreadCount: 0 }),
    markUnread: () => change({ unreadCount: 1 }),
  };
  const session = { chat: { threads } } as unknown as AccountSession;
  const commands = createCommandRegistry();
  // A half-filled form can keep the person there.
  const leave = vi.fn<LeaveChat>(() => new Promise(() => {}));

  await renderScreen(
    <CommandRegistryContext value={commands}>
      <Page session={session} thread={thread} takesCommands={takesCommands} leave={leave} />
    </CommandRegistryContext>,
  );
  return { commands, threads, leave };
}

const expectToast = (text: string) => expect.element(page.getByText(text).first()).toBeInTheDocument();

test.each([
  ["pin", "isPinned", "Chat pinned"],
  ["mute", "isMuted", "Chat muted"],
  ["mark-unread", "unreadCount", "Marked as unread"],
] as const)("%s goes there and back", async (command, member, toast) => {
  const { commands, threads } = await openThread();
  commands.run(command);
  await expectToast(toast);
  expect(threads.peek()[member]).toBeTruthy();
  expect(commands.getSnapshot().get(command)).toBe(true);
  commands.run(command);
  await expect.poll(() => commands.getSnapshot().get(command)).toBe(false);
});

test("whoever mutes a chat while they are heard in a call can mute their microphone as well", async () => {
  const { commands } = await openThread();
  const call = {};
  const toggle = vi.fn();
  const offer = (on: boolean) =>
    commands.offer(call, [{ command: "call-mute", chord: null, run: toggle, on }]);
  const muteMicrophone = page.getByRole("button", { name: "Mute microphone" });
  offer(true);
  commands.run("mute");
  await expectToast("Chat muted");
  await expect.element(muteMicrophone).not.toBeInTheDocument();

  commands.run("mute");
  await expectToast("Chat unmuted");
  offer(false);
  await expect.poll(() => commands.getSnapshot().get("mute")).toBe(false);
  commands.run("mute");
  await muteMicrophone.click();
  expect(toggle).toHaveBeenCalledOnce();
});

test.each([
  [{ kind: "main_agent" }, true, ["mark-unread", "mute", "copy-thread-id"]],
  [{ lastMessageId: undefined }, true, ["pin", "mute", "archive", "copy-thread-id"]],
  [{ isPending: true, unreadCount: 1 }, true, ["pin", "mute", "archive", "copy-thread-id"]],
  [{}, false, ["copy-thread-id"]],
] as const)("a thread with %j that takes commands (%s) offers %j", async (own, takesCommands, offered) => {
  const { commands } = await openThread(own, takesCommands);
  expect([...commands.getSnapshot().keys()]).toEqual(offered);
});

test("archiving leaves the chat, and Undo brings a pinned one back pinned", async () => {
  const { commands, threads, leave } = await openThread({ isPinned: true });
  commands.run("archive");
  await expect.poll(() => leave.mock.calls).toEqual([["t1"]]);
  expect(threads.peek()).toMatchObject({ isPinned: false, isArchived: true });
  await page.getByRole("button", { name: "Undo" }).click();
  expect(threads.peek()).toMatchObject({ isPinned: true, isArchived: false });
});

test.each([
  ["mute", "Chat muted"],
  ["archive", "Chat archived"],
] as const)("%s is told once it has taken effect", async (command, toast) => {
  const { commands, threads } = await openThread();
  const saving = Promise.withResolvers<void>();
  const save = threads.setPreferences.getMockImplementation();
  threads.setPreferences.mockImplementation((...change) => saving.promise.then(() => save?.(...change)));
  commands.run(command);
  await expect.element(page.getByText(toast)).not.toBeInTheDocument();
  saving.resolve();
  await expectToast(toast);
});

test.each(["refused", "passed over"])("an archive that is %s says so and stays", async (fate) => {
  const { commands, threads, leave } = await openThread();
  if (fate === "refused") threads.setPreferences.mockRejectedValue(new Error("Refused"));
  else threads.setPreferences.mockResolvedValue();
  commands.run("archive");
  await expectToast("That change couldn’t be saved.");
  expect(leave).not.toHaveBeenCalled();
});

test("copying the id tells whether the clipboard took it", async () => {
  const write = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValueOnce();
  onTestFinished(() => write.mockRestore());
  const { commands } = await openThread();
  commands.run("copy-thread-id");
  await expectToast("Chat ID copied");
  expect(write).toHaveBeenCalledExactlyOnceWith("t1");
  write.mockRejectedValueOnce(new Error("Denied"));
  commands.run("copy-thread-id");
  await expectToast("The chat ID couldn’t be copied.");
});
