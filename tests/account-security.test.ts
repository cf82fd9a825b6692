/*
 * Takes a passkey through its whole life in the running app, once for each platform: cancelled,
 * added, used to sign in, removed and refused afterwards. Three runs of the app share one folder
 * of user data and one service, and each run depends on what the one before left. At the end the
 * folder is searched for secrets that shouldn't have been written to it.
 */
import { readFile, rm, writeFile } from "node:fs/promises";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { filesHolding } from "./harness/files-holding";
import {
  button,
  chooseInSettings,
  signedInWindow,
  signInByPhone,
  signInPage,
  startSignedIn,
} from "./harness/signed-in";

/**
 * Has to differ from 000000, which the test enters as the right code. It is also one of the texts
 * searched for at the end.
 */
const WRONG_CODE = "731942";

test.each([
  ["a Mac", "darwin"],
  ["Windows", "win32"],
])("on %s a passkey signs the person in until they remove it", async (_, platform) => {
  const environment = { VESK_PLATFORM: platform };
  const first = await startSignedIn({ environment });
  const { page, system, service } = first;
  // A function, so that each call looks at the requests made up to then.
  const added = () => service.requests.filter(({ path }) => path.endsWith("passkey/register/verify"));

  // Whoever closes the sheet, nothing is added and nothing has failed.
  await chooseInSettings(page, "Privacy");
  await addPasskey(page).click();
  await system.answerSheet("cancel");
  // Waits until the button is back before looking for the message; otherwise its absence would
  // prove little.
  await expect.poll(() => addPasskey(page).isEnabled()).toBe(true);
  expect(await page.getByText("The passkey wasn’t added").count()).toBe(0);
  await addPasskey(page).click();
  // The sheet has to be open before the sign-out, as this step shows that signing out closes it.
  await expect.poll(system.sheet).toBeDefined();
  await signOutInSettings(page);
  expect([await system.sheet(), added()]).toEqual([undefined, []]);

  await signInByPhone(page);
  await signedInWindow(page).waitFor();
  // For a protected account, adding a passkey now asks for a code first.
  service.accounts.update(service.accounts.ready, { is_protected: true });
  await chooseInSettings(page, "Privacy");
  await addPasskey(page).click();
  await page.getByRole("button", { name: "Send a code to" }).click();
  await page.getByRole("textbox", { name: "Code" }).fill(WRONG_CODE);
  await page.getByText("That code isn’t right").waitFor();
  await page.getByRole("textbox", { name: "Code" }).fill("000000");
  await expect.poll(system.sheet).toBeDefined();
  // The list of passkeys fails until the faults are cleared, however often it is asked for. The
  // page then offers to try again, and after clearing, the same button brings up the new passkey.
  service.faults.next("GET api/v1/auth/passkeys", { refuse: { status: 400 }, times: Infinity });
  await system.answerSheet("confirm");
  await button(page, "Try again").waitFor();
  service.faults.clear();
  await button(page, "Try again").click();
  await button(page, "Remove Vesk").waitFor();
  await signOutInSettings(page);

  const second = await first.restart({ environment });
  await signInPage(second.page).waitFor();
  await second.system.answerSheet("confirm");
  await signedInWindow(second.page).waitFor();
  const passkeys = join(first.userData, "passkeys.json");
  // Read while the passkey still works, so that the file can be put back after the removal.
  const keys = await readFile(passkeys, "utf8");
  await chooseInSettings(second.page, "Privacy");
  await button(second.page, "Remove Vesk").click();
  await second.page.getByRole("alertdialog").getByRole("button", { name: "Remove" }).click();
  // Removal is confirmed on the system's sheet too, and ends on the sign-in page.
  await second.system.answerSheet("confirm");
  await signInPage(second.page).waitFor();

  // Another computer of the person would still have it.
  await second.quit();
  // Written between two runs, so that the third starts with a key that the service has already
  // removed.
  await writeFile(passkeys, keys);
  const third = await second.restart({ environment });
  await signInPage(third.page).waitFor();
  await third.system.answerSheet("confirm");
  await expect.poll(third.log).toContain("Passkey on the welcome failed");
  expect(await signInPage(third.page).isVisible()).toBe(true);

  await third.quit();
  // This file holds the keys themselves, so it goes before the search through the rest of the
  // folder.
  await rm(passkeys);
  const sent = JSON.stringify(service.requests.map(({ body }) => body));
  const secrets = `${keys}${sent}`.matchAll(/"(?:privateKey|attestationObject|signature)":"([^"]+)"/g);
  const texts = [...secrets].map(([, secret = ""]) => secret);
  // Makes sure that the pattern did find the secrets. With none found, the search below would pass
  // without having looked for them.
  expect(texts).toHaveLength(5);
  expect(await filesHolding(first.userData, [WRONG_CODE, ...texts])).toEqual([]);
});

/**
 * Several buttons can bear this name; the passkey's is the last on the page.
 */
const addPasskey = (page: Page) => page.getByRole("button", { name: "Add", exact: true }).last();

async function signOutInSettings(page: Page): Promise<void> {
  const sections = page.getByRole("navigation", { name: "Settings sections" });
  await sections.getByRole("button", { name: "Sign out" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Sign out" }).click();
  // Returns once the sign-in page shows, so callers can go on to sign in or restart.
  await signInPage(page).waitFor();
}
