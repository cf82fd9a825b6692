/*
 * Follows links of several kinds out of one chat: to a group, a person, two workspaces and one
 * that no longer works. The person starts signed out, so the first link has to survive the sign-in
 * and the onboarding. `followLink` returns to the chat and clicks the link in the message with the
 * given text, while `joins` picks from the service's recorded requests those that let somebody in.
 * All steps share one client, so that list grows and its order is part of the check.
 */
import { expect, test } from "vitest";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { composer, transcript, untilOpen } from "./harness/conversation";
import { addressOf, button, signedInWindow, signInByPhone, startOnService } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

const SCHEME = `${desktopCallbackScheme}://`;

test("shared links lead into a group, to a person and into workspaces, and only a button joins", async () => {
  const client = await startOnService();
  const { page, service, system } = client;
  const { links } = service.chat.world.threads;
  const messages = JSON.stringify(service.chat.messages({ thread: links }));
  const [groupLink = "", groupToken = ""] = /group\/join\/([\w-]{43})/.exec(messages) ?? [];
  /** What was asked of the service that lets somebody in. */
  const joins = () =>
    service.requests.flatMap(({ method, path }) =>
      method === "POST" && /^api\/v1\/(group-links\/join|workspaces\/(join|invitations)\/.+)$/.test(path)
        ? path.replace(/^api\/v1\/|[\w-]{43}\/?/g, "")
        : [],
    );
  const seeHeading = (name: string) => page.getByRole("heading", { name }).waitFor();
  // Each link leads away from the chat, so this opens the chat anew before it looks for the next
  // one.
  const followLink = async (text: string) => {
    await system.openLink(`${SCHEME}thread/${links}`);
    await transcript(page).getByText(text).getByRole("link").click();
  };

  // Whoever is signed out signs in first and finishes the onboarding, and then comes back to the link.
  service.accounts.ready.pending_steps = ["name"];
  await system.openLink(SCHEME + groupLink);
  // The link's path travels in the address as `returnTo`, which is how it is found again after the
  // sign-in.
  await expect.poll(() => addressOf(page)).toContain(`returnTo=/${groupLink}`);
  await signInByPhone(page);
  await seeHeading("What should we call you?");
  await button(page, "Next").click();
  await seeHeading("Join Sunday swimmers");
  // The link, the sign-in and the onboarding are all behind us, and still nothing has joined. That
  // takes the button.
  expect(joins()).toEqual([]);
  // The second click must not join again: "group-links/join" stands only once in the list below.
  await button(page, "Join").dblclick();
  await transcript(page).getByText("Eleven degrees and no wind").waitFor();

  await followLink("Somebody’s profile");
  await page.locator("header h1").getByText("Elif").waitFor();

  await followLink("An invitation to another address");
  await button(page, "Send code").click();
  await page.getByLabel("Code").fill("000000");
  await button(page, "Join workspace").click();
  await signedInWindow(page).waitFor();

  await followLink("A workspace whose admins say who joins");
  await button(page, "Continue").click();
  await button(page, "Ask to join").click();
  await seeHeading("Request sent");
  await button(page, "Done").click();
  // The request is granted between two visits, so the same link now leads into the workspace
  // instead of asking again.
  service.chat.letIntoWorkspace({ workspace: "press" });
  await followLink("A workspace whose admins say who joins");
  await button(page, "Workspaces: Harbour Press").waitFor();
  await signedInWindow(page).click();
  for (const name of ["Atelier Nord", "Harbour Press"]) {
    await page.getByRole("menuitemradio", { name }).waitFor();
  }
  await page.keyboard.press("Escape");
  // Tokens are cut from the paths: "api/v1/workspaces/join/" with 43 characters after it becomes
  // "workspaces/join/". That entry stands here once, although its link was followed twice, because
  // the second visit had nothing left to ask for.
  expect(joins()).toEqual([
    "group-links/join",
    "workspaces/invitations/code",
    "workspaces/invitations/accept",
    "workspaces/join/",
  ]);

  await followLink("A link that leads nowhere any more");
  await seeHeading("This invitation couldn’t be opened");
  await button(page, "Cancel").click();
  // Whoever comes back answers in the chat that has the link.
  await untilOpen(page, links);
  await untilFocused(composer(page));
  // The tokens of the other links begin like this one.
  expect(await client.log()).not.toContain(groupToken.slice(0, 20));
});
