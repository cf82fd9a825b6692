/*
 * Draws the account menu in a browser over a sample scope and a sample thread list, and checks
 * what it offers, counts and opens. One helper mounts it and gives back the spies along with the
 * list, the view and the commands, so a test can change the data under a mounted menu and wait for
 * what shows. Names are matched exactly throughout, so finding a scope by its bare name also
 * proves that it carries no count.
 */
import { Profiler } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { ThreadInvitation } from "@/renderer/chat/model/invitation";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { Sidebar } from "@/renderer/design/composites/layout/sidebar";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { createCommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import { CommandRegistryContext } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { sampleScope, sampleWorkspace } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { AccountControls } from "./account-controls";

/**
 * The id comes out as "fern main", which is what the expectations on `onOpenThread` spell out.
 */
const mainOf = (workspaceId: string) =>
  sampleThread(`${workspaceId} main`, { kind: "main_agent", workspaceId });
/**
 * Without a workspace the chat counts under Personal. Its three unread messages still make one
 * unread chat, and `more` comes last so that it can override the count.
 */
const unreadIn = (id: string, workspaceId?: string, more = {}) =>
  sampleThread(id, { workspaceId, unreadCount: 3, ...more });

const trigger = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * The count is part of an option's name: "fern" stops matching once the option reads "fern 2
 * unread chats".
 */
const option = (name: string) => page.getByRole("menuitemradio", { name, exact: true });

/**
 * The thread's id doubles as the invitation's. It is good for another minute unless a test passes
 * a time that is already up.
 */
function invitationTo(threadId: string, expiresAt = new Date(Date.now() + 60_000)): ThreadInvitation {
  const inviter = { id: "noor", username: "noor" };
  return { id: threadId, token: "", status: "pending", threadId, inviter, createdAt: new Date(0), expiresAt };
}

/**
 * Mounts the controls with every part replaceable. `stored` is the scope selected at the start,
 * where "all" is Personal.
 */
async function renderMenu(
  start: ThreadListSnapshot,
  {
    enabled = true,
    collapsed = false,
    stored = "all",
    workspaces = [sampleWorkspace("fern"), sampleWorkspace("oak")],
    invitations = [] as readonly ThreadInvitation[],
    focus = undefined as FocusFilter | undefined,
  } = {},
) {
  const { wrapper: Scope, view, setWorkspaces } = sampleScope({ workspaces, enabled, stored });
  // Stays in the test's hands, since setting it later is how a test plays an event of the thread
  // list.
  const list = createObservableValue(start);
  const users = createObservableValue({ id: "robin", username: "robin", displayName: "Robin Ellis" });
  const calls = {
    onOpenThread: vi.fn(),
    onInvite: vi.fn(),
    onOpenProfile: vi.fn(),
    onOpenVault: vi.fn(),
    onOpenConnectors: vi.fn(),
    onOpenSettings: vi.fn(),
  };
  const workspaceActions = { onNew: vi.fn(), onEdit: vi.fn(), onReview: vi.fn() };
  // Lets a test run by name the commands registered beneath the menu, and see that there are none
  // without scoping.
  const commands = createCommandRegistry();
  // The profiler calls this for each commit inside it, which the last test uses to prove that
  // nothing was drawn again.
  const rendered = vi.fn();
  await renderScreen(
    <Scope>
      <CommandRegistryContext value={commands}>
        <Sidebar.Provider preference={createObservableValue({ width: 315, collapsed })} availableWidth={1000}>
          <div style={{ background: "var(--color-canvas)" }}>
            <Profiler id="menu" onRender={rendered}>
              <AccountControls
                session={{
                  chat: { threads: { ...list, invitations: async () => invitations } },
                  users,
                  signal: NEVER_ABORTED,
                }}
                focus={focus}
                {...calls}
                workspaceActions={workspaceActions}
              />
            </Profiler>
          </div>
        </Sidebar.Provider>
      </CommandRegistryContext>
    </Scope>,
  );
  return { ...calls, ...workspaceActions, list, view, setWorkspaces, commands, rendered };
}

test("without scoping it is the person's own menu, whose name the rail shows as a tooltip", async () => {
  const { onInvite, onOpenProfile, onOpenSettings, commands } = await renderMenu(
    sampleList([unreadIn("a", "fern")]),
    { enabled: false, collapsed: true },
  );
  await trigger("Settings").hover();
  await expect.element(page.getByRole("tooltip")).toHaveTextContent("Robin");
  await trigger("Settings").click();
  // Anchored at both ends, so any workspace entry that slipped in would fail it.
  await expect.element(page.getByRole("menu")).toHaveTextContent(/^ProfileVaultConnectorsSettings$/);
  await page.getByRole("menuitem", { name: "Profile" }).click();
  expect(onOpenProfile).toHaveBeenCalledOnce();

  // Closing has to give the focus back, or the arrow key would not reach the trigger. Arrow up
  // then opens the menu at its last entry.
  await expect.element(trigger("Settings")).toHaveFocus();
  await userEvent.keyboard("{ArrowUp}");
  await expect.element(page.getByRole("menuitem", { name: "Settings" })).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  expect(onOpenSettings).toHaveBeenCalledOnce();
  // The list does hold an unread chat of fern, but without scoping it may bring neither a dot nor
  // a command.
  await expect.element(trigger("Settings")).not.toHaveAccessibleDescription();
  expect(commands.getSnapshot().size).toBe(0);

  await trigger("Invite").click();
  expect(onInvite).toHaveBeenCalledOnce();
});

test("the other scopes' unread chats are counted, and picking one opens its assistant chat", async () => {
  const stays = [sampleWorkspace("fern"), sampleWorkspace("oak")];
  // Only "a" and "b" should count for fern. The others are muted, archived, or in a workspace that
  // the person leaves further down.
  const { onOpenThread, setWorkspaces } = await renderMenu(
    sampleList([
      mainOf("fern"),
      unreadIn("a", "fern"),
      unreadIn("b", "fern"),
      unreadIn("muted", "fern", { isMuted: true }),
      unreadIn("archived", "oak", { isArchived: true }),
      unreadIn("left", "elm"),
    ]),
    { workspaces: [...stays, sampleWorkspace("elm")] },
  );
  await expect
    .element(trigger("Workspaces: Personal"))
    .toHaveAccessibleDescription("Unread workspace updates");
  // Leaving elm takes its option away while its chat stays in the list.
  await setWorkspaces(stays);
  await trigger("Workspaces: Personal").click();
  await expect.element(option("Personal")).toBeChecked();
  await expect.element(option("oak")).toBeVisible();
  // A popup lies outside every landmark.
  expect((await accessibilityFaults()).filter((fault) => !fault.includes(", region:"))).toEqual([]);

  await option("fern 2 unread chats").click();
  // Fern's own chats no longer wait once it is selected. The dot would remain if oak's archived
  // chat or the one left in elm still counted.
  await expect.element(trigger("Workspaces: fern")).not.toHaveAccessibleDescription();
  expect(onOpenThread.mock.calls).toEqual([["fern main"]]);
  await trigger("Workspaces: fern").click();
  await expect.element(option("fern")).toBeChecked();
});

test("under a Focus, only the chats that it lets through are counted", async () => {
  // Null stands for no Focus, so at first all three chats count.
  const focus = createObservableValue<ReturnType<FocusFilter["getSnapshot"]>>(null);
  await renderMenu(sampleList([unreadIn("a", "fern"), unreadIn("b", "fern"), unreadIn("c", "oak")]), {
    focus,
  });
  await trigger("Workspaces: Personal").click();
  await expect.element(option("oak 1 unread chat")).toBeVisible();
  // Set while the menu is open, which has to follow: fern drops from two to one, and oak loses its
  // count.
  focus.set({ threadIds: new Set(["a"]) });
  await expect.element(option("fern 1 unread chat")).toBeVisible();
  await expect.element(option("oak")).toBeVisible();
});

test("in a workspace, the switcher tells of what waits for a yes under Personal, until it is answered", async () => {
  // A direct chat without a workspace that is still pending, so it waits under Personal.
  const stranger = unreadIn("stranger", undefined, { kind: "direct", isPending: true });
  // The stranger and "climbing" make two. "joined" is already in the list as a thread, and "over"
  // has expired.
  const { list } = await renderMenu(sampleList([stranger, sampleThread("joined")]), {
    stored: "fern",
    invitations: [invitationTo("climbing"), invitationTo("joined"), invitationTo("over", new Date())],
  });
  const fern = trigger("Workspaces: fern");
  await expect.element(fern).toHaveAccessibleDescription("Unread workspace updates");
  await fern.click();
  await expect.element(option("Personal 2 unread chats")).toBeVisible();

  // Once the thread of "climbing" is in the list its invitation is answered, which leaves the
  // stranger alone.
  list.set(sampleList([stranger, sampleThread("joined"), sampleThread("climbing")]));
  await expect.element(option("Personal 1 unread chat")).toBeVisible();
  list.set(sampleList([sampleThread("joined"), sampleThread("climbing")]));
  await expect.element(option("Personal")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(fern).not.toHaveAccessibleDescription();
});

test("an admin looks after the selected workspace, and a member after their place in it", async () => {
  // One workspace for each case: run by the person, merely joined, invited to, and invited to with
  // a card in a chat.
  const fern = sampleWorkspace("fern", { isAdmin: true });
  const oak = sampleWorkspace("oak");
  const elm = sampleWorkspace("elm", { status: "invited" });
  const ash = sampleWorkspace("ash", { status: "invited", invitationCards: true });
  const { onEdit, onReview, onNew } = await renderMenu(sampleList([]), { workspaces: [fern, oak, elm, ash] });
  const choose = async (scope: string, entry: string) => {
    await trigger(`Workspaces: ${scope}`).click();
    // Exact, since "Workspace" would otherwise match "New workspace" as well.
    await page.getByRole("menuitem", { name: entry, exact: true }).click();
  };
  // The list is empty, so this comes from the invitation to elm alone.
  await expect
    .element(trigger("Workspaces: Personal"))
    .toHaveAccessibleDescription("Unread workspace updates");
  await choose("Personal", "Join elm");
  expect(onReview.mock.calls).toEqual([["elm"]]);
  await choose("Personal", "New workspace");
  expect(onNew).toHaveBeenCalledOnce();

  await trigger("Workspaces: Personal").click();
  // Ash is left to its card, and under Personal there is no workspace to be a member of.
  await expect.element(page.getByRole("menu")).not.toHaveTextContent(/Join ash|Membership/);
  await option("fern").click();
  await choose("fern", "Workspace");
  await trigger("Invite").click();
  await trigger("Workspaces: fern").click();
  await option("oak").click();
  await choose("oak", "Membership");
  // In order: the admin's entry, the invite button while fern is selected, which asks for its
  // people, and the member's entry for oak.
  expect(onEdit.mock.calls).toEqual([[fern], [fern, "people"], [oak]]);
});

// Each case picks fern while the list still loads. Only the last pick may open a chat, and a step
// by key drops the waiting pick without opening one.
test.for([
  { next: "nothing", opened: [["fern main"]], selected: "fern" },
  { next: "another pick", opened: [["oak main"]], selected: "oak" },
  { next: "a step by key", opened: [], selected: "all" },
])("a pick waits for the list, followed by $next", async ({ next, opened, selected }) => {
  const { onOpenThread, list, view, commands } = await renderMenu(sampleList([], { status: "loading" }));
  await trigger("Workspaces: Personal").click();
  await option("fern").click();
  await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
  // The scope before fern is Personal, so the view goes back to "all".
  if (next === "a step by key") commands.run("previous-workspace");
  if (next === "another pick") {
    await trigger("Workspaces: fern").click();
    await option("oak").click();
  }
  // Every main chat arrives at once, so a pick that should have been dropped would find its chat
  // and open it.
  list.set(sampleList([sampleThread("main", { kind: "main_agent" }), mainOf("fern"), mainOf("oak")]));
  // An empty list of calls can't be waited for, so a frame gives a wrong opening the time to
  // happen.
  await new Promise(requestAnimationFrame);
  expect([view.getSnapshot(), onOpenThread.mock.calls]).toEqual([selected, opened]);
});

test("of the list's events, only one that changes a count draws it again", async ({ onTestFinished }) => {
  const { list, rendered } = await renderMenu(sampleList([unreadIn("a")]));
  await expect.element(trigger("Workspaces: Personal")).toBeVisible();
  // Animation frames stay real, since the loop below waits for them.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  // Registered before any expectation, so real timers return even when one fails.
  onTestFinished(() => void vi.useRealTimers());
  // Forgets the draws of mounting.
  rendered.mockClear();
  // Messages go from 4 to 7, but it stays one unread chat. The second that passes each time lets a
  // delayed update run too.
  for (let unreadCount = 4; unreadCount < 8; unreadCount++) {
    list.set(sampleList([unreadIn("a", undefined, { unreadCount })]));
    vi.advanceTimersByTime(1_000);
    await new Promise(requestAnimationFrame);
  }
  expect(rendered).not.toHaveBeenCalled();

  vi.useRealTimers();
  // Proves that the menu still listens: a chat in oak adds a scope other than the selected one,
  // and the dot appears.
  list.set(sampleList([unreadIn("a"), unreadIn("b", "oak")]));
  await expect
    .element(trigger("Workspaces: Personal"))
    .toHaveAccessibleDescription("Unread workspace updates");
});
