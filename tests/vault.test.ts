/*
 * Checks that the vault opens only after the system's own question is confirmed, and that what it
 * holds stays out of the places it has no business in. Most steps come in pairs: a click raises
 * the system's sheet, and `answerSheet` must settle it before the page goes on. Secrets are
 * entered or revealed first, and at the end the tests search requests, the log and the files in
 * the user's data folder for them. The last test runs two clients on one account to follow the
 * passkey of each.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { type Client, startClient } from "./harness/client";
import { composer, messageRow, openChat, transcript } from "./harness/conversation";
import { filesHolding } from "./harness/files-holding";
import {
  button,
  chooseInSettings,
  signedInWindow,
  signInByPhone,
  signInPage,
  startSignedIn,
} from "./harness/signed-in";
import { untilFocused } from "./harness/until";

const STORED_PASSWORD = "quiet-Harbour 41";
const TYPED_NUMBER = "5555555555554444";
/**
 * The typed number in groups of four, as the field shows it. Searches need both spellings, since
 * neither contains the other.
 */
const SHOWN_NUMBER = "5555 5555 5555 4444";
/**
 * The comma, the quotes, the emoji and the space at the end are all things a careless reader of
 * CSV would lose or split at.
 */
const IMPORTED_PASSWORD = 'paper,Boats "quote" 🦆 ';
/** Only what is the same however a file or a request writes quotes. */
const SECRETS = [STORED_PASSWORD, TYPED_NUMBER, "paper,Boats"];
/**
 * Inside a quoted field a comma is plain text and a doubled quote stands for one, so `""quote""`
 * is read as `"quote"`. Below the header there is a single record, hence "Import 1 login" later
 * on.
 */
const EXPORT = `name,url,username,password,note
Night Market,https://market.example/join,robin,"paper,Boats ""quote"" 🦆 ",Ask for the blue door
`;

test("a person unlocks their vault, reads, adds and imports, and whatever takes them away closes it", async () => {
  const { page, system, quit, userData, log } = await startSignedIn();
  // A set keeps the order in which paths were first added, so the comparison at the end also
  // checks that the card was saved before the import.
  const carriers = new Set<string>();
  page.on("request", (request) => {
    if (SECRETS.some((secret) => request.postData()?.includes(secret)))
      carriers.add(new URL(request.url()).pathname);
  });
  const vault = page.getByRole("dialog", { name: "Vault" });
  await signedInWindow(page).click();
  await page.getByRole("menuitem", { name: "Vault" }).click();
  // Enter goes to whatever has the focus, so this also proves that the vault opens with the focus
  // on its button.
  await untilFocused(button(page, "Unlock"));
  await page.keyboard.press("Enter");
  await system.answerSheet("confirm");
  await openItem(page, "Tax office");

  // Whoever closes the system's question may have left the computer.
  await button(page, "Show").click();
  await system.answerSheet("cancel");
  // Cancelling the question about one password has locked the whole vault, yet the item is still
  // the open one after unlocking.
  await button(page, "Unlock").click();
  await system.answerSheet("confirm");
  // Unlocking is not enough to see a password: showing it takes a confirmation of its own.
  await button(page, "Show").click();
  await system.answerSheet("confirm");
  await vault.getByText(STORED_PASSWORD).waitFor();
  // The button "Unlock" is the sign that the lock has happened, and only then is the page
  // searched. `textContent` includes hidden elements, so covering the item up would not pass. The
  // helper ends with the vault unlocked again and leaves it to the caller to check what came back.
  const comeBackAfter = async (leave: () => Promise<unknown>) => {
    await leave();
    await button(page, "Unlock").waitFor();
    expect(await page.locator("body").textContent()).not.toMatch(/Tax office|quiet-Harbour/);
    await system.activateApplication();
    await button(page, "Unlock").click();
    await system.answerSheet("confirm");
  };
  // The methods are handed over without their object, so they must work without `this`.
  for (const leave of [system.sleep, system.lockScreen, system.leaveApplication]) {
    await comeBackAfter(leave);
    // Waiting for the heading first makes the count below meaningful, since a page that is still
    // empty would hold no password either.
    await vault.getByRole("heading", { name: "Tax office" }).waitFor();
    expect(await vault.getByText(STORED_PASSWORD).count()).toBe(0);
  }
  await button(page, "Back").click();

  await openItem(page, "Travel card");
  // Typed but not saved. The draft must outlast the lock, and 5555555555554444 comes back as 5555
  // 5555 5555 4444.
  await vault.getByLabel("Card number").fill(TYPED_NUMBER);
  await comeBackAfter(system.leaveApplication);
  await expect(vault.getByLabel("Card number").inputValue()).resolves.toBe(SHOWN_NUMBER);
  await button(page, "Save").click();
  await button(page, "Back").click();

  await button(page, "Import").click();
  await system.answerSheet("cancel");
  const file = vault.getByRole("button", { name: "Choose a password file" });
  // `setInputFiles` writes to the input directly and would not wait for the button, so the wait
  // for it to be enabled has to be spelled out.
  await file.and(page.locator(":not([aria-disabled=true])")).waitFor();
  await vault
    .locator("input[type=file]")
    .setInputFiles({ name: "export.csv", mimeType: "text/csv", buffer: Buffer.from(EXPORT) });
  await button(page, "Import 1 login").click();
  await button(page, "Done").click();
  await openItem(page, "Night Market");
  await button(page, "Show").click();
  await system.answerSheet("confirm");
  await vault.getByText(IMPORTED_PASSWORD.trim()).waitFor();

  await button(page, "Back to app").click();
  await vault.waitFor({ state: "detached" });
  // The typed card and the imported login each left the page by one path, and no other request
  // with a body held a secret.
  expect([...carriers]).toEqual(["/api/v1/wallet/items/travel-card/fill", "/api/v1/wallet/import/login"]);
  // The note of the imported login isn't among SECRETS, so the log is searched for it separately.
  expect(await log()).not.toContain("blue door");
  await quit();
  // Searched after the quit, so that whatever the client writes as it ends is covered too.
  expect(await filesHolding(userData, [...SECRETS, SHOWN_NUMBER])).toEqual([]);
});

test("the window is missing in pictures of the screen for as long as a secret shows in it", async () => {
  const client = await startSignedIn();
  const { page, system } = client;
  // Returns the poll without a matcher. The caller adds `toBe` and must await it, or nothing is
  // checked.
  const isMissing = () => expect.poll(async () => (await system.windows())[0]?.isProtected);
  await openVault(client);
  await system.answerSheet("confirm");
  await openItem(page, "Tax office");
  // An open item with its password still hidden is no reason for protection, which gives the later
  // `true` its meaning.
  await isMissing().toBe(false);
  await button(page, "Show").click();
  await system.answerSheet("confirm");
  await page.getByText(STORED_PASSWORD).waitFor();
  await isMissing().toBe(true);
  await button(page, "Back").click();
  await isMissing().toBe(false);

  await openItem(page, "Travel card");
  await page.getByLabel("Card number").fill(TYPED_NUMBER);
  // A number being typed counts as a secret too, before it is saved anywhere.
  await isMissing().toBe(true);
  await system.chooseMenuItem("View", "Reload");
  // Reload and quit both have to ask while something is unsaved, and "Keep editing" must leave the
  // field as it was.
  await system.answerMessageBox("Keep editing");
  await system.chooseMenuItem("Vesk", "Quit Vesk");
  await system.answerMessageBox("Keep editing");
  expect(await page.getByLabel("Card number").inputValue()).toBe(SHOWN_NUMBER);
  await system.chooseMenuItem("View", "Reload");
  await system.answerMessageBox("Discard");
  await isMissing().toBe(false);
  // After "Discard" nothing is unsaved, so this quit goes through with no box to answer.
  expect(await client.quit()).toBe(0);
});

test("the assistant gets what it lacks of the vault from its owner, and the chat none of it", async () => {
  const { page, service, system, quit, userData } = await startSignedIn();
  const thread = service.chat.createThread({ kind: "group", title: "Errands", people: ["maya"] });
  await openChat(page, thread);
  service.chat.write({ thread, by: "maya", text: "@vesk sign me up" });
  await page.getByText("Vesk asked Maya to fill in market.example").waitFor();
  // Maya asked, so the person at this client only reads about it. The text above is awaited first,
  // because a count doesn't wait.
  expect(await button(page, "Add login").count()).toBe(0);

  // Unlike Maya's message this one names no writer, and it does bring up a button for the person.
  // The sheet is confirmed here, so callers go on with an open form.
  const ask = async (text: string, action: string) => {
    service.chat.write({ thread, text: `@vesk ${text}` });
    await button(page, action).click();
    await system.answerSheet("confirm");
  };
  await ask("sign me up", "Add login");
  await button(page, "Make a strong password").click();
  // Read before saving, because the form goes away and the password is needed for the searches at
  // the end.
  const password = await page.getByRole("textbox", { name: "New password" }).inputValue();
  expect(password).toMatch(/^[\w!.-]{12,24}$/);
  // The browser itself tries again when a connection breaks off that it has used before.
  service.faults.next("POST api/v1/wallet/items/:item/fill", { lose: "answer", times: 2 });
  // The double click comes on top of two lost answers, so the same save may be sent several times.
  // A locator that finds two elements makes `waitFor` fail, so a second "Login saved" in view
  // would be noticed.
  await button(page, "Save").dblclick();
  await messageRow(page, "I’m going on").waitFor();
  await transcript(page).getByText("Login saved").waitFor();

  await ask("log in for me", "Add login");
  await button(page, "Reset password instead").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Send" }).click();
  await messageRow(page, "I’ve asked for a new password there.").waitFor();

  await ask("pay with my card", "Add card");
  const number = page.getByRole("textbox", { name: "Card number" });
  await number.fill(TYPED_NUMBER);
  // Somebody who hasn't noticed the lock types on, and the chat would take it for a message.
  await system.leaveApplication();
  await number.waitFor({ state: "detached" });
  await system.activateApplication();
  await page.keyboard.type("12/34");
  // The keys went to whatever had the focus after the lock, and none of them may end up in the
  // message field.
  expect(await composer(page).inputValue()).toBe("");
  await openChat(page, service.chat.world.threads.maya);
  await openChat(page, thread);
  await button(page, "Add card").click();
  await system.answerSheet("confirm");
  // The number outlasted both the lock and a visit to another chat.
  expect(await number.inputValue()).toBe(SHOWN_NUMBER);
  // Nobody can tell what became of it for as long as the vault can't be read either.
  for (const route of ["POST api/v1/wallet/items/:item/fill", "GET api/v1/wallet/items"])
    service.faults.next(route, { refuse: { status: 500 }, times: 100 });
  // With 100 refusals on both routes, neither a retry nor a look into the vault can settle whether
  // the card was saved.
  await button(page, "Save").click();
  await page.getByRole("alert").filter({ hasText: "may or may not have been saved" }).waitFor();
  await page.keyboard.press("Escape");
  await messageRow(page, "may or may not have been saved").waitFor();
  await button(page, "Add card").waitFor({ state: "detached" });
  service.faults.clear();
  // Once the vault can be read again the client offers the card anew, with the number still filled
  // in.
  await button(page, "Add card").click();
  await system.answerSheet("confirm");
  expect(await number.inputValue()).toBe(SHOWN_NUMBER);
  await page.getByRole("textbox", { name: "Expiry date" }).fill("1234");
  await button(page, "Save").click();
  await transcript(page).getByText("Card saved").waitFor();

  // `JSON.stringify` gives undefined for a request without a body, hence the optional call.
  const told = service.requests.filter(({ body }) =>
    [password, TYPED_NUMBER].some((secret) => JSON.stringify(body)?.includes(secret)),
  );
  // Comparing sets fails both when a secret went elsewhere and when no request carried one, so the
  // search can't pass by finding nothing.
  expect(new Set(told.map(({ path }) => path.split("/").at(-1)))).toEqual(new Set(["fill"]));

  // Nothing leads to what was typed for a chat that is gone, and a quit asks nothing about it.
  await ask("sign me up", "Add login");
  await page.getByRole("textbox", { name: "New password" }).fill("half a");
  service.chat.deleteThread({ thread });
  await page.getByText("This chat isn’t available.").waitFor();
  await quit();
  expect(await filesHolding(userData, [password, TYPED_NUMBER, SHOWN_NUMBER])).toEqual([]);
});

test("each computer shows passwords by a passkey of its own, and a lost one's goes from any other", async () => {
  const first = await startSignedIn();
  const { service } = first;
  // A second credential for the same account lets both clients be signed in at once.
  const signedIn = service.signIn.issueCredential(service.accounts.ready);
  const second = await startClient({ service: service.address, signedIn });
  const passkeys = () => service.passkeys.of(service.accounts.ready).length;
  // Only clicks. The sheet that follows differs from case to case, so the caller answers it.
  const showPassword = ({ page }: Client) => button(page, "Show").click();
  await openVault(first);
  await first.system.answerSheet("confirm");
  await openItem(first.page, "Tax office");
  await showPassword(first);
  await first.system.answerSheet("confirm");
  await first.page.getByText(STORED_PASSWORD).waitFor();

  await openVault(second);
  await second.system.answerSheet("confirm");
  await openItem(second.page, "Tax office");
  await showPassword(second);
  await expect.poll(second.system.sheet).toMatchObject({ detail: "This computer holds no passkey for it." });
  await second.system.answerSheet("cancel");
  await button(second.page, "Add").waitFor();
  await button(second.page, "Add").click();
  await second.page.getByRole("button", { name: "Send a code to" }).click();
  // Asking for a code must not create a passkey yet. The count goes from 1 to 2 only after the
  // code and the confirmation.
  expect(passkeys()).toBe(1);
  await second.page.getByRole("textbox", { name: "Code" }).fill("000000");
  await second.system.answerSheet("confirm");
  await showPassword(second);
  await second.system.answerSheet("confirm");
  await second.page.getByText(STORED_PASSWORD).waitFor();
  expect(passkeys()).toBe(2);

  // The first computer is lost.
  await button(second.page, "Back to app").click();
  await chooseInSettings(second.page, "Privacy");
  await second.page.getByText("This device · Added").waitFor();
  // Two passkeys are listed, and the first is that of the lost computer, as its own client finds
  // out below. Removing it also signs this client out.
  await button(second.page, "Remove Vesk").first().click();
  await second.page.getByRole("alertdialog").getByRole("button", { name: "Remove" }).click();
  await second.system.answerSheet("confirm");
  await signInPage(second.page).waitFor();
  expect(passkeys()).toBe(1);

  // The lost computer still shows the password it had revealed, so it has to be hidden before the
  // passkey is needed again.
  await button(first.page, "Hide").click();
  await showPassword(first);
  await expect.poll(first.system.sheet).toMatchObject({ detail: "This computer holds no passkey for it." });
  await first.system.answerSheet("cancel");
  await button(first.page, "Add").waitFor();

  await signInByPhone(second.page);
  await signedInWindow(second.page).waitFor();
  await chooseInSettings(second.page, "Privacy");
  // No `first()` this time: a single entry is left, and the click would fail if there were more.
  await button(second.page, "Remove Vesk").click();
  await second.page.getByRole("alertdialog").getByRole("button", { name: "Remove" }).click();
  await second.system.answerSheet("confirm");
  await signInPage(second.page).waitFor();
  expect(passkeys()).toBe(0);
});

/**
 * Returns while the system's sheet is still open, so each caller has to answer it next.
 */
async function openVault({ page }: Client): Promise<void> {
  await signedInWindow(page).click();
  await page.getByRole("menuitem", { name: "Vault" }).click();
  await button(page, "Unlock").click();
}

/**
 * The text may match any part of a row, so the name must occur in one row only.
 */
const openItem = (page: Page, name: string) =>
  page.getByRole("listitem").filter({ hasText: name }).getByRole("button").click();
