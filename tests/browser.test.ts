/*
 * Takes one person through the client in an ordinary browser tab, without the desktop host. The
 * steps build on each other: the sign-in in a popup carries the chat, the connected account, the
 * draft that outlasts a reload, the second tab and the passkey. The removal at the end must reach
 * both tabs.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { openInBrowser } from "./harness/browser-tab";
import { leaveBy } from "./harness/client";
import { composer, messageRow } from "./harness/conversation";
import { readStorage } from "./harness/read-storage";
import { button, chooseInSettings, signedInWindow, signInPage } from "./harness/signed-in";

test("in a plain browser a person signs in, writes and connects an account, and stays until they leave in any tab", async () => {
  const { page, service } = await openInBrowser();
  const left = await openPopup(page, "Continue with Google");
  await left.getByRole("link").first().waitFor();
  // The wait for the closing starts along with the press, or a quick close could be missed.
  await Promise.all([left.waitForEvent("close"), button(page, "Cancel").click()]);
  await answerInPopup(page, "Continue with Google", "Continue as Robin Ellery");
  await signedInWindow(page).waitFor();
  await composer(page).fill("From a browser");
  await composer(page).press("Enter");
  await messageRow(page, "From a browser").waitFor();
  const chat = page.url();
  await page.getByRole("button", { name: "Widgets" }).click();
  await page.getByRole("heading", { name: "Widgets" }).waitFor();
  await chooseInSettings(page, "Connectors");
  await answerInPopup(page, "Connect GitHub", "Continue as Robin Ellery");
  await button(page, "Connect another account").waitFor();
  // The settings lie over the Widgets page. The first step back only closes them, so the address
  // isn't the chat's yet; the second returns to the chat.
  await page.goBack();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  expect(page.url()).not.toBe(chat);
  await page.goBack();

  await composer(page).fill("Shall we");
  await expect.poll(() => readStorage(page)).toContain("Shall we");
  // Unlike the first draft, this one isn't waited for in the storage: the reload follows at once,
  // and the newer words must still come back.
  await composer(page).fill("Shall they go");
  await page.reload();
  await signedInWindow(page).waitFor();
  await messageRow(page, "From a browser").waitFor();
  await expect.poll(() => composer(page).inputValue()).toBe("Shall they go");
  const otherTab = await page.context().newPage();
  await otherTab.goto(page.url());
  await signedInWindow(otherTab).waitFor();
  await page.bringToFront();
  await chooseInSettings(page, "Privacy");
  const setUserVerified = await plugInAuthenticator(page);
  // As someone does who closes the prompt.
  await setUserVerified(false);
  const add = button(page, "Add").last();
  const wasAsked = () => service.requests.some(({ path }) => path.endsWith("passkey/register/options"));
  await add.click();
  // Add is enabled before the press takes effect as well, so the request for options has to be
  // seen too. Only both together mean that the attempt is over.
  await expect.poll(async () => wasAsked() && (await add.isEnabled())).toBe(true);
  expect(await page.getByText("The passkey wasn’t added").count()).toBe(0);
  await setUserVerified(true);
  await add.click();
  // It signs its own removal, which signs the person out.
  await button(page, "Remove Vesk").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Remove" }).click();
  await signInPage(page).waitFor();
  await signInPage(otherTab).waitFor();
  // Shows that the sign-out holds for a fresh load and not just for the page that was open.
  await page.reload();
  await signInPage(page).waitFor();
});

/** Chooses in the window that a button opens, and that closes with the answer. */
async function answerInPopup(page: Page, opener: string, choice: string): Promise<void> {
  const popup = await openPopup(page, opener);
  await leaveBy(popup.getByRole("link", { name: choice }));
}

async function openPopup(page: Page, opener: string): Promise<Page> {
  const [popup] = await Promise.all([page.waitForEvent("popup"), button(page, opener).click()]);
  return popup;
}

/**
 * Gives the page an invented authenticator through the browser's debugging protocol, so no system
 * prompt needs a hand. The function it returns sets whether the person passes the check: false
 * makes an attempt fail, true lets the next one through.
 */
async function plugInAuthenticator(page: Page) {
  const browser = await page.context().newCDPSession(page);
  await browser.send("WebAuthn.enable");
  const { authenticatorId } = await browser.send("WebAuthn.addVirtualAuthenticator", {
    options: { protocol: "ctap2", transport: "internal", hasResidentKey: true, hasUserVerification: true },
  });
  return (isUserVerified: boolean) =>
    browser.send("WebAuthn.setUserVerified", { authenticatorId, isUserVerified });
}
