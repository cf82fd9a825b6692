/*
 * Checks where the client's words come from, first with a German system and then in a marked
 * language, where text that bypasses the catalogue can be told apart. startMarked prepares such a
 * client, the walks lead it from screen to screen, and expectOnlyMarkedTexts asks at the very end,
 * of each open page, what was left unmarked. The signed-in walk also runs a watcher inside the
 * page, which gathers badly placed controls in a set on the window. That watcher has to be in
 * place before the walk begins, and the set is read only after it.
 */
import { expect, inject, test, vi } from "vitest";
import { findMovingAreas, type MovingAreas } from "@/stand-ins/desktop/moving-areas";
import { CARD_STATES } from "./harness/card-states";
import { startClient } from "./harness/client";
import { lookUpwards, openChat, transcript } from "./harness/conversation";
import { modulesOf, readFirstScreen } from "./harness/first-screen";
import { MARKED_LANGUAGE, markTexts, unmarkedTexts } from "./harness/marked-texts";
import {
  button,
  type ClientOnService,
  signedInWindow,
  signInByPhone,
  signInPage,
  startOnService,
} from "./harness/signed-in";
import { START_WAIT } from "./harness/until";

/**
 * The lookahead leaves out the English catalogue: renderer/locales/de.ts matches and
 * renderer/locales/en.ts does not, so English may be loaded along with a translation without
 * upsetting the comparison.
 */
const TRANSLATION = /^renderer\/locales\/(?!en\.)[\w-]+\.ts$/;

test("page and menus speak the system's language, and the page English where the translation is missing", async () => {
  const { page, system, log } = await startClient({ environment: { LC_ALL: "de_DE.UTF-8" } });
  const { files } = await readFirstScreen(page.getByRole("heading", { name: "Willkommen bei Vesk" }));
  const loaded = await modulesOf(inject("clientFolder"), files);
  // The whole list is compared, so a second translation loaded for the first screen fails here
  // too.
  expect(loaded.filter((module) => TRANSLATION.test(module))).toEqual(["renderer/locales/de.ts"]);
  expect((await system.menu()).map(({ label }) => label)).toContain("Bearbeiten");

  // A route catches only requests made after it is set, so it comes before the reload. Aborting
  // the German chunk makes the translation fail to load while the rest of the page still arrives.
  await page.route(/\/assets\/de-[^/]+\.js$/, (route) => route.abort());
  await page.reload();
  await signInPage(page).waitFor();
  // Its direction and its voice for screen readers are then those of English.
  expect(await page.locator("html").getAttribute("lang")).toBe("en");
  const warning = "Could not load the translated copy; showing English";
  await expect.poll(log).toContain(warning);
  // Splitting at a text that occurs once gives two parts, so a length of 2 means the warning was
  // logged exactly once. The poll before it gives the log time to receive the line.
  expect((await log()).split(warning)).toHaveLength(2);
});

test("a newcomer's steps take their words from the catalogue", async () => {
  const client = await startMarked();
  await goThroughOnboarding(client);
  await expectOnlyMarkedTexts(client);
});

test("the screens of somebody who has signed in take their words from the catalogue, and let every control be pressed", async () => {
  const client = await startMarked();
  // Set up before the sign-in, so that the sign-in's own screens are watched as well.
  await noteDeadControls(client);
  await signInByPhone(client.page);
  await signedInWindow(client.page).waitFor();
  await lookAtChats(client);
  await lookAtWindows(client);
  await lookAtDialogs(client);
  await expectOnlyMarkedTexts(client);
  // The set is a global of the page that TypeScript doesn't know, hence the string. Spreading it
  // gives an array that can be handed over, and a failure then names the controls. A new page load
  // would begin with an empty set.
  expect(await client.page.evaluate("[...deadControls]")).toEqual([]);
  // A long way, on a busy machine.
}, 400_000);

async function startMarked(): Promise<ClientOnService> {
  const client = await startOnService({ parameters: [MARKED_LANGUAGE] });
  await markTexts(client.page.context());
  // The page was already loaded when its context was prepared, so it loads once more to be under
  // the marking from its start.
  await client.page.reload();
  return client;
}

async function expectOnlyMarkedTexts({ pages }: ClientOnService): Promise<void> {
  // This takes in every page still open, among them the capture panel that lookAtWindows leaves
  // behind. Comparing the flattened texts with an empty list makes a failure print the texts
  // themselves.
  const unmarked = await Promise.all(pages().map(unmarkedTexts));
  expect(unmarked.flat()).toEqual([]);
}

/** From now on the page notes the controls that lie, if only in part, where a press moves the window instead. */
async function noteDeadControls({ page }: ClientOnService): Promise<void> {
  // Both functions are pasted in as source text, and the first is called with the second as its
  // argument. They must therefore stand on their own: an import or a constant of this module would
  // be undefined in the page.
  const script = `(${watchControls})(${findMovingAreas})`;
  // The init script reaches only documents loaded later, and the evaluate after it covers the one
  // that is already there.
  await page.context().addInitScript(script);
  await page.evaluate(script);
}

/** Runs in the page. */
function watchControls(findAreas: typeof findMovingAreas): void {
  // Init scripts run in frames too; only the topmost document keeps watch.
  if (window.parent !== window) return;
  const CONTROLS = "button, a[href], input, textarea, select, [role=separator][tabindex], [contenteditable]";
  const deadControls = new Set<string>();
  const isDead = (control: Element, isInArea: MovingAreas) => {
    const { left, top, width, height } = control.getBoundingClientRect();
    // Five points spread from one pixel inside one edge to one pixel inside the other. A start of
    // 100 and a length of 42 give 101, 111, 121, 131 and 141, so an area that merely touches the
    // border doesn't count.
    const along = (start: number, length: number) =>
      [0, 0.25, 0.5, 0.75, 1].map((share) => start + 1 + share * (length - 2));
    // Tries the grid of 25 points. A point counts only if it lies in a moving area and the
    // control, or something within it, is what is on top there. Covered controls and those outside
    // the viewport are thereby passed over, since contains(null) is false.
    return along(left, width).some((x) =>
      along(top, height).some((y) => isInArea(x, y) && control.contains(document.elementFromPoint(x, y))),
    );
  };
  const look = () => {
    const areas = findAreas();
    for (const control of document.querySelectorAll(CONTROLS)) {
      // Falls back from the label to the text and then to the markup, as an empty string counts as
      // missing. The set keeps a name once, however often the control is seen.
      const name = control.ariaLabel || control.textContent || control.outerHTML;
      if (isDead(control, areas)) deadControls.add(name);
    }
  };
  // Hung on the window so that the tests can read the set, and take a look at a moment of their
  // own choosing, as lookAtChats does.
  Object.assign(window, { deadControls, noteDeadControls: look });
  // Often enough to see each screen of a test at rest.
  setInterval(look, 200);
}

async function goThroughOnboarding({ page, system, answerProvider }: ClientOnService): Promise<void> {
  // This number leads into the newcomer's steps, whereas the signed-in walk gives none and lands
  // straight in its window.
  await signInByPhone(page, "5550105001");
  await button(page, "Connect Gmail").click();
  await answerProvider("studio@example.com");
  await button(page, "Set up Touch ID").click();
  await system.answerSheet("confirm");
  await page.getByRole("textbox", { name: "Your name" }).fill("Nora Quill");
  await page.keyboard.press("Enter");
  await page.getByRole("heading", { name: "Add a photo" }).waitFor();
  await button(page, "Skip").click();
  await button(page, "Connect Google Calendar").click();
  await answerProvider("studio@example.com");
  await button(page, "Continue").click();
  await button(page, "Skip").click();
  await button(page, "Turn on notifications").click();
  await signedInWindow(page).waitFor();
}

async function lookAtChats({ page, service }: ClientOnService): Promise<void> {
  const { chat } = service;
  const { lisbon, apps } = chat.world.threads;
  await openChat(page, lisbon);
  await page.locator("header h1 button").click();
  await page.locator("main [role=complementary]").getByText("Proactivity").first().waitFor();

  await openChat(page, apps);
  await page.getByRole("list", { name: "Apps" }).getByRole("button", { name: "World clock" }).click();
  await page.getByRole("complementary", { name: "World clock" }).waitFor();

  const cards = chat.createThread({ kind: "private", title: "Cards" });
  for (const text of Object.values(CARD_STATES).flat()) chat.write({ thread: cards, text });
  // A chat opens at its first unread message, and the way up begins at the last one.
  chat.read({ thread: cards });
  await openChat(page, cards);
  // Places that are still empty stand for cards that haven't been drawn.
  const loadingCards = transcript(page).locator("[class*=_place_]:empty");
  // The notes are taken by hand once the cards have filled, because a stop on the way up may be
  // over before the watcher's next look, up to 200 ms later.
  await lookUpwards(page, chat.messages({ thread: cards })[0]?.id, async () => {
    await expect.poll(() => loadingCards.count()).toBe(0);
    await page.evaluate("noteTexts(), noteDeadControls()");
  });
}

/** The dialogs that the account's menu opens, and each of their sections. */
async function lookAtDialogs({ page, service, system }: ClientOnService): Promise<void> {
  const openDialog = async (entry: string) => {
    await signedInWindow(page).click();
    await page.getByRole("menuitem", { name: entry, exact: true }).click();
    await page.getByRole("dialog").waitFor();
  };
  const openSections = async (rail: string) => {
    const sections = page.getByRole("navigation", { name: rail }).getByRole("button");
    // all() doesn't wait. Without this line it could return an empty list, and the loop would pass
    // without opening anything.
    await sections.first().waitFor();
    // The first goes back, and the settings' last signs out.
    for (const section of (await sections.all()).slice(1)) {
      // Decided by the text and not by the place, so a rail without such an entry has its last
      // section opened too.
      if ((await section.innerText()).includes("Sign out")) continue;
      await section.click();
      await expect.poll(() => page.locator("[role=dialog] [aria-busy=true]").count()).toBe(0);
    }
    // Once the rail is gone, the next openDialog can reach the account's button again.
    await sections.first().click();
    await sections.first().waitFor({ state: "detached" });
  };

  await openDialog("Settings");
  await openSections("Settings sections");

  await openDialog("Vault");
  await button(page, "Unlock").click();
  await system.answerSheet("confirm");
  await openSections("Vault sections");

  await openDialog("New workspace");
  await page.keyboard.press("Escape");

  service.chat.letIntoWorkspace();
  await signedInWindow(page).click();
  await page.getByRole("menuitemradio", { name: "Harbour Press" }).click();
  await openDialog("Membership");
  await openSections("Workspace sections");
}

async function lookAtWindows({ page, pages, service, system }: ClientOnService): Promise<void> {
  await page.keyboard.press("Meta+k");
  await page.getByRole("dialog", { name: "Command menu" }).waitFor();
  await page.keyboard.press("Escape");

  await openChat(page, service.chat.world.threads.maya);
  await button(page, "Call Maya").click();
  await page.getByRole("region", { name: /^Call: / }).waitFor();

  await system.pressGlobalShortcut("Alt+W");
  // find gives undefined until the panel's page exists, and waitUntil returns the first truthy
  // result, which is the page itself.
  const panel = await vi.waitUntil(() => pages().find((each) => each.url().endsWith("/capture")), START_WAIT);
  await panel.getByRole("textbox", { name: "Message" }).waitFor();
}
