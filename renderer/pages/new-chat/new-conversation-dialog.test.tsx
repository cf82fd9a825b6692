/*
 * Drives `NewConversationDialog` in a real browser page, by clicks and keys as a person would and
 * by direct calls on the invitations object that screens get from it. `showWindow` builds a
 * session out of fakes, renders it inside the contexts that the dialog reads, and waits until the
 * workspace scope is enabled. Data comes back out of React through one mutable object, `offered`,
 * which the rendered window fills on each render and the returned getters read. A test queues
 * one-off answers on the thread mocks first, then takes the step that uses them up, so the order
 * of those lines matters.
 */
import { useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { AccountSession } from "@/renderer/account/account-session";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { GroupCallOpeningContext } from "@/renderer/pages/window-context/calls/call-contexts";
import {
  InvitationDeliveryView,
  type Invitations,
  type InviteTarget,
  useInvitations,
} from "@/renderer/pages/window-context/invitations";
import {
  ComposerPrefillContext,
  createComposerPrefill,
} from "@/renderer/pages/window-context/panes/composer-prefill";
import { sampleScope, sampleWorkspace } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { type WindowDialogs, WindowDialogsContext } from "@/renderer/pages/window-context/window-dialogs";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import type { HostSharing } from "@/renderer/platform/host/host";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { WorkspaceMember } from "@/renderer/platform/workspaces/workspace";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { NewConversationDialog } from "./new-conversation-dialog";

const MAYA = { id: "maya", username: "maya", displayName: "Maya Lin" };
const BEN = { displayName: "Ben Ellery", phoneNumber: "+15550100201" };
/**
 * Addressed to Ben alone. Tests that need other recipients or another text spread this and
 * override the one field.
 */
const SMS = { recipients: [BEN.phoneNumber], body: "Join me" };
/**
 * Has no `refused` list, so each answer built from it adds its own.
 */
const CREATED = { kind: "created", threadId: "new group" };

/**
 * Exact names matter because a looser match would also accept longer labels that contain the word,
 * and labels such as “Invite” are short.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const heading = (name: string) => page.getByRole("heading", { name, exact: true });
const checkbox = (name: string) => page.getByRole("checkbox", { name, exact: true });

/**
 * Makes new mocks for each window, so calls counted in one test don't show up in another. The
 * return types of some are widened to `object`, which lets a test queue an answer of another kind,
 * such as “rejected”, where the default is “created” or “invited”.
 */
function sampleThreads() {
  return {
    create: vi.fn(async () => "new direct chat"),
    createGroup: vi.fn<() => Promise<object>>(async () => ({ ...CREATED, refused: [] })),
    invite: vi.fn<() => Promise<object>>(async () => ({ kind: "invited", refused: [] })),
    inviteContact: vi.fn<() => Promise<object>>(async () => ({ kind: "pending", sms: SMS })),
    groupLink: vi.fn(async () => ({ url: "https://example/link", shareText: "Join us" })),
    thread: vi.fn(async (id: string) => sampleThread(id)),
    members: vi.fn(async () => ({ members: [{ id: "me", username: "me" }] })),
    peek: () => undefined,
    delete: vi.fn(async (_id: string) => {}),
  };
}

/**
 * `offered` starts empty and is written to by the components, so its fields are optional and hold
 * nothing until the first render.
 */
type WindowProps = Readonly<{
  session: AccountSession;
  firstDm: boolean;
  /** What the window's screen gets. */
  offered: {
    invitations?: Invitations;
    threadId?: string;
    openThread?(threadId: string): void;
    isReady?: boolean;
  };
  /**
   * Without `composeMessage` the window behaves like a host that can't open a message composer,
   * which is the default in `showWindow`.
   */
  sharing: Pick<HostSharing, "composeMessage">;
}>;

/**
 * Keeps the open thread and the dialog's open state, as the surrounding window would. It writes to
 * `offered` while rendering, so a test reads the values of the latest render and can change the
 * thread without a control on the page.
 */
function Window({ session, firstDm, offered, sharing }: WindowProps) {
  const [threadId, setThreadId] = useState("first");
  const [open, setOpen] = useState(false);
  offered.threadId = threadId;
  offered.openThread = setThreadId;
  // Read here because the hook has to run beneath the scope wrapper, while the test that waits for
  // it stands outside React.
  offered.isReady = useWorkspaceScope().enabled;
  return (
    <NewConversationDialog
      session={session}
      region="US"
      sharing={sharing}
      settingsOpen={false}
      open={open}
      opening={{ firstDm, start: "people" }}
      onOpenChange={setOpen}
      threadOpener={() =>
        Object.assign(
          (id: string) => {
            // Opening a thread succeeds at once here, so the thread id that a test polls tells
            // whether the dialog asked for a thread to be opened. The disposer beside it has
            // nothing to release.
            setThreadId(id);
            return true;
          },
          { [Symbol.dispose]() {} },
        )
      }
    >
      <main>
        <button type="button" onClick={() => setOpen(true)}>
          Message someone
        </button>
        <NavStack stack={useNavStackModel()}>
          <Screen threadId={threadId} offered={offered} />
        </NavStack>
      </main>
    </NewConversationDialog>
  );
}

/**
 * Sits among the dialog's children, since `useInvitations` needs the context that the dialog
 * provides. The key remounts the delivery view when the thread changes, so no state of one
 * thread's view carries over to the next.
 */
function Screen({ threadId, offered }: Pick<WindowProps, "offered"> & Readonly<{ threadId: string }>) {
  offered.invitations = useInvitations(threadId);
  return <InvitationDeliveryView key={threadId} threadId={threadId} />;
}

type Options = Readonly<{
  scope?: string;
  /**
   * Ids of the people in “Fern”. They decide who counts as being from outside when the scope is
   * that workspace.
   */
  members?: readonly string[];
  firstDm?: boolean;
  hasMessages?: boolean;
  sharing?: WindowProps["sharing"];
  /** What the service answers, instead of people. */
  answer?: unknown;
}>;

/** A window on the thread "first", of somebody who is in the workspace "Fern" and knows Maya, Theo and Ben. */
async function showWindow(options: Options = {}) {
  // By default the scope is “all”, nobody is listed in Fern, and the host offers no message
  // composer.
  const { scope: stored = "all", members = [], firstDm = false, hasMessages, sharing = {} } = options;
  // The id doubles as the username and there is no display name, so within Fern a test looks for
  // the checkbox “maya”, while the people that the service answers with give “Maya Lin”.
  const member = (id: string): WorkspaceMember => ({ id, username: id, role: "member", status: "active" });
  const fern = sampleWorkspace("Fern", { members: members.map(member) });
  const scope = sampleScope({ workspaces: [fern], stored });
  const threads = sampleThreads();
  const people = {
    users: [
      { id: "maya", username: "maya", display_name: "Maya Lin" },
      { id: "theo", username: "theo", display_name: "Theo" },
    ],
    contacts: [{ display_name: BEN.displayName, phone_number: BEN.phoneNumber }],
    // Of every messaging service.
    accounts: [],
  };
  const fakes = createFakeSessionCalls({ enabled: true, supportsVeskRooms: false });
  const openCall = vi.fn(() => true);
  // Only the parts that these tests reach are filled in, hence the cast through `unknown`. What
  // comes after the spread of the scope's session replaces fields of the same name there. `device`
  // stays undefined unless a test asks for messages.
  const session = {
    ...scope.session,
    groupCalls: fakes.groupCalls,
    api: playApi(() => options.answer ?? people).api,
    account: { profileId: "me" },
    signal: new AbortController().signal,
    callbackTargets: [],
    device:
      hasMessages && createObservableValue({ messagesInbox: createObservableValue({ status: "ready" }) }),
    chat: { threads },
  } as unknown as AccountSession;

  // One object for the life of the window: it is passed down once and mutated, so the getters
  // returned below see later renders too. Replacing it would cut them off.
  const offered: WindowProps["offered"] = {};
  const openSettings = vi.fn();
  await renderScreen(
    <scope.wrapper>
      <WindowDialogsContext value={{ openSettings } as Partial<WindowDialogs> as WindowDialogs}>
        <ComposerPrefillContext
          value={createComposerPrefill(createUnfinished(undefined, new AbortController().signal))}
        >
          <GroupCallOpeningContext value={{ open: openCall, join: () => true }}>
            <Window {...{ session, firstDm, offered, sharing }} />
          </GroupCallOpeningContext>
        </ComposerPrefillContext>
      </WindowDialogsContext>
    </scope.wrapper>,
  );
  // The scope may not be enabled on the first render. Without this wait a test could act on a
  // window that isn't ready.
  await expect.poll(() => offered.isReady).toBe(true);
  return {
    threads,
    // Empties the list of workspaces while the window stays up, as when the person is removed from
    // Fern.
    leaveWorkspace: () => scope.setWorkspaces([]),
    call: fakes.call,
    openCall,
    session,
    openSettings,
    // A function and not a value, because the object may be replaced when the window renders
    // again. Tests should call it anew for each step and not keep the result.
    invitations: () => offered.invitations as Invitations,
    openThreadId: () => offered.threadId,
    openThread: (threadId: string) => offered.openThread?.(threadId),
  };
}

// Maya is listed in Fern and Theo and Ben are not, so the first chat goes through directly and the
// others have to wait for an answer.
test("in a workspace, a chat with anybody from outside it begins only after a question", async () => {
  const { threads, invitations } = await showWindow({ scope: "Fern", members: ["me", "maya"] });
  expect(await invitations().openPerson(MAYA)).toBe("sent");
  expect(threads.create).toHaveBeenCalledOnce();

  // Not awaited here, since the promise settles only once the question is answered by the click
  // below. Awaiting it at once would hang the test.
  const refused = invitations().inviteContact(BEN, "request");
  await button("Cancel").click();
  expect(await refused).toBe("cancelled");
  expect(threads.inviteContact).not.toHaveBeenCalled();

  // Two requests in a row: the later question takes the place of the earlier, which resolves as
  // “cancelled” without a click. Agreeing then settles only the second.
  const replaced = invitations().openPerson({ id: "theo", username: "theo" });
  const agreed = invitations().openPerson({ id: "theo", username: "theo" });
  expect(await replaced).toBe("cancelled");
  await button("Start personal chat").click();
  expect(await agreed).toBe("sent");
  expect(threads.create).toHaveBeenLastCalledWith(expect.objectContaining({ peerId: "theo" }));
});

test("one person makes a chat, a number an invitation, and two a group, whose uncertain creation is repeated", async () => {
  const { threads, openThreadId, openThread } = await showWindow();
  await button("Message someone").click();
  // One button changes its label with the number and kind of people picked. The pattern finds it
  // under each of its three names, so the same locator serves throughout.
  const primary = page.getByRole("button", { name: /^(Start chat|Invite|Create group)$/ });
  await expect.element(primary).toBeDisabled();
  await checkbox("Maya Lin").click();
  await expect.element(primary).toHaveTextContent("Start chat");
  await checkbox("Ben Ellery").click();
  await expect.element(primary).toHaveTextContent("Create group");
  // Takes Maya out again, which leaves Ben, who is known by a number only: hence “Invite” and not
  // “Start chat”.
  await checkbox("Maya Lin").click();
  await expect.element(primary).toHaveTextContent("Invite");
  // Picks her a second time, now after Ben. The order of the invitees checked further down, Ben
  // and then Maya, comes from this.
  await checkbox("Maya Lin").click();
  await expect.element(heading("Message someone")).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);

  // A name of spaces only counts as no name: the request below carries the title "".
  await page.getByRole("textbox", { name: "Group name" }).fill("  ");
  threads.createGroup.mockRejectedValueOnce(new Error("The connection was lost"));
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("alert")).toBeVisible();
  // After a lost connection nobody can tell whether the group was made, so the choice of people is
  // locked and another try can only repeat the same request.
  await expect.element(checkbox("Theo")).toBeDisabled();
  threads.createGroup.mockResolvedValueOnce({ ...CREATED, sms: SMS, refused: [] });
  // Without another key before it, this would be the second press of a double one.
  await userEvent.keyboard("{Shift}{Enter}");

  await expect.element(heading("Send your invitation")).toBeVisible();
  await expect.element(page.getByRole("listitem")).toHaveTextContent(/^Ben Ellery/);
  const [first, second] = threads.createGroup.mock.calls as unknown[][];
  // Compares the whole arguments of both tries, so anything generated anew for the second one
  // would fail here.
  expect(first).toEqual(second);
  expect(first).toMatchObject([
    { title: "", invitees: [{ phoneNumber: BEN.phoneNumber }, { userId: "maya" }] },
  ]);

  // An invitation that hasn't been dealt with belongs to its thread: it is hidden in another one
  // and comes back with its own. “Done” ends that.
  openThread("another");
  await expect.element(heading("Send your invitation")).not.toBeInTheDocument();
  openThread("new group");
  await expect.element(heading("Send your invitation")).toBeVisible();
  await button("Done").click();
  openThread("another");
  openThread("new group");
  // Wait for the thread first. The check after it looks at the page once, and would pass for the
  // wrong reason while “another” is still showing.
  await expect.poll(openThreadId).toBe("new group");
  expect(heading("Send your invitation").elements()).toEqual([]);
});

test.each(["Copy", "Send"])(
  "after “%s” an invitation goes with its group, but not the next one",
  async (way) => {
    // One mock serves both ways, the clipboard for “Copy” and the host's composer for “Send”, so
    // the count below works for either row.
    const handOn = vi.fn(async () => {});
    const copying = vi.spyOn(navigator.clipboard, "writeText").mockImplementation(handOn);
    // The clipboard belongs to the page that the tests share, so the spy has to be undone even
    // when the test fails.
    onTestFinished(() => copying.mockRestore());
    const { threads, openThread, openThreadId } = await showWindow({
      sharing: { composeMessage: handOn },
    });
    // Each group gets its own text. Seeing “Join the next group” shows that the second invitation
    // is displayed and not the first one, which was handed on already.
    for (const threadId of ["new group", "next group"]) {
      threads.createGroup.mockResolvedValueOnce({
        ...{ kind: "created", threadId, refused: [] },
        sms: { ...SMS, body: `Join the ${threadId}` },
      });
      await button("Message someone").click();
      await checkbox("Maya Lin").click();
      await checkbox("Ben Ellery").click();
      await button("Create group").click();
      await expect.element(page.getByText(`Join the ${threadId}`)).toBeVisible();
      await button(way).click();
    }
    // Two groups, each handed on once by the same way.
    expect(handOn).toHaveBeenCalledTimes(2);
    openThread("another");
    await expect.element(heading("Send your invitation")).not.toBeInTheDocument();
    // Unlike an invitation that was merely left, one that was copied or sent doesn't return with
    // its thread.
    openThread("next group");
    await expect.poll(openThreadId).toBe("next group");
    expect(heading("Send your invitation").elements()).toEqual([]);
  },
);

// Only the first row, one recipient on a host with a composer, may name the Messages app. With two
// recipients, or with no composer at all, the general message is expected.
test.each([
  ["a Mac", true, [BEN.phoneNumber], "The Messages app didn’t open."],
  ["a Mac, to two people", true, [BEN.phoneNumber, "+15550100202"], "Something went wrong."],
  ["Windows", false, [BEN.phoneNumber], "Something went wrong."],
])(
  "an invitation that can't be sent on %s blames only what was tried",
  async (_, isMac, recipients, said) => {
    // Passed to the window only in the Mac rows. In the Windows row the host has no composer that
    // could be blamed.
    const composeMessage = () => Promise.reject(new Error("Messages composer is unavailable"));
    const { threads, invitations } = await showWindow({
      sharing: isMac ? { composeMessage } : {},
      answer: new Error("The connection was lost"),
    });
    threads.inviteContact.mockResolvedValueOnce({ kind: "pending", sms: { ...SMS, recipients } });
    // The result isn't awaited, because what matters is the dialog that this opens and the alert
    // that it shows after “Send”.
    void invitations().inviteContact(BEN, "request");
    await button("Send").click();
    await expect.element(page.getByRole("alert")).toHaveTextContent(said);
  },
);

test("a text message is offered until the person looks for somebody", async () => {
  await showWindow({ hasMessages: true });
  await button("Message someone").click();
  const textMessage = button("New text message");
  await expect.element(textMessage).toBeVisible();
  // Keys go to whatever has the focus, so the next step would be lost if it ran before the search
  // field had it.
  await expect.element(page.getByRole("searchbox")).toHaveFocus();
  // One letter in the search field is enough to hide the offer, and deleting it brings the offer
  // back. Picking a person hides it as well.
  await userEvent.keyboard("m");
  await expect.element(textMessage).not.toBeInTheDocument();
  await userEvent.keyboard("{Backspace}");
  await expect.element(textMessage).toBeVisible();
  await checkbox("Maya Lin").click();
  await expect.element(textMessage).not.toBeInTheDocument();

  // A number that was begun isn't lost to a stray key.
  await checkbox("Maya Lin").click();
  // Maya was unpicked by the click before, so the offer is on the page again.
  await textMessage.click();
  const number = page.getByRole("textbox", { name: "Phone number or email" });
  // Deliberately incomplete: even a number that couldn't be used yet makes Escape ask before it
  // closes.
  await number.fill("+1 555 010");
  await userEvent.keyboard("{Escape}");
  await button("Keep editing").click();
  await expect.element(number).toHaveValue("+1 555 010");
});

test("a workspace's people get no text messages", async () => {
  // `hasMessages` is set, so the offer is missing because of the workspace scope and not for want
  // of a device.
  await showWindow({ scope: "Fern", members: ["me", "maya"], hasMessages: true });
  await button("Message someone").click();
  // Wait for the list first. The next check looks once and doesn't retry, so it would prove
  // nothing about a dialog that is still loading.
  await expect.element(checkbox("maya")).toBeVisible();
  expect(button("New text message").query()).toBeNull();
});

test("a first chat takes one click, and is one flow however often that fails", async () => {
  const { threads, openThreadId } = await showWindow({ firstDm: true });
  await button("Message someone").click();
  // Meant for the click on Theo. The two Enters before it must not use it up, as they would if
  // either started a chat.
  threads.create.mockRejectedValueOnce(new Error("The connection was lost"));
  // An Enter alone names nobody.
  await expect.element(page.getByRole("searchbox")).toHaveFocus();
  await userEvent.keyboard("{Enter}{Enter}");
  // Matches the start of the name only, so whatever else the button says doesn't matter.
  await page.getByRole("button", { name: /^Theo/ }).click();
  await expect.element(page.getByRole("alert")).toBeVisible();
  // As one's own number is. Another try would change nothing.
  threads.inviteContact.mockResolvedValueOnce({ kind: "rejected" });
  await page.getByRole("button", { name: /^Ben Ellery/ }).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Ben Ellery couldn’t be invited.");
  await page.getByRole("searchbox").click();
  // Once something is typed, Enter takes the person found, in contrast to the bare Enter above.
  await userEvent.keyboard("maya{Enter}");
  await expect.poll(openThreadId).toBe("new direct chat");
  const asked = (
    threads.create.mock.calls as unknown as [{ peerId: string; firstDmFlowId: string }][]
  ).flat();
  // Ben isn't among them, since a contact with a number goes through `inviteContact`. The two
  // Enters added nobody either.
  expect(asked.map(({ peerId }) => peerId)).toEqual(["theo", "maya"]);
  // Both tries carry a flow id, and a set of exactly one string means that it is the same one
  // after a failure and after a change of person.
  expect(new Set(asked.map(({ firstDmFlowId }) => firstDmFlowId))).toEqual(new Set([expect.any(String)]));
});

test("a group that can't be listed in its workspace opens anyway, and says so", async () => {
  const { session, openThreadId } = await showWindow({ scope: "Fern", members: ["me", "maya", "theo"] });
  await button("Message someone").click();
  await checkbox("maya").click();
  await checkbox("theo").click();
  await page.getByRole("switch", { name: "List in Fern" }).click();
  // The group is created first and moved into the workspace afterwards. Only the second step fails
  // here, so the thread exists and is worth opening.
  vi.mocked(session.workspaces.moveThread).mockRejectedValueOnce(new Error("Refused"));
  await button("Create group").click();
  await expect.element(page.getByText("couldn’t be listed")).toBeVisible();
  expect(openThreadId()).toBe("new group");
  expect(session.workspaces.moveThread).toHaveBeenCalledWith("new group", "Fern", true);
});

// Going out of the workspace takes away what depends on it, the switch for listing the group, but
// not the people and the name that were entered.
test("a new group's people and name are left only after a question, and outlast the workspace behind them", async () => {
  const { threads, session, leaveWorkspace } = await showWindow({
    scope: "Fern",
    members: ["me", "maya", "theo"],
  });
  await button("Message someone").click();
  await checkbox("maya").click();
  await checkbox("theo").click();
  const name = page.getByRole("textbox", { name: "Group name" });
  await name.fill("Garden party");
  const isListed = page.getByRole("switch", { name: "List in Fern" });
  await isListed.click();
  // With people and a name entered, Escape leads to a question. “Keep editing” returns to the form
  // as it was.
  await userEvent.keyboard("{Escape}");
  await button("Keep editing").click();

  await leaveWorkspace();
  await expect.element(isListed).not.toBeInTheDocument();
  // Checked after the switch has gone, so the name is known to have survived the change of scope.
  await expect.element(name).toHaveValue("Garden party");
  await button("Create group").click();
  await expect.poll(() => threads.createGroup.mock.calls).toHaveLength(1);
  expect(threads.createGroup).toHaveBeenCalledWith(
    expect.objectContaining({
      title: "Garden party",
      invitees: [expect.objectContaining({ userId: "maya" }), expect.objectContaining({ userId: "theo" })],
    }),
  );
  // The switch had been turned on, but with the workspace gone there is nowhere to list the group.
  expect(session.workspaces.moveThread).not.toHaveBeenCalled();
});

test("a new group keeps to the workspaces that the person is in, and goes with the screen that asked", async () => {
  const { threads, invitations, openThread } = await showWindow();
  // The window knows Fern only, so a request for the workspace “left” ends in a message and no
  // form opens.
  invitations().openNewGroup([MAYA], {}, { workspaceId: "left" });
  await expect.element(page.getByText("Your people couldn’t be loaded.")).toBeVisible();
  expect(heading("New group").elements()).toEqual([]);

  invitations().openNewGroup([MAYA], {}, {});
  await expect.element(heading("New group")).toBeVisible();
  await expect.element(button("Remove Maya Lin")).toBeVisible();
  // Holds the creation open, so the thread can be changed while the request is still under way.
  const creation = Promise.withResolvers<object>();
  threads.createGroup.mockReturnValueOnce(creation.promise);
  await button("Create group").click();
  openThread("another");
  await expect.element(heading("New group")).not.toBeInTheDocument();
  // Fails after the form has gone with its screen. The failure is still told, in a notice whose
  // text runs straight on into the name of the person concerned.
  creation.reject(new Error("The connection was lost"));
  await expect.element(page.getByText("The chat couldn’t be created.Maya Lin")).toBeVisible();
});

test("a new group beside a chat stays while others are written to or called", async () => {
  const { invitations } = await showWindow();
  // Opened without a request object, which puts the form beside the chat. Theo is added to it so
  // that there is a choice to lose.
  invitations().openNewGroup([MAYA]);
  await checkbox("Theo").click();
  // Narrows the checks to the dialog, because the form beside the chat stays on the page and has
  // “Remove” buttons of its own.
  const dialog = page.getByRole("dialog");
  const ways = [
    ["Message someone", () => button("Message someone").click()],
    ["New group", () => invitations().newCall.people?.()],
  ] as const;
  for (const [title, open] of ways) {
    await open();
    await expect.element(dialog.getByRole("heading", { name: title })).toBeVisible();
    // The dialog starts with nobody picked: Maya and Theo aren't carried over from the form beside
    // the chat.
    expect(dialog.getByRole("button", { name: /^Remove/ }).elements()).toEqual([]);
    await userEvent.keyboard("{Escape}");
    await expect.element(dialog).not.toBeInTheDocument();
    // Checked after each way, so neither opening the dialog nor closing it with Escape may reset
    // the other form.
    await expect.element(button("Remove Theo")).toBeVisible();
  }
});

test("people are invited into a thread, but none who is in it", async () => {
  const { threads, invitations, openSettings } = await showWindow();
  const target: InviteTarget = { threadId: "first", isGroup: false, memberIds: new Set(["me", "maya"]) };
  invitations().openInvitePeople(target);
  // Theo being listed shows that the people have loaded. Only then does Maya's absence mean that
  // members are left out.
  await expect.element(checkbox("Theo")).toBeVisible();
  expect(checkbox("Maya Lin").elements()).toEqual([]);
  expect(button("Copy link").elements()).toEqual([]);

  // Replaces the target while the dialog is open. A group offers a link, which the chat of two
  // above didn't.
  invitations().openInvitePeople({ ...target, isGroup: true });
  await expect.element(button("Copy link")).toBeEnabled();
  const warning = page.getByRole("status");
  await expect.element(warning).toHaveTextContent("Whoever has the link can join, and read what was");
  await checkbox("Ben Ellery").click();
  // The warning follows the choice: it speaks of the link while nobody is picked, and of the
  // people invited once somebody is.
  await expect.element(warning).toHaveTextContent("Whoever you invite can read what was written here.");
  const refused = [{ kind: "phone", phoneNumber: BEN.phoneNumber, name: BEN.displayName }];
  // Everybody asked for was refused, so the dialog stays open with Ben still picked and Theo can
  // be added for a second try.
  threads.invite.mockResolvedValueOnce({ kind: "rejected", refused });
  await button("Invite").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Ben Ellery couldn’t be invited.");
  await checkbox("Theo").click();
  // A mixed answer: one text message to hand on and one person refused. Both outcomes must be
  // shown, the notice and the invitation.
  threads.invite.mockResolvedValueOnce({
    kind: "invited",
    sms: SMS,
    refused: [{ kind: "phone", phoneNumber: "+15550100202", name: "Theo" }],
  });
  await button("Invite").click();
  await expect.element(page.getByText("Theo couldn’t be invited.")).toBeVisible();
  await expect.element(heading("Send your invitation")).toBeVisible();
  const ids = (threads.invite.mock.calls as unknown as [string, { requestId: string }][]).map(
    ([, { requestId }]) => requestId,
  );
  // Two different ids, unlike the repeated group creation above: the first request did get its
  // answer, and the second asks for other people.
  expect(new Set(ids).size).toBe(2);

  // This window has no composer and the people's answer lists no accounts. “Send” then leads to
  // “Connect”, which opens the settings at the connectors.
  await button("Send").click();
  await button("Connect").click();
  expect(openSettings).toHaveBeenCalledWith("connectors");
});

test("a name that is typed while an invitation loads is for that, and for no field to which one goes meanwhile", async () => {
  const { threads, invitations } = await showWindow();
  // A field outside the rendered window, for the focus to move to while the invitation is loading.
  const message = document.createElement("textarea");
  document.body.append(message);
  onTestFinished(() => message.remove());
  // The first round moves the focus away before the answer arrives, the second doesn't.
  for (const goes of [true, false]) {
    const answer = Promise.withResolvers<ReturnType<typeof sampleThread>>();
    threads.thread.mockReturnValueOnce(answer.promise);
    // Awaited only after the keys were typed and the answer was given, so that the typing falls
    // into the loading time.
    const opening = invitations().openThreadInvitation("first");
    await userEvent.keyboard("The");
    if (goes) message.focus();
    answer.resolve(sampleThread("first", { title: "Garden swap" }));
    await opening;
  }
  expect(message.value).toBe("");
  // “The” was typed in both rounds but stands here once, so the text of the first round wasn't
  // kept and added.
  await expect.element(page.getByRole("searchbox")).toHaveValue("The");
  // Whoever comes from another chat reads into which one they invite.
  await expect.element(page.getByRole("dialog")).toHaveAccessibleDescription("Garden swap");
});

test.each([
  ["a direct chat", { kind: "direct" }],
  ["an archived group", { isArchived: true }],
  ["a call of its own", { callOnly: true }],
] as const)("nobody is invited into %s", async (_name, members) => {
  const { threads, invitations } = await showWindow();
  threads.thread.mockResolvedValueOnce(sampleThread("closed", members));
  // The caller learns of it by a rejection, and no dialog is left on the page.
  await expect(invitations().openThreadInvitation("closed")).rejects.toThrow();
  expect(page.getByRole("dialog").elements()).toEqual([]);
});

// In each row the change happens during the creation of the group, after the request was sent and
// before its answer arrives.
test.each<[string, Readonly<{ hasEnded?: boolean; isWatched: boolean }>]>([
  ["goes on with others in a group of its own", { isWatched: true }],
  ["goes on there also when one looks elsewhere meanwhile", { isWatched: false }],
  ["leaves no group behind when it has ended meanwhile", { hasEnded: true, isWatched: false }],
])("two people's call %s", async (_name, { hasEnded = false, isWatched }) => {
  const { threads, invitations, call, openCall, openThreadId } = await showWindow();
  call.set({ phase: "connected", threadId: "first" });
  // Answers every request for a thread, not just one, so the test doesn't depend on how often the
  // thread is looked up.
  threads.thread.mockResolvedValue(sampleThread("first", { kind: "direct" }));
  threads.members.mockResolvedValue({ members: [{ id: "me", username: "me" }, MAYA] });
  // Represents the screen that asked. Aborting it says that the person has gone elsewhere.
  const screen = new AbortController();
  threads.createGroup.mockImplementationOnce(async () => {
    if (hasEnded) call.set({ phase: "ended" });
    if (!isWatched) screen.abort();
    return { ...CREATED, refused: [] };
  });
  await invitations().openCallInvitation("first", { signal: screen.signal });
  await checkbox("Theo").click();
  await button("Invite").click();

  // Both lists are polled together: a call that goes on is moved to the new group and nothing is
  // deleted, while for an ended call nothing is asked and the group is deleted.
  await expect
    .poll(() => [call.asked, threads.delete.mock.calls])
    .toEqual(hasEnded ? [[], [["new group"]]] : [[["moveTo", "new group"]], []]);
  // Moving the call and showing the group are separate: with the screen gone the call still moves,
  // but the window stays on “first”.
  await expect.poll(openThreadId).toBe(isWatched ? "new group" : "first");
  expect(openCall.mock.calls).toEqual(isWatched ? [["new group"]] : []);
  // Maya, who is in the call already, goes along as a companion. Only Theo is invited, and one's
  // own id “me” appears in neither list.
  expect(threads.createGroup.mock.calls.flat()).toMatchObject([
    { companions: [{ userId: "maya" }], invitees: [{ userId: "theo" }] },
  ]);
});

test("a new call needs somebody to talk to, and begins with its group", async () => {
  const { invitations, openCall } = await showWindow();
  invitations().newCall.people?.();
  await expect.element(button("Create group")).toBeDisabled();
  // One other person is enough here, where picking one under “Message someone” would have started
  // a direct chat.
  await checkbox("Maya Lin").click();
  await button("Create group").click();
  await expect.poll(() => openCall.mock.lastCall).toEqual(["new group"]);
});

test("a call for later is made once, however often its link couldn't be copied", async () => {
  const { threads, invitations } = await showWindow();
  // The single rejection is used up first, and every later write succeeds.
  const copying = vi.spyOn(navigator.clipboard, "write").mockRejectedValueOnce(new Error("Refused"));
  copying.mockResolvedValue();
  onTestFinished(() => copying.mockRestore());
  threads.createGroup.mockRejectedValueOnce(new Error("The connection was lost"));
  // Awaited one by one, so that each try starts with what the one before it left behind.
  for (let time = 0; time < 4; time++) await invitations().newCall.link?.();

  const ids = (threads.createGroup.mock.calls as unknown as [{ requestId: string; callOnly: boolean }][]).map(
    ([{ requestId }]) => requestId,
  );
  // Each id is replaced by the index of its first appearance. Try 0 loses the connection, try 1
  // fails to copy and try 2 succeeds, all with one id; try 3 is a new call with its own id, hence
  // [0, 0, 0, 3].
  expect(ids.map((id) => ids.indexOf(id))).toEqual([0, 0, 0, 3]);
  // Takes the first clipboard item of the last write. The empty defaults only keep the
  // destructuring from throwing when there was no write.
  const [[copied] = []] = copying.mock.lastCall ?? [];
  expect(await (await copied?.getType("text/plain"))?.text()).toBe("https://example/link");
});
