/*
 * Takes two clients of one service through a workspace's life: Robin is removed, asks to join
 * again, becomes admin and then owner, and shares and withdraws a connector. Each stage builds on
 * the state the one before left in the service, so the steps can't be reordered. What one person
 * does is mostly checked on the other's screen or in the service's own list, which shows that
 * changes arrive without a reload.
 */
import type { Page } from "playwright-core";
import { expect, test, vi } from "vitest";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { clientsOf } from "./chat/api-clients";
import { startClient } from "./harness/client";
import { composer, openChat, transcript } from "./harness/conversation";
import {
  addressOf,
  button,
  chooseInSettings,
  signedInWindow,
  signInByPhone,
  startSignedIn,
} from "./harness/signed-in";
import { START_WAIT } from "./harness/until";

const DANAS_NUMBER = "5550100002";

/**
 * A name given as a string matches any part of the label, so an empty one finds all the buttons in
 * the list of sections.
 */
const section = (page: Page, name: string) =>
  page.getByRole("navigation", { name: "Workspace sections" }).getByRole("button", { name });

/**
 * Workspaces are radio items of this menu and commands are plain ones, so the caller says which
 * role it wants.
 */
async function chooseInAccountMenu(page: Page, role: "menuitem" | "menuitemradio", name: string) {
  await signedInWindow(page).click();
  await page.getByRole(role, { name, exact: true }).click();
}

/** What a person can press or fill beside the list of sections. */
const workingControls = (page: Page) =>
  page
    .getByRole("dialog", { name: "Harbour Press" })
    .locator("button, input:not([type=file]), [role=switch]")
    .evaluateAll((controls) =>
      controls
        .filter((control) => control.checkVisibility() && !control.closest("nav, [aria-hidden=true]"))
        .filter((control) => !control.matches(":disabled, [aria-disabled=true], [data-disabled]"))
        .map((control) => control.textContent),
    );

test("who looks after a workspace changes hands between two clients, and a member only looks on", async () => {
  const { page: robins, service, system, answerProvider } = await startSignedIn();
  // The second client gets the address of the first one's service, so both people act on the same
  // world.
  const { page: danas } = await startClient({ service: service.address });
  await signInByPhone(danas, DANAS_NUMBER);
  const { people, threads, workspaces } = service.chat.world;

  // Somebody who is removed while they look at the settings is told so, and is back among their own chats.
  service.chat.letIntoWorkspace();
  await chooseInAccountMenu(robins, "menuitemradio", "Harbour Press");
  await chooseInAccountMenu(robins, "menuitem", "Membership");
  await section(robins, "General").waitFor();
  service.chat.removeFromWorkspace();
  await robins.getByRole("heading", { name: "You’re no longer in this workspace" }).waitFor();
  await button(robins, "Close").click();
  await button(robins, "Workspaces: Personal").waitFor();
  await composer(robins).waitFor();

  await chooseInAccountMenu(danas, "menuitemradio", "Harbour Press");
  await button(danas, "Invite").click();
  // This system belongs to Robin's client, so the chat with the invitation opens there and not at
  // Dana's.
  await system.openLink(`${desktopCallbackScheme}://thread/${threads.links}`);
  await transcript(robins).getByText("A workspace whose admins say who joins").getByRole("link").click();
  await button(robins, "Continue").click();
  await button(robins, "Ask to join").click();
  await robins.getByRole("heading", { name: "Request sent" }).waitFor();
  // The second press must do no harm: Robin's next screen has to appear just as after a single
  // one.
  await button(danas, "Approve").dblclick();
  await robins.getByRole("heading", { name: "Connect your work tools" }).waitFor();
  await button(robins, "Open workspace").click();

  await chooseInAccountMenu(robins, "menuitemradio", "Harbour Press");
  await chooseInAccountMenu(robins, "menuitem", "Membership");
  const working: Record<string, unknown> = {};
  // The labels are read once, before the loop moves between sections, and come from the page, so a
  // newly added section is checked too.
  for (const name of await section(robins, "").allInnerTexts()) {
    // This button sits in the same list but leaves the settings, which would end the walk.
    if (name === "Back to app") continue;
    await section(robins, name).click();
    await robins.getByRole("heading", { name, exact: true, level: 2 }).waitFor();
    // While a section still loads, its controls may be missing, and a control that a member
    // shouldn't have would go unnoticed.
    await expect.poll(() => robins.locator("[role=dialog] [aria-busy=true]").count()).toBe(0);
    // The link is made anew at each visit.
    if (name === "People") await expect.poll(() => button(robins, "Copy link").isEnabled()).toBe(true);
    const controls = await workingControls(robins);
    // Sections without a working control are left out, so the comparison below names all that a
    // member can use. A button's title and hint run together there, as textContent puts no space
    // between elements.
    if (controls.length > 0) working[name] = controls;
  }
  expect(working).toEqual({ General: ["Leave workspaceYou lose its chats too"], People: ["Copy link"] });

  async function changeRobin(entry: string) {
    await button(danas, "Manage Robin Ellery").click();
    await danas.getByRole("menuitem", { name: entry }).click();
    await danas.getByRole("alertdialog").getByRole("button", { name: "Confirm" }).click();
  }
  // Robin stays on this section while Dana changes the role twice, so the new controls must appear
  // without any step of Robin's.
  await section(robins, "General").click();
  await changeRobin("Make admin");
  await robins.getByRole("textbox", { name: "Workspace name" }).waitFor();
  await changeRobin("Transfer ownership");
  await robins.getByRole("button", { name: "Delete workspace" }).waitFor();
  const invitee = danas.getByRole("textbox", { name: "Invite by username" });
  await invitee.fill("jon");
  await section(danas, "Data").click();
  await section(danas, "People").click();
  // The half-written name has to outlast a visit to another section.
  expect(await invitee.inputValue()).toBe("jon");
  await section(danas, "General").click();
  await danas.getByRole("button", { name: "Leave workspace" }).click();
  await danas.getByRole("alertdialog").getByRole("button", { name: "Leave" }).click();
  await button(danas, "Workspaces: Personal").waitFor();
  await robins.getByText("Owner · 3 people").waitFor();

  // Priya shares an account between Robin's look at the list and the change to it.
  const priyas = createWorkspacesApi(clientsOf(service, people.priya).api);
  // Read through Priya's client, so it tells what the service holds and not what Robin's screen
  // claims.
  const sharesOf = async () =>
    (await priyas.list(NEVER_ABORTED)).find(({ id }) => id === workspaces.press)?.connectors;
  const hers = { ownerId: people.priya, source: "slack", handle: "press" };
  const drive = robins.getByRole("switch", { name: "Google Drive" });
  await section(robins, "Data").click();
  // A double press must still lead to one share. The comparison at the end of this part would fail
  // on a second drive entry, since it also checks the array's length.
  await drive.dblclick();
  const isSharing = () =>
    service.requests.some(({ method, path }) => method === "PUT" && path.endsWith("/connectors"));
  // The delay has to be set before the sign-in is answered, as that answer sets off Robin's
  // request. Waiting until the request is seen leaves Priya's change two seconds to get in ahead
  // of it.
  service.faults.next("PUT api/v1/workspaces/:workspace/connectors", { delayMs: 2_000 });
  await answerProvider("robin@example.com");
  await vi.waitUntil(isSharing, START_WAIT);
  await priyas.setConnectors(workspaces.press, [hers], "1");
  await robins.getByText("Google Drive wasn’t shared. Try again.").waitFor();
  // Robin's late change was turned down whole: Priya's share stands and no drive was added.
  expect(await sharesOf()).toEqual([hers]);
  // The second try needs no new answer from the provider, and it adds to Priya's share instead of
  // replacing it.
  await drive.click();
  await button(robins, "Stop sharing").waitFor();
  expect(await sharesOf()).toMatchObject([hers, { ownerId: people.robin, source: "drive" }]);

  // Colleagues who meet in a chat of the company's also write to each other there.
  await button(robins, "Back to app").click();
  const fair = { kind: "group", title: "Book fair", workspace_id: workspaces.press } as const;
  await openChat(robins, service.chat.createThread({ ...fair, people: ["priya"] }));
  await robins.getByRole("main").getByRole("button", { name: "Book fair" }).click();
  await robins.getByRole("button", { name: /^Members/ }).click();
  await button(robins, "Actions for Priya Raman").click();
  await robins.getByRole("menuitem", { name: "Message" }).click();
  // True once the address ends with the id of a direct chat that carries a workspace. A direct
  // chat outside any workspace wouldn't count.
  const isAtWork = () =>
    service.chat
      .threads()
      .some(
        ({ id, kind, workspace_id }) => addressOf(robins).endsWith(id) && kind === "direct" && workspace_id,
      );
  await expect.poll(isAtWork).toBe(true);

  // A share ends with the connection of its account, while a former member's is an admin's to end.
  service.faults.next("PUT api/v1/workspaces/:workspace/connectors", { refuse: { status: 503 } });
  service.chat.removeFromWorkspace({ person: "priya" });
  const robinsList = createWorkspacesApi(clientsOf(service).api);
  const shares = async () =>
    (await robinsList.list(NEVER_ABORTED))
      .find(({ id }) => id === workspaces.press)
      ?.connectors.map(({ source }) => source);
  await chooseInSettings(robins, "Connectors");
  await robins.getByRole("button", { name: /^Google Drive/ }).click();
  await robins.getByText("Shared by you · Harbour Press").waitFor();
  await button(robins, "Disconnect robin@example.com").click();
  await robins.getByRole("alertdialog").getByRole("button", { name: "Disconnect" }).click();
  // The list goes from slack and drive to slack alone: Robin's share ends with the account, and
  // Priya's stays although she was removed. A 503 awaits the next change of connectors, so the
  // list is polled and not read once.
  await expect.poll(shares).toEqual(["slack"]);
});
