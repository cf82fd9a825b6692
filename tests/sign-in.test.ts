/*
 * Signs people in and out and checks both what the window shows and what stays behind. The ways in
 * are a code by phone, a provider in the browser, and a restart that needs neither. What stays
 * behind is looked up in the service's recorded requests, the client's log, the page's storage and
 * the files of the user data. Searches that should find nothing come with a check that there was
 * something to find, since an empty result alone would prove little.
 */
import { join } from "node:path";
import { expect, test } from "vitest";
import { chooseInRowMenu } from "./harness/chat-list";
import { composer, openChat } from "./harness/conversation";
import { filesHolding } from "./harness/files-holding";
import { openCapture } from "./harness/open-capture";
import { readStorage } from "./harness/read-storage";
import {
  addressOf,
  askForCode,
  button,
  READY_NUMBER,
  signedInWindow,
  signInByPhone,
  signInPage,
  signOut,
  startOnService,
  startSignedIn,
} from "./harness/signed-in";
import { untilFocused } from "./harness/until";

test("a thread's link leads through the sign-in to the thread, and leaves no secret behind", async () => {
  const client = await startOnService();
  const { page, service } = client;
  await page.goto(new URL("/threads/abc", page.url()).href);
  await askForCode(page);
  expect(addressOf(page)).toBe("/sign-in?returnTo=/threads/abc");

  const code = page.getByLabel("Verification code");
  await untilFocused(code);
  // After the wrong code the right one is typed without a click, so the client has to empty the
  // field and focus it again by itself.
  await page.keyboard.type("731942");
  await page.getByRole("alert").getByText("That code isn’t right").waitFor();
  await expect.poll(() => code.inputValue()).toBe("");
  await untilFocused(code);
  await page.keyboard.type("000000");
  await signedInWindow(page).waitFor();
  expect(addressOf(page)).toBe("/threads/abc");

  // Ends the client first, so that the search also covers what it writes on its way out.
  await client.quit();
  const bodies = service.requests.map(
    ({ body }) => body as { token?: string; code_verifier?: string } | undefined,
  );
  // Collects the bearer tokens from the headers, and tokens and verifiers from the bodies.
  // Requests without them give `undefined`, which is filtered out. The count below makes sure that
  // the search for them isn't an empty one.
  const secrets = [
    ...service.requests.map(({ headers }) => headers.authorization?.slice("Bearer ".length)),
    ...bodies.flatMap((body) => [body?.token, body?.code_verifier]),
  ].filter((secret) => secret !== undefined);
  // The page may also have begun an attempt with a passkey, whose verifier counts as well.
  expect(new Set(secrets).size).toBeGreaterThanOrEqual(3);
  expect(await filesHolding(client.userData, [...secrets, "731942"])).toEqual([]);
  expect(await client.log()).not.toMatch(new RegExp(`${READY_NUMBER}|ERROR`));
});

test("Google signs in through the browser", async () => {
  const { page, answerProvider } = await startOnService();
  await button(page, "Continue with Google").click();
  await answerProvider("Continue");
  await signedInWindow(page).waitFor();
});

test("after a restart the person is signed in without a sign-in page, also without the service", async () => {
  const first = await startOnService();
  await signInByPhone(first.page);
  await signedInWindow(first.page).waitFor();
  await first.quit();
  const loggedBefore = (await first.log()).length;
  // With the service gone before the restart, the signed-in window can come only from what the
  // device has kept.
  first.service.setOffline(true);
  const { page, service, log } = await first.restart();
  await signedInWindow(page).waitFor();
  // The log runs on over the restart, so its earlier length divides the two runs. The next check
  // shows that the first run did log this step, and that its absence here means something.
  expect((await log()).slice(loggedBefore)).not.toContain('step_id="intro"');
  expect((await log()).slice(0, loggedBefore)).toContain('step_id="intro"');

  // Now the page loses its network as well, which brings the notice. Both have to return before it
  // goes.
  await page.context().setOffline(true);
  const notice = page.getByText("You’re offline");
  await notice.waitFor();
  service.setOffline(false);
  await page.context().setOffline(false);
  await notice.waitFor({ state: "hidden" });
  // One listener means that the event stream came back, and that no second one was left beside it.
  await expect.poll(() => service.events.listeners).toBe(1);
});

test("a rejected refresh token signs the person out", async () => {
  const { page, service, system } = await startOnService();
  // Has to come before the sign-in, so that the tokens handed out there already have this
  // lifetime.
  service.signIn.setTokenLifetime(30);
  await signInByPhone(page);
  await signedInWindow(page).waitFor();
  service.signIn.rejectRefreshTokens(service.accounts.ready);
  await system.sleep();
  await system.wake();
  await signInPage(page).waitFor();
});

test("who signs in after a sign-out finds nothing of the account before", async () => {
  const client = await startSignedIn();
  const { page, service } = client;
  const { uid } = service.accounts.ready;
  const { maya, lisbon } = service.chat.world.threads;
  const ofAccount = ["Half a thought", maya, "Lisbon weekend", uid];
  // Returns those of the texts that are stored. The same list back means that all were found, and
  // an empty one that none was.
  const storedOf = async (texts: readonly string[]) => {
    const stored = await readStorage(page);
    return texts.filter((text) => stored.includes(text));
  };
  // Its chat gets that only when the panel ends.
  await (await openCapture(client)).fill("Another one");
  await client.system.focusWindow();
  await openChat(page, maya);
  await composer(page).fill("Half a thought");
  // Waits until everything is really stored, or the empty result after the sign-out could come
  // from writes that had never happened.
  await expect.poll(() => storedOf(ofAccount)).toEqual(ofAccount);
  await chooseInRowMenu(page, lisbon, "Archive");
  await button(page, "Undo").waitFor();
  await signOut(page);
  await signInPage(page).waitFor();
  expect(addressOf(page)).toBe("/sign-in");
  await expect.poll(() => page.locator("[role=dialog]:not([data-ending-style])").count()).toBe(0);
  // A history of one entry leaves no way back to an address of the account before.
  await expect.poll(() => page.evaluate(() => history.length)).toBe(1);
  await expect.poll(() => storedOf([...ofAccount, "Another one"])).toEqual([]);
  // Of some stores, the browser's files keep what was deleted.
  const texts = ["Maya Okafor", "Half a thought", "Lisbon weekend"];
  await expect.poll(() => filesHolding(join(client.userData, "Default"), texts)).toEqual([]);

  // Watches from before the second sign-in and marks the body if the earlier name turns up even
  // for a moment. A look at the end would miss a name that had flashed by. Setting the mark
  // doesn't call the observer again, as it doesn't watch attributes.
  await page.evaluate(() => {
    const look = () =>
      document.body.textContent.includes("Robin") && document.body.setAttribute("data-leak", "");
    new MutationObserver(look).observe(document.body, {
      subtree: true,
      childList: true,
      characterData: true,
    });
  });
  await signInByPhone(page, "5550100300");
  await page.getByRole("heading", { name: "Let Vesk help with your email" }).waitFor();
  expect(addressOf(page)).toMatch(/^\/onboarding/);
  expect(await page.locator("[data-leak]").count()).toBe(0);
});
