/*
 * Breaks one thing at a time, such as a request, a browser database, a stored credential or a
 * script, and checks that the client names the trouble and gets over it. Most tests follow one
 * path: bring in the fault, wait for its message, take the fault away, press the offered button
 * and wait for the usual window. The fault has to be gone before the button is pressed, or the
 * retry would meet it again.
 */
import { mkdir, readdir, readFile, rm } from "node:fs/promises";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect, inject, test } from "vitest";
import { GLOBAL_CLOCK } from "@/stand-ins/service/clock";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { composer } from "./harness/conversation";
import {
  button,
  signedInWindow,
  signInByPhone,
  signInPage,
  signOut,
  startOnService,
  startSignedIn,
} from "./harness/signed-in";

const failure = (page: Page, text: string) => page.getByRole("alert").getByText(text);

test("a refused sign-in is repaired by trying again", async () => {
  const { page, service } = await startOnService();
  // A first refusal only renews the token.
  service.faults.next("GET api/v1/me", { refuse: { status: 401 }, times: 2 });
  await signInByPhone(page);
  await failure(page, "couldn’t check your sign-in").waitFor();
  await button(page, "Try again").click();
  await signedInWindow(page).waitFor();
});

test("a first start whose every read is refused once, and one in an outage, end as an undisturbed one does", async () => {
  const began = Date.now();
  const undisturbed = await startSignedIn();
  const reads = () =>
    new Set(undisturbed.service.requests.flatMap(({ method, path }) => (method === "GET" ? path : [])));
  let last = { count: -1, at: 0 };
  // Tells how long no new path has been read. With 40 paths seen at 0 ms and still 40 at 2,100 ms
  // it returns 2,100 and the wait ends; a 41st at 1,900 ms sets it back to 0. The count starts at
  // -1 so that the first call always starts the clock.
  const restMs = () => {
    const count = reads().size;
    if (count !== last.count) last = { count, at: Date.now() };
    return Date.now() - last.at;
  };
  await expect.poll(restMs).toBeGreaterThan(2_000);

  // Each service's history is as old as the service, and noon may have come since.
  const lateBy = Date.now() - began;
  // If the first start took 9 seconds to settle, this clock runs 9 seconds behind, so the second
  // service begins at the same time of day as the first did.
  const clock = { ...GLOBAL_CLOCK, now: () => Date.now() - lateBy };
  // Handed to the start so that the faults are in place before the page reads anything. Each path
  // fails once, and its second read succeeds.
  const refuse = ({ faults }: ServiceStandIn) => {
    for (const path of reads()) faults.next(`GET ${path}`, { refuse: { status: 503 } });
  };
  const { page, service } = await startSignedIn({}, refuse, { clock });
  // Only now: on a busy machine, its last pictures may come after a longer pause than that.
  const shown = await lookAt(undisturbed.page);
  await undisturbed.kill();
  await expect.poll(() => lookAt(page)).toEqual(shown);

  service.faults.setOffline(true);
  await page.reload();
  await page.getByText("Vesk can’t be reached").waitFor();
  service.faults.setOffline(false);
  await expect.poll(() => lookAt(page)).toEqual(shown);
});

/**
 * Reduces a page to what two clients must have in common. Times such as 9:41 are cut out, and
 * pictures are only counted, leaving out those with a width of 0, which haven't loaded.
 */
async function lookAt(page: Page) {
  const pictures = await page.evaluate(() => Array.from(document.images, ({ naturalWidth }) => naturalWidth));
  const text = await page.locator("body").ariaSnapshot();
  return { text: text.replace(/\d+:\d\d/g, ""), pictures: pictures.filter(Boolean).length };
}

test("a connection that is lost during the first start repairs itself", async () => {
  const { page, service } = await startOnService();
  service.faults.next("GET api/v1/me", { lose: "request", times: Number.POSITIVE_INFINITY });
  await signInByPhone(page);
  await failure(page, "couldn’t load your account").waitFor();
  // No button is pressed after this: unlike a refusal, a lost connection is tried again by the
  // page itself.
  service.faults.clear();
  await signedInWindow(page).waitFor();
});

test("what fails on this device at a start is repaired by trying again, once the fault is gone", async () => {
  const { page } = await startSignedIn();
  // Runs before the page's own scripts at each load. The fault is looked up at every call and kept
  // in sessionStorage, which outlasts a reload, so it can be switched on before the reload and off
  // without another. Only names with the chosen prefix fail.
  await page.addInitScript(`
    const refuse = (owner, name, prefix) => owner[name] = new Proxy(owner[name], {
      apply: (call, self, values) => (check(values[0], prefix), Reflect.apply(call, self, values)),
      construct: (Class, values) => (check(values[0], prefix), new Class(...values)),
    });
    const check = (name, prefix) => {
      if (name.startsWith(prefix) && sessionStorage.fault === prefix) throw new Error("Out of order");
    };
    refuse(IDBFactory.prototype, "open", "duvo-chat:");
    refuse(window, "BroadcastChannel", "duvo:chat-drafts:");
  `);
  for (const [fault, text] of [
    ["duvo-chat:", "couldn’t open its data"],
    ["duvo:chat-drafts:", "couldn’t finish starting"],
  ] as const) {
    await page.evaluate((prefix) => sessionStorage.setItem("fault", prefix), fault);
    await page.reload();
    await failure(page, text).waitFor();
    await page.evaluate(() => sessionStorage.clear());
    await button(page, "Try again").click();
    await signedInWindow(page).waitFor();
  }
});

test("data of a newer version leads to that version, and a sign-out says that it may delete what it can't count", async () => {
  const { page } = await startSignedIn();
  await page.evaluate(async () => {
    // The colon matters: without it the prefix would also match “duvo-chat-cache:”.
    const { name = "" } =
      (await indexedDB.databases()).find((each) => each.name?.startsWith("duvo-chat:")) ?? {};
    // Raises the stored version to 99, after which a browser refuses to open the database with any
    // lower number. Success comes only once older connections have closed.
    await new Promise((resolve) => indexedDB.open(name, 99).addEventListener("success", resolve));
  });
  await page.reload();
  await failure(page, "A newer version of Vesk").waitFor();
  await button(page, "Update now").waitFor();

  await button(page, "Sign out").click();
  const question = page.getByRole("alertdialog");
  await question.getByText("couldn’t check for unsent messages").waitFor();
  await question.getByRole("button", { name: "Sign out" }).click();
  // Signing in again shows that the newer data no longer stands in the way.
  await signInByPhone(page);
  await signedInWindow(page).waitFor();
});

test("a sign-out that can't remove the credential says so, and is finished by trying again", async () => {
  const { page, userData } = await startSignedIn();
  const [name = ""] = await readdir(join(userData, "auth"));
  const credential = join(userData, "auth", name);
  await rm(credential);
  // A folder in the credential's place makes an ordinary file removal fail.
  await mkdir(credential);
  await signOut(page);
  await failure(page, "couldn’t finish signing you out").waitFor();
  // Now nothing is left to remove, and the second try has to accept that as done.
  await rm(credential, { recursive: true });
  await button(page, "Try again").click();
  await signInPage(page).waitFor();
});

test("a keychain that refuses keeps the sign-in for a start at which it doesn't", async () => {
  const refused = await (await startSignedIn()).restart({ environment: { VESK_KEYCHAIN: "unavailable" } });
  await failure(refused.page, "secure storage").waitFor();
  await button(refused.page, "Restart Vesk").waitFor();
  // This restart leaves out the refusing keychain. No sign-in step comes before the window, so the
  // stored credential must have survived the refusal.
  await signedInWindow((await refused.restart()).page).waitFor();
});

test("a sign-out at a start that never learned who was signed in still clears their chats", async () => {
  const { page } = await (await startSignedIn()).restart({ environment: { VESK_KEYCHAIN: "unavailable" } });
  // Joined into one string, so that a check for a prefix also finds it inside a longer name.
  const databases = () =>
    page.evaluate(async () => String((await indexedDB.databases()).map(({ name }) => name)));
  await failure(page, "secure storage").waitFor();
  // Makes sure that the cache is there to begin with; otherwise its absence later would prove
  // nothing.
  expect(await databases()).toContain("duvo-chat-cache:");
  await button(page, "Sign out").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Sign out" }).click();
  await signInPage(page).waitFor();
  await expect.poll(databases).not.toContain("duvo-chat-cache:");
  // Nobody was asked about the unsent work, so it waits for the person's return.
  expect(await databases()).toContain("duvo-chat:");
});

// The signed-in script also holds the account's error screen.
test.each(["workspace-shell", "signed-in", "conversation"])(
  "code that doesn't load is repaired by trying again: %s",
  async (module) => {
    const { page } = await startSignedIn();
    // Only a page that has fully loaded once is reloaded, so the failure below comes from the
    // blocked script.
    await composer(page).waitFor();
    await page.route(`**/${module}-*.js`, (route) => route.abort());
    await page.reload();
    await failure(page, "Something went wrong").waitFor();
    await page.unrouteAll();
    await button(page, "Try again").click();
    await composer(page).waitFor();
  },
);

test("a page that was built for another service than its host refuses to start", async () => {
  const { page, log } = await startOnService();
  // Serves the built scripts from disk with another port in the service's address. The host keeps
  // the original one, so the two disagree from the reload on.
  await page.route("**/*.js", async (route) => {
    const script = await readFile(
      join(inject("clientFolder"), "pages", new URL(route.request().url()).pathname),
      "utf8",
    );
    await route.fulfill({
      contentType: "text/javascript",
      body: script.replaceAll("127.0.0.1:7810", "127.0.0.1:7811"),
    });
  });
  await page.reload();
  await page.getByText("Something went wrong").waitFor();
  await expect.poll(log).toContain("Desktop configuration does not match the renderer");
});
