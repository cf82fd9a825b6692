import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { startClient } from "./harness/client";
import { composer, openChat } from "./harness/conversation";
import { filesHolding } from "./harness/files-holding";
import {
  addressOf,
  button,
  chooseInSettings,
  signedInWindow,
  signInByPhone,
  signInPage,
  startOnService,
  startSignedIn,
} from "./harness/signed-in";

const PROTECTED_NUMBER = "5550100099";
/** The browser compresses its files, which breaks up whatever stands elsewhere in them, too. */
const DRAFT = "q7x9v3kzj5w8";

test("a person protects their account, signs out everywhere, and can text and delete another one", async () => {
  const { page, service, log, userData } = await startOnService();
  const morgan = service.accounts.byPhone(`+1${PROTECTED_NUMBER}`);
  await signInWithProof(page);

  await chooseInSettings(page, "Privacy");
  await button(page, "Add backup email").click();
  await page.getByRole("textbox", { name: "Email" }).fill("morgan@example.org");
  await button(page, "Send code").click();
  await codeField(page).fill("000000");
  const proof = page.getByRole("button", { name: "Send a code to" });
  await proof.waitFor();
  await page.keyboard.press("Escape");
  await proof.waitFor({ state: "detached" });
  expect([morgan?.backup_email, await page.getByRole("alert").count()]).toEqual([null, 0]);

  await button(page, "Add").last().click();
  await proof.waitFor();
  service.setOffline(true);
  await proof.click();
  await page.getByText("You seem to be offline").waitFor();
  service.setOffline(false);
  await proof.click();
  await codeField(page).fill("000001");
  await page.getByText("That code isn’t right").waitFor();
  expect(morgan?.backup_email).toBeNull();
  await codeField(page).fill("000000");
  await button(page, "Remove backup email").waitFor();
  expect(morgan?.backup_email).toBe("morgan@example.org");

  const other = await startClient({ service: service.address });
  await signInWithProof(other.page);
  await other.quit();
  await page.getByRole("button", { name: /^Sign out everywhere/ }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Sign out everywhere" }).click();
  await signInPage(page).waitFor();
  const otherAgain = await startClient({ service: service.address, userData: other.userData });
  await signInPage(otherAgain.page).waitFor();

  const { ready } = service.accounts;
  await signInByPhone(page);
  await signedInWindow(page).waitFor();
  service.accounts.update(ready, { phone_number: null });
  await chooseInSettings(page, "Other devices");
  await button(page, "Text Vesk").click();
  await page.getByRole("textbox", { name: "Phone number" }).fill("+15550100777");
  await page.keyboard.press("Enter");
  await page.getByLabel("Verification code").fill("000000");
  const openThread = () => service.chat.thread({ thread: addressOf(page).slice("/threads/".length) });
  await expect.poll(() => openThread().external_channel).toBe("imessage");
  expect(ready.phone_number).toBe("+15550100777");

  await openChat(page, service.chat.world.threads.maya);
  await composer(page).fill(DRAFT);
  service.faults.next("DELETE api/v1/me", { refuse: { status: 500 } });
  await chooseInSettings(page, "Privacy");
  await deleteAccount(page);
  await page.getByText("Your account wasn’t deleted.").waitFor();
  await page.keyboard.press("Escape");
  expect(await composer(page).inputValue()).toBe(DRAFT);
  await chooseInSettings(page, "Privacy");
  await deleteAccount(page);
  await signInPage(page).waitFor();
  expect(service.accounts.byId(ready.id)).toBeUndefined();
  const kept = await page.evaluate(async () => (await indexedDB.databases()).map(({ name }) => name));
  expect(kept.filter((name) => name?.includes(ready.uid))).toEqual([]);
  await expect.poll(() => filesHolding(join(userData, "Default", "Cache"), ["Coffee tomorrow"])).toEqual([]);
  expect(await log()).not.toContain("ERROR");
});

test("a deleted account leaves nothing on another computer, and its deletion is known though the answer got lost", async () => {
  const { page, service } = await startSignedIn();
  const signedIn = service.signIn.issueCredential(service.accounts.ready);
  const other = await startClient({ service: service.address, signedIn });
  await openChat(other.page, service.chat.world.threads.maya);
  await composer(other.page).fill(DRAFT);
  await other.quit();
  const keptBy = (folder: string) => filesHolding(join(folder, "Default", "IndexedDB"), [DRAFT]);
  expect(await keptBy(other.userData)).not.toEqual([]);

  service.faults.next("DELETE api/v1/me", { lose: "answer" });
  await chooseInSettings(page, "Privacy");
  await deleteAccount(page);
  await signInPage(page).waitFor();
  expect(service.accounts.all()).not.toContain(service.accounts.ready);
  const otherAgain = await startClient({ service: service.address, userData: other.userData });
  await signInPage(otherAgain.page).waitFor();
  await expect.poll(() => keptBy(other.userData)).toEqual([]);
});

async function signInWithProof(page: Page): Promise<void> {
  await signInByPhone(page, PROTECTED_NUMBER);
  await button(page, "Continue").click();
  await page.getByLabel("Email code").fill("000000");
  await signedInWindow(page).waitFor();
}

async function deleteAccount(page: Page): Promise<void> {
  await page.getByRole("button", { name: /^Delete account/ }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Delete account" }).click();
}

const codeField = (page: Page) => page.getByRole("textbox", { name: "Code", exact: true }).last();
