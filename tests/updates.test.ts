/*
 * Publishes versions on a test service and follows the client as it finds, offers and applies them
 * across restarts. A client that wants to come back ends with RELAUNCH, and the test then calls
 * `restart`, which yields a new handle. From then on the steps must use the newest handle, while
 * the one service and what it has published last through the whole test. The first test covers
 * refusal, drafts, calls and an outdated version, the second the exchange with the Windows
 * installer.
 */
import { readdir } from "node:fs/promises";
import type { Page } from "playwright-core";
import { expect, test, vi } from "vitest";
import { composer, openChat, untilOpen } from "./harness/conversation";
import { deleteSlowly } from "./harness/delete-slowly";
import {
  button,
  type ClientOnService,
  signedInWindow,
  signInByPhone,
  startOnService,
  startSignedIn,
} from "./harness/signed-in";
import { START_WAIT } from "./harness/until";

/** The client ends with this code when it wants to be started again. */
const RELAUNCH = 75;
/**
 * Every start whose exit code is checked against RELAUNCH needs this, so it is passed again at
 * each such restart.
 */
const environment = { VESK_RELAUNCH_CODE: String(RELAUNCH) };

const banner = (page: Page) => page.getByText("A new version of Vesk is ready.");
const notice = (page: Page, version: string) => page.getByText(`Vesk is updated to version ${version}`);

test("an update is offered once it is whole, and leads back to the same chat with its draft", async () => {
  const first = await startOnService({ environment });
  const { page, service } = first;
  const { lisbon } = service.chat.world.threads;
  await signInByPhone(page);
  await openChat(page, lisbon);

  // The damaged version comes first and must end in a log entry only. The good one then gets a
  // higher number, so the two can't be confused.
  service.updates.publish("7.0.0", { hasWrongChecksum: true });
  await checkForUpdates(first);
  await expect.poll(first.log).toContain("The updater failed");
  await expect.poll(() => updateItem(first)).toBe("Check for Updates…");
  expect(await banner(page).count()).toBe(0);

  service.updates.publish("7.0.1");
  await checkForUpdates(first);
  await banner(page).waitFor();
  // The same menu item that read "Check for Updates…" a moment ago has changed its label, which is
  // why `updateItem` searches by pattern.
  expect(await updateItem(first)).toBe("Restart to Update");
  await composer(page).fill("Shall we take the tram?");
  await button(page, "Call group").click();
  const leave = button(page, "Leave call").first();
  await leave.waitFor();
  const updateNow = () => page.evaluate("desktopBridge.updateNow()");
  // With a call running, both ways of asking must lead to the question, and "Later" must leave the
  // call as it was.
  for (const ask of [() => button(page, "Restart").click(), updateNow]) {
    // Not awaited yet, because the request may settle only once the message box has its answer.
    const asking = ask();
    await first.system.answerMessageBox("Later");
    await asking;
    await leave.waitFor();
  }
  // The deletion is still under way when the restart is asked for. It is looked at only after the
  // exit, so the client has to finish it before it ends.
  const isDeleted = await deleteSlowly(first, lisbon);
  await first.system.chooseMenuItem("Vesk", "Restart to Update");
  await first.system.answerMessageBox("Restart");
  expect(await first.exitCode).toBe(RELAUNCH);
  expect(isDeleted()).toBe(true);

  const updated = await first.restart({ environment });
  await notice(updated.page, "7.0.1").waitFor();
  await untilOpen(updated.page, lisbon);
  expect(await composer(updated.page).inputValue()).toBe("Shall we take the tram?");

  // The running 7.0.1 is now below the minimum of 8.0.0, so the next start must block both the
  // window and the panel.
  service.settings.updateStatus.min_supported_version = "8.0.0";
  const outdated = await updated.restart({ environment });
  await outdated.page.getByRole("heading", { name: "Time for an update" }).waitFor();
  await outdated.system.pressGlobalShortcut("Alt+W");
  const isPanel = (each: Page) => each.url().endsWith("/capture");
  // `find` gives undefined until the panel's page exists, and `waitUntil` goes on for as long as
  // it gets that.
  const panel = await vi.waitUntil(() => outdated.pages().find(isPanel), START_WAIT);
  await panel.getByText("This version of Vesk is no longer supported.").waitFor();
  expect(await notice(outdated.page, "7.0.1").count()).toBe(0);

  service.updates.publish("8.0.0");
  await button(outdated.page, "Update now").click();
  expect(await outdated.exitCode).toBe(RELAUNCH);
  const current = await outdated.restart();
  await notice(current.page, "8.0.0").waitFor();
  await signedInWindow(current.page).waitFor();
});

test("on Windows, the installer waits for the client and brings it back, and a mere relaunch starts none", async () => {
  const environment = { VESK_RELAUNCH_CODE: String(RELAUNCH), VESK_PLATFORM: "win32" };
  const first = await startSignedIn({ environment });
  const { service } = first;
  service.updates.publish("7.0.1");
  await checkForUpdates(first);
  await banner(first.page).waitFor();
  // The page may be gone before it has an answer.
  first.page.evaluate("desktopBridge.relaunch()").catch(() => {});
  expect(await first.exitCode).toBe(RELAUNCH);

  const second = await first.restart({ environment });
  await signedInWindow(second.page).waitFor();
  // The version was downloaded but not installed, so there is no notice, and the next check has to
  // offer it again.
  expect(await notice(second.page, "7.0.1").count()).toBe(0);
  await checkForUpdates(second);
  await banner(second.page).waitFor();
  const { theo } = service.chat.world.threads;
  // The button's text starts with the number. Without one this is NaN, which is not above 0, so
  // the poll below keeps waiting.
  const unread = async () => Number.parseInt((await second.system.taskbarButton()).unread, 10);
  await expect.poll(unread).toBeGreaterThan(0);
  const before = await unread();
  await second.system.leaveApplication();
  // The message must not be written before the page has lost focus, or it could count as seen and
  // raise no notification.
  await second.page.waitForFunction(() => !document.hasFocus());
  service.chat.write({ by: "theo", thread: theo, text: "Are you there?" });
  await expect.poll(async () => (await second.system.notifications()).length).toBe(1);
  await expect.poll(unread).toBe(before + 1);
  // On a busy computer, Windows takes a notification back only after some seconds.
  await second.system.slowShell(3000);
  service.chat.read({ thread: theo });
  await expect.poll(unread).toBe(before);
  await button(second.page, "Restart").click();
  expect(await second.exitCode).toBe(RELAUNCH);
  // Only a quit removes this mark, which the installer didn't cut short.
  expect(await readdir(second.userData)).not.toContain("run.json");

  const third = await second.restart({ environment });
  await notice(third.page, "7.0.1").waitFor();

  // The installer starts the new version after any quit, since somebody could have opened the client meanwhile.
  service.updates.publish("7.0.2");
  await checkForUpdates(third);
  await banner(third.page).waitFor();
  expect(await third.quit()).toBe(RELAUNCH);
  // A start while the installer still has its work to do ends by itself with 0 instead of asking
  // for another relaunch.
  expect(await third.startAgain()).toBe(0);
  const fourth = await third.restart({ environment: { ...environment, VESK_INSTALLER: "ended" } });
  await notice(fourth.page, "7.0.2").waitFor();

  // A shutdown right after the quit keeps it from that, and whoever comes next is a person.
  service.updates.publish("7.0.3");
  await checkForUpdates(fourth);
  await banner(fourth.page).waitFor();
  // The steps are those of 7.0.2, but this client was started with VESK_INSTALLER set, and its
  // quit gives 0 instead of 75.
  expect(await fourth.quit()).toBe(0);
  const { page } = await fourth.restart({ environment });
  await notice(page, "7.0.3").waitFor();
});

/**
 * The menu stands under "Vesk" on a Mac and under "Help" elsewhere. The box that reports the
 * result is closed here, so that none is left over for the caller's next answer.
 */
async function checkForUpdates({ system }: ClientOnService): Promise<void> {
  const isMac = (await system.menu())[0]?.label === "Vesk";
  await system.chooseMenuItem(isMac ? "Vesk" : "Help", "Check for Updates…");
  await system.answerMessageBox("OK");
}

/**
 * Looks in the first menu only, so it serves the Mac layout. Without a match it gives undefined.
 */
async function updateItem({ system }: ClientOnService): Promise<string | undefined> {
  const [application] = await system.menu();
  return application?.items?.find(({ label }) => /Update/.test(label))?.label;
}
