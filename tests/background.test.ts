import { mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { startService } from "@/stand-ins/service/service";
import { startClient } from "./harness/client";
import { chooseInSettings, signInPage, startSignedIn } from "./harness/signed-in";

test("a client that Windows opens at login waits in the tray, and without the icon ends with its window", async () => {
  const service = await startService();
  onTestFinished(service.stop);
  const { ready } = service.accounts;
  const signedIn = service.signIn.issueCredential(ready);
  service.signIn.rejectRefreshTokens(ready);
  const { exitCode, page, system } = await startClient({
    environment: { VESK_PLATFORM: "win32" },
    parameters: ["--opened-at-login"],
    service: service.address,
    signedIn,
  });
  const isVisible = async () => (await system.windows())[0]?.isVisible;
  await signInPage(page).waitFor();
  // The person, who was signed out overnight, would wait for messages.
  await expect.poll(system.notifications).toMatchObject([{ title: "You’ve been signed out" }]);
  expect(await isVisible()).toBe(false);
  expect((await system.tray())?.items.map(({ label }) => label)).toEqual([
    "Open Vesk",
    "Quick Capture",
    "—",
    "Quit Vesk",
  ]);

  await system.clickTray();
  expect(await isVisible()).toBe(true);
  await expect.poll(system.notifications).toEqual([]);
  await system.closeWindow();
  expect(await isVisible()).toBe(false);
  await system.chooseTrayItem("Open Vesk");
  expect(await isVisible()).toBe(true);

  const background = (call: string) => page.evaluate(`desktopBridge.${call}`);
  expect(await background("getBackground()")).toMatchObject({ openAtLogin: true });
  expect(await background("setBackground({ openAtLogin: false })")).toMatchObject({ openAtLogin: false });

  await background("setBackground({ trayIcon: false })");
  expect(await system.tray()).toBeUndefined();
  await system.closeWindow();
  expect(await exitCode).toBe(0);
});

test("on a Mac the settings change the icons in the Dock and in the menu bar, and lead to the login items", async () => {
  const userData = await mkdtemp(join(tmpdir(), "vesk-icons-"));
  onTestFinished(() => rm(userData, { recursive: true, maxRetries: 10, retryDelay: 50 }));
  // What an earlier run left in the system's defaults.
  await writeFile(join(userData, "user-defaults.json"), JSON.stringify({ AppIcon: "footbridge" }));
  await writeFile(join(userData, "login-items.json"), JSON.stringify({ isForbidden: true }));
  const { page, system } = await startSignedIn({ userData });
  const dockIcon = async () => (await system.dock()).icon;
  expect(await dockIcon()).toMatch(/footbridge\.png$/);

  await chooseInSettings(page, "Appearance");
  await page.getByRole("radio", { name: "Haystacks" }).click();
  await expect.poll(dockIcon).toMatch(/haystacks\.png$/);
  await page.getByRole("radio", { name: "Default" }).click();
  await expect.poll(dockIcon).toBe("");

  expect(await system.tray()).toBeDefined();
  await page.getByRole("button", { name: "General" }).click();
  const trayIcon = page.getByRole("switch", { name: "Show Vesk in the menu bar" });
  await trayIcon.click();
  await expect.poll(system.tray).toBeUndefined();
  await trayIcon.click();
  await expect.poll(system.tray).toBeDefined();

  // Only the person can allow again what they have forbidden there.
  await page.getByRole("switch", { name: "Open at login" }).click();
  const loginItems = { kind: "open-address", address: expect.stringContaining("LoginItems") };
  await expect.poll(system.requests).toContainEqual(loginItems);
});
