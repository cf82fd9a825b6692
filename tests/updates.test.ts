import type { Page } from "playwright-core";
import { expect, test, vi } from "vitest";
import { composer, openChat, untilOpen } from "./harness/conversation";
import {
  button,
  type ClientOnService,
  signedInWindow,
  signInByPhone,
  startOnService,
} from "./harness/signed-in";
import { START_WAIT } from "./harness/until";

/** The client ends with this code when it wants to be started again. */
const RELAUNCH = 75;
const environment = { VESK_RELAUNCH_CODE: String(RELAUNCH) };

const banner = (page: Page) => page.getByText("A new version of Vesk is ready.");
const notice = (page: Page, version: string) => page.getByText(`Vesk is updated to version ${version}`);

test("an update is offered once it is whole, and leads back to the same chat with its draft", async () => {
  const first = await startOnService({ environment });
  const { page, service } = first;
  const { lisbon } = service.chat.world.threads;
  await signInByPhone(page);
  await openChat(page, lisbon);

  service.updates.publish("7.0.0", { hasWrongChecksum: true });
  await checkForUpdates(first);
  await expect.poll(first.log).toContain("The updater failed");
  await expect.poll(() => updateItem(first)).toBe("Check for Updates…");
  expect(await banner(page).count()).toBe(0);

  service.updates.publish("7.0.1");
  await checkForUpdates(first);
  await banner(page).waitFor();
  expect(await updateItem(first)).toBe("Restart to Update");
  await composer(page).fill("Shall we take the tram?");
  await button(page, "Restart").click();
  expect(await first.exitCode).toBe(RELAUNCH);

  const updated = await first.restart({ environment });
  await notice(updated.page, "7.0.1").waitFor();
  await untilOpen(updated.page, lisbon);
  expect(await composer(updated.page).inputValue()).toBe("Shall we take the tram?");

  service.settings.updateStatus.min_supported_version = "8.0.0";
  const outdated = await updated.restart({ environment });
  await outdated.page.getByRole("heading", { name: "Time for an update" }).waitFor();
  await outdated.system.pressGlobalShortcut("Alt+W");
  const isPanel = (each: Page) => each.url().endsWith("/capture");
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

test("on Windows, the installer brings the client back with the new version", async () => {
  const environment = { VESK_RELAUNCH_CODE: String(RELAUNCH), VESK_PLATFORM: "win32" };
  const first = await startOnService({ environment });
  first.service.updates.publish("7.0.1");
  await checkForUpdates(first);
  await button(first.page, "Restart").click();
  expect(await first.exitCode).toBe(RELAUNCH);
  const { page } = await first.restart({ environment });
  await notice(page, "7.0.1").waitFor();
});

async function checkForUpdates({ system }: ClientOnService): Promise<void> {
  const isMac = (await system.menu())[0]?.label === "Vesk";
  await system.chooseMenuItem(isMac ? "Vesk" : "Help", "Check for Updates…");
  await system.answerMessageBox("OK");
}

async function updateItem({ system }: ClientOnService): Promise<string | undefined> {
  const [application] = await system.menu();
  return application?.items?.find(({ label }) => /Update/.test(label))?.label;
}
