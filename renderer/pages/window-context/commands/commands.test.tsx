/*
 * Runs the workspace commands in a real browser: history steps, marking all as read, unsaved
 * forms, claimed keys, cycling through scopes and notification pauses. `openWindow` renders the
 * keymap and the menu bar bridge around a fake session and hands back the mocks, so most tests act
 * through keys, mouse or `pick` and then read what the host was last shown through `menu`. The
 * last two tests need no window and render a single hook with a command registry. Updates reach
 * the menu later than the change that caused them, which is why many checks poll.
 */
import { createRootRoute, createRouter, RouterContextProvider } from "@tanstack/react-router";
import type { ComponentProps } from "react";
import { beforeAll, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { renderHook } from "vitest-browser-react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { markPlatform } from "@/renderer/design/foundation/current-platform";
import { clickMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { createCommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import {
  CommandRegistryContext,
  useCommandShortcuts,
} from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { MenuBar } from "@/renderer/platform/host/menu-bar";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { DEFAULT_NOTIFICATION_SETTINGS } from "@/renderer/platform/settings/desktop-settings";
import { DEFAULT_SHORTCUT_SETTINGS } from "@/renderer/platform/settings/shortcut-settings";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createUnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { MenuBarBridge } from "./menu-bar-bridge";
import { useNotificationPauseCommands } from "./use-notification-pause-commands";
import { useWorkspaceCycleCommands } from "./use-workspace-cycle-commands";
import { useWorkspaceKeymap } from "./use-workspace-keymap";

// On this platform Mod means Control, which the key presses below rely on.
beforeAll(() => markPlatform("windows"));

type ShellProps = Parameters<typeof useWorkspaceKeymap>[0] &
  Pick<ComponentProps<typeof MenuBarBridge>, "menuBar" | "unsavedForms">;

function Shell({ menuBar, unsavedForms, ...needs }: ShellProps) {
  const keymap = useWorkspaceKeymap(needs);
  return <MenuBarBridge {...{ menuBar, unsavedForms, keymap }} commands={needs.commands} title="Book club" />;
}

async function openWindow() {
  // Written before the router exists, so that it starts at "/a" with a foreign page behind it. The
  // history test needs that page to show that going back stops at "/a".
  for (const path of ["/before", "/a"]) history.pushState(null, "", path);
  const router = createRouter({ routeTree: createRootRoute() });
  for (const path of ["/b", "/c"]) {
    router.history.push(path);
    // The router's history gathers pushes made in the same tick. Without the flush, "/b" and "/c"
    // could end up as one entry.
    router.history.flush();
  }
  const commands = createCommandRegistry();
  const shortcuts = createObservableValue(DEFAULT_SHORTCUT_SETTINGS);
  const list = sampleList([
    sampleThread("let through", { unreadCount: 3 }),
    sampleThread("read before"),
    sampleThread("hidden", { unreadCount: 1 }),
  ]);
  // Refuses unless a test says otherwise, so the first attempt to mark all as read shows the
  // error.
  const markAllRead = vi.fn<ThreadsStore["markAllRead"]>(() => Promise.reject(new Error("Refused")));
  const markUnread = vi.fn<ThreadsStore["markUnread"]>(async () => {});
  const reopenMessages = vi.fn();
  // Returns the function that takes the marking back, which lets tests count how often that
  // happens.
  const messagesInbox = { markAllRead: vi.fn(() => reopenMessages) };
  const session = {
    device: createObservableValue({ messagesInbox }),
    chat: { threads: { getSnapshot: () => list, peek: () => ({ unreadCount: 0 }), markAllRead, markUnread } },
  } as unknown as AccountSession;
  // Leaves out "hidden", which has an unread message and so would show up if the Focus were
  // ignored.
  const focus = createObservableValue<ReturnType<FocusFilter["getSnapshot"]>>({
    threadIds: new Set(["let through", "read before"]),
  });
  const menuBar = { attach: vi.fn<MenuBar["attach"]>(() => () => {}), show: vi.fn<MenuBar["show"]>() };

  const openSettings = vi.fn();
  const unsavedForms = createUnsavedForms(NEVER_ABORTED);
  const tree = (isDialogOpen: boolean, isMenuOpen = false) => (
    <RouterContextProvider router={router}>
      <Shell {...{ session, focus, shortcuts, commands, openSettings, menuBar, unsavedForms }} />
      <ShortcutScope open={isDialogOpen} isDialog>
        <ShortcutScope open={isMenuOpen} />
      </ShortcutScope>
    </RouterContextProvider>
  );
  const { rerender } = await renderScreen(tree(false));
  return {
    commands,
    shortcuts,
    openSettings,
    unsavedForms,
    markAllRead,
    markUnread,
    focus,
    messagesInbox,
    reopenMessages,
    // `markAllRead` receives a predicate, not a list. Applying the last one to the sample threads
    // shows which threads it covers.
    markedRead: () => list.threads.filter((thread) => markAllRead.mock.lastCall?.[0]?.(thread)),
    // Reads the latest call each time, so it has to be called again after a change.
    menu: () => menuBar.show.mock.lastCall?.[0],
    pick: menuBar.attach.mock.lastCall?.[0],
    openDialog: () => rerender(tree(true)),
    openMenuInDialog: () => rerender(tree(true, true)),
  };
}

/** Tells whether the browser would still take its own step. The press was prevented, as lists do that keep the focus. */
async function clickWith(button: Parameters<typeof clickMouse>[1]): Promise<boolean> {
  // One signal removes both listeners once the click is settled, so that no later click is
  // affected by them.
  const listening = new AbortController();
  const { signal } = listening;
  addEventListener("pointerdown", (event) => event.preventDefault(), { signal });
  const isLeftToBrowser = new Promise<boolean>((resolve) => {
    const note = (event: Event) => {
      resolve(!event.defaultPrevented);
      // It would leave the tests' own page.
      event.preventDefault();
    };
    // Has to be listening before the click below, or the release would be missed and the promise
    // never settle.
    addEventListener("pointerup", note, { signal });
  });
  await clickMouse({ x: 5, y: 5 }, button);
  return isLeftToBrowser.finally(() => listening.abort());
}

test("keys, mouse buttons and the menu each take one step through the history, but none behind a dialog", async () => {
  const { pick, openDialog, openMenuInDialog, menu, openSettings } = await openWindow();
  const expectAt = (path: string) => expect.poll(() => location.pathname).toBe(path);
  // The doubled bracket is how the keyboard helper writes a literal "[", so this presses
  // Control+[.
  await userEvent.keyboard("{Control>}[[{/Control}");
  await expectAt("/b");
  expect(await clickWith("back")).toBe(false);
  await expectAt("/a");
  expect(await clickWith("forward")).toBe(false);
  await expectAt("/b");
  expect(await clickWith("left")).toBe(true);
  pick?.("forward");
  await expectAt("/c");
  // Each counts, also before the browser has taken the last.
  for (const step of ["back", "forward", "back"] as const) pick?.(step);
  // Back, forward and back from "/c" come to one step back. A dropped step would end on another
  // page.
  await expectAt("/b");
  pick?.("back");
  await expectAt("/a");
  // What lies before the first page isn't the window's.
  for (const step of ["back", "forward"] as const) pick?.(step);
  // The back step at "/a" is ignored and the forward step leads to "/b". Had the first been taken,
  // the two together would end at "/a" again.
  await expectAt("/b");

  await openDialog();
  const traversal = vi.spyOn(navigation, "traverseTo");
  pick?.("back");
  // Behind a dialog the button is still kept from the browser, though no step is taken.
  expect(await clickWith("back")).toBe(false);
  expect(traversal).not.toHaveBeenCalled();
  expect(menu()?.enabled).toEqual(["open-settings", "mark-all-read", "show-shortcuts"]);
  pick?.("show-shortcuts");
  await openMenuInDialog();
  expect(menu()?.enabled).toEqual([]);
  pick?.("show-shortcuts");
  // Once in total: the pick with only the dialog open counts, the one with a menu open inside it
  // doesn't.
  expect(openSettings).toHaveBeenCalledExactlyOnceWith("shortcuts");
});

test("a chord that the person chose shows in the menu and runs for what a Focus shows, with a way back", async () => {
  const { shortcuts, menu, pick, markAllRead, markUnread, markedRead, ...more } = await openWindow();
  const { focus, messagesInbox, reopenMessages } = more;
  expect(menu()).toMatchObject({
    enabled: ["open-settings", "mark-all-read", "back", "forward", "show-shortcuts"],
    on: [],
    title: "Book club",
  });

  shortcuts.set({ sendKey: "Enter", overrides: { "mark-all-read": "Mod+B" } });
  // Mod+B was the default of "sidebar", which loses it to the person's choice.
  await expect.poll(() => menu()?.keys).toMatchObject({ "mark-all-read": "Mod+B", sidebar: null });
  await userEvent.keyboard("{Control>}b{/Control}");
  await expect.element(page.getByText("That change couldn’t be saved.").first()).toBeInTheDocument();
  // The predicate covers whatever the Focus shows, whether or not it is unread.
  expect(markedRead()).toMatchObject([{ id: "let through" }, { id: "read before" }]);

  markAllRead.mockResolvedValue([sampleThread("let through")]);
  pick?.("mark-all-read");
  const undo = page.getByRole("button", { name: "Undo" });
  await undo.click();
  await expect.element(undo).not.toBeInTheDocument();
  // Undo touches only the threads that `markAllRead` reported as changed, so "read before" stays
  // read.
  expect(markUnread.mock.calls).toEqual([["let through"]]);
  expect(messagesInbox.markAllRead).not.toHaveBeenCalled();

  focus.set(null);
  markAllRead.mockRejectedValueOnce(new Error("Refused"));
  // The first round fails and takes the inbox's marking back by itself. The second succeeds, and
  // the marking is taken back only when Undo is clicked.
  for (const times of [1, 2]) {
    pick?.("mark-all-read");
    expect(messagesInbox.markAllRead).toHaveBeenCalledTimes(times);
    if (times === 2) await undo.click();
    await expect.poll(() => reopenMessages.mock.calls).toHaveLength(times);
  }
});

test("the host learns of what is half-filled, also where its form has closed", async () => {
  const { unsavedForms, menu } = await openWindow();
  const form = unsavedForms.of<string>("sign-in", "browser form", { threadId: "deleted" });
  expect(menu()?.unsaved).toBe(false);
  // Two ways to end the unsaved state: emptying the form, or forgetting the thread it belongs to.
  for (const end of [() => form.set(undefined), () => unsavedForms.forgetThread("deleted")]) {
    form.set("robin@harbour.example");
    await expect.poll(() => menu()?.unsaved).toBe(true);
    end();
    await expect.poll(() => menu()?.unsaved).toBe(false);
  }
});

test("the window claims the keys that lead to another chat from wherever they are pressed, and in a call those that end being heard", async () => {
  const { shortcuts, commands, menu } = await openWindow();
  const claimed = (leadsOut: boolean) =>
    menu()?.claimed?.flatMap((keys) => (keys.leadsOut === leadsOut ? keys.chord : []));
  expect(claimed(true)).toEqual(expect.arrayContaining(["Mod+1", "Mod+9", "Mod+Tab"]));
  expect(claimed(false)).toEqual([]);

  shortcuts.set({
    sendKey: "Enter",
    overrides: { "go-to-chat": "Alt+F1", "call-mute": "Mod+M", search: "F4" },
  });
  const call = {};
  // `on` means muted here. Only while the microphone is live does the mute chord have to be
  // claimed, so the second offer empties the list.
  const offer = (on: boolean) =>
    commands.offer(call, [{ command: "call-mute", chord: "Mod+M", run() {}, on }]);
  offer(false);
  await expect.poll(() => claimed(false)).toEqual(["Mod+M"]);
  expect(claimed(true)).toContain("F4");
  offer(true);
  await expect.poll(() => claimed(false)).toEqual([]);
});

// Each case expects the next scope first, then the previous. From "b" next wraps round to "all",
// an unknown scope leads to either end, and a single scope selects nothing.
test.each([
  [["all", "a", "b"], "b", ["all", "a"]],
  [["all", "a", "b"], "all", ["a", "b"]],
  [["all", "a", "b"], "gone", ["all", "b"]],
  [["all"], "all", []],
])("among the scopes %j, next and previous lead from %s to %j", async (scopes, current, expected) => {
  const commands = createCommandRegistry();
  const selected: string[] = [];
  await renderHook(() => useWorkspaceCycleCommands(scopes, current, (scope) => selected.push(scope)), {
    wrapper: ({ children }) => <CommandRegistryContext value={commands}>{children}</CommandRegistryContext>,
  });
  commands.run("next-workspace");
  commands.run("previous-workspace");
  expect(selected).toEqual(expected);
});

test("a pause runs from the moment of its choice, and can be ended until it ends by itself", async () => {
  const HOUR_MS = 3_600_000;
  const commands = createCommandRegistry();
  // Differs from the defaults in `sound`, so that a pause or its end that reset other settings
  // would be noticed.
  const quiet = { ...DEFAULT_NOTIFICATION_SETTINGS, sound: false };
  const settings = createObservableValue(quiet);
  const store = { ...settings, publish: settings.set };
  const offered = () => [...commands.getSnapshot().keys()];
  const { act } = await renderHook(() =>
    useCommandShortcuts(useNotificationPauseCommands(store, new Map()), commands),
  );
  vi.useFakeTimers({ toFake: ["Date", "setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());

  // Five hours pass between rendering and choosing. A pause counted from the render would already
  // be over.
  vi.advanceTimersByTime(5 * HOUR_MS);
  await act(() => commands.run("pause-notifications-hour"));
  expect(settings.getSnapshot()).toEqual({ ...quiet, pausedUntil: Date.now() + HOUR_MS });
  expect(offered()).toEqual(["resume-notifications"]);
  await act(() => void vi.advanceTimersByTime(HOUR_MS));
  // Once the hour is up, the three pauses are offered again without anything being chosen.
  expect(offered()).toHaveLength(3);

  await act(() => commands.run("pause-notifications-8-hours"));
  await act(() => commands.run("resume-notifications"));
  expect(settings.getSnapshot()).toEqual(quiet);
  await act(() => settings.set({ ...quiet, enabled: false }));
  // With notifications switched off there is nothing to pause or resume, so no command is offered.
  expect(offered()).toEqual([]);
});
