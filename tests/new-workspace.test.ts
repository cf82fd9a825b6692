/*
 * Takes Robin's window through setting up a workspace, from the name and picture to the finished
 * result, and then through joining a workspace that somebody else invites to. The setup is left
 * halfway by a restart and by another account signing in, and is picked up later with its choices
 * intact. The steps go through the page, while the outcome is read from the service with an API
 * client of Robin's own. After the restart, the old page belongs to a client that has ended, so
 * what follows uses the new one.
 */
import { readFile } from "node:fs/promises";
import type { Page } from "playwright-core";
import { expect, test, vi } from "vitest";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { clientsOf } from "./chat/api-clients";
import {
  addressOf,
  button,
  signedInWindow,
  signInByPhone,
  signOut,
  startSignedIn,
} from "./harness/signed-in";
import { START_WAIT } from "./harness/until";

const DANAS_NUMBER = "5550100002";

const heading = (page: Page, name: string) => page.getByRole("heading", { name, exact: true });

async function openNewWorkspace(page: Page) {
  await signedInWindow(page).click();
  await page.getByRole("menuitem", { name: "New workspace" }).click();
}

test("a person sets up one workspace, also when they quit in the middle and somebody else signs in", async () => {
  const { page, service, answerProvider, restart } = await startSignedIn();
  const robins = createWorkspacesApi(clientsOf(service, service.chat.world.people.robin).api);

  await openNewWorkspace(page);
  await button(page, "Continue").click();
  const name = page.getByRole("textbox", { name: "Workspace name" });
  // The keyboard types into whatever has the focus, so the field must have taken it first, or the
  // first letters could get lost.
  await expect.poll(() => name.evaluate((field) => field === document.activeElement)).toBe(true);
  await page.keyboard.type("Fern Books");
  const buffer = await readFile("resources/icon-dev.png");
  const picture = { name: "fern.png", mimeType: "image/png", buffer };
  await page
    .getByRole("dialog", { name: "New workspace" })
    .locator("input[type=file]")
    .setInputFiles(picture);
  await button(page, "Save").click();
  await button(page, "Change picture").waitFor();
  // The second click must not carry over into the following step and skip it, as the button
  // pressed next belongs there.
  await button(page, "Continue").dblclick();

  await button(page, "Connect").click();
  await answerProvider("Continue");
  await page.getByRole("checkbox", { name: "#lunch" }).click();
  await button(page, "Continue").click();
  await heading(page, "Who’s coming along?").waitFor();
  await button(page, "Continue").click();
  await page.getByRole("button", { name: /^Send \d invitations$/ }).click();
  await button(page, "Resend failed ones").click();
  await button(page, "Invite more people").waitFor();
  await button(page, "Continue").click();

  await page.getByRole("textbox", { name: "Invite by username" }).fill("@maya");
  await page.keyboard.press("Enter");
  await page.getByText("Maya Okafor", { exact: true }).waitFor();
  await button(page, "Continue").click();
  await page.getByRole("button", { name: /^Knowledge/ }).click();
  await page.getByRole("switch", { name: "Notion" }).click();

  // Notion was switched on just before this, with no Continue after it, so an unconfirmed choice
  // has to outlast the restart too.
  const { page: later } = await restart();
  await later.getByRole("button", { name: "Knowledge Chosen: Notion" }).waitFor();
  await later.keyboard.press("Escape");
  await signOut(later);
  await signInByPhone(later, DANAS_NUMBER);
  await openNewWorkspace(later);
  // Robin's setup had got as far as Knowledge. Dana is asked for the work email instead, so
  // progress belongs to one person.
  await heading(later, "Which email do you use for work?").waitFor();
  await button(later, "Cancel setup").click();
  await signOut(later);
  await signInByPhone(later);

  // Nobody opens the menu again here: the unfinished setup has to come back by itself once Robin
  // is signed in.
  await button(later, "Continue").click();
  await later.getByRole("switch", { name: "Google Calendar" }).click();
  await button(later, "Continue").click();
  await later.getByRole("radio", { name: "Teal" }).click();
  await button(later, "Continue").click();
  await later.getByText(/^Maya Okafor, .+ \(Invited\)/).waitFor();
  await button(later, "Open workspace").click();
  await button(later, "Workspaces: Fern Books").waitFor();
  // The first chat there is empty, but not at a loss. Ideas under the pointer stay.
  await later.getByRole("main").hover();
  await button(later, "Plan my week").waitFor();

  // The array has one element, so a second workspace, made by the double click or the resumed
  // setup, would fail here as well.
  expect(await robins.list(NEVER_ABORTED)).toEqual([
    expect.objectContaining({
      name: "Fern Books",
      imageUrl: expect.any(String),
      defaultSenderEmail: "robin@example.com",
      baseDefaults: expect.objectContaining({ preset: "personalized" }),
      chatHue: "teal",
    }),
  ]);

  // A member of another workspace connects their tools there. What the client reads meanwhile takes nothing away.
  service.chat.inviteToWorkspace();
  await signedInWindow(later).click();
  await later.getByRole("menuitem", { name: "Join Harbour Press" }).click();
  await button(later, "Continue").click();
  await button(later, "Join workspace").click();
  await heading(later, "Connect your work tools").waitFor();
  await later.getByRole("button", { name: /^Slack/ }).click();
  await heading(later, "Slack").waitFor();
  const viewReads = () => service.requests.filter(({ path }) => path === "api/v1/me/email-views").length;
  const before = viewReads();
  // The delay has to be in place before the invitation that sets off the read. It keeps that read
  // under way while Back and Open workspace are pressed, so its late answer meets a client that
  // has moved on.
  service.faults.next("GET api/v1/me/email-views", { answerDelayMs: 1_000 });
  service.chat.inviteToWorkspace({ person: "maya" });
  await vi.waitUntil(() => viewReads() > before, START_WAIT);
  await button(later, "Back").click();
  await button(later, "Open workspace").click();
  await button(later, "Workspaces: Harbour Press").waitFor();
  await expect.poll(() => addressOf(later)).toMatch(/^\/threads\//);
});
