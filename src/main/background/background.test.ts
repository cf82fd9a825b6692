/*
 * Runs the background settings against a real file in a fresh temporary folder and a fake of
 * Windows' login items. The fake keeps the last item it was given, and each call of its start
 * plays another launch over the same file, so a test can check what outlives a run.
 */
import { mkdir, mkdtemp, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Settings } from "electron";
import { afterEach, beforeEach, expect, test } from "vitest";
import { createBackground, systemLoginItems } from "./background";

let folder: string;
let file: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-background-"));
  file = join(folder, "background.json");
});
afterEach(() => rm(folder, { recursive: true }));

/** Of Windows, which tells items with other arguments apart. */
function fakeSystem() {
  let item: Settings = {};
  const app = {
    // Only executableWillLaunchAtLogin follows the stored item. Code that read openAtLogin here
    // would get false whatever was set.
    getLoginItemSettings: () => ({
      openAtLogin: false,
      executableWillLaunchAtLogin: item.openAtLogin === true,
      wasOpenedAtLogin: false,
      status: "not-registered" as const,
      launchItems: [],
    }),
    setLoginItemSettings(next: Settings) {
      item = next;
    },
  };
  return {
    item: () => item,
    start: () => createBackground({ file, platform: "win32", loginItems: systemLoginItems(app, "win32") }),
  };
}

test("The first launch opens the client at login from then on, and no later one does so again", async () => {
  const { item, start } = fakeSystem();
  const first = start();
  expect(item()).toEqual({ openAtLogin: true, args: ["--opened-at-login"] });
  expect(first.get()).toEqual({ openAtLogin: true, trayIcon: true, trayPlace: "system-tray" });
  // The first launch doesn't wait for its write, so the test polls and takes a missing file for
  // empty text. The second start below needs the file, or it would count as a first launch too.
  await expect.poll(() => readFile(file, "utf8").catch(() => "")).toBe('{"trayIcon":true}');

  await first.set({ openAtLogin: false });
  expect(start().get()).toMatchObject({ openAtLogin: false, trayIcon: true });
});

test("The last choice about the icon holds, and the file knows nothing of the login item", async () => {
  await writeFile(file, '{"trayIcon":false}');
  const background = fakeSystem().start();
  expect(background.trayIcon()).toBe(false);
  await background.set({ openAtLogin: true });
  expect(await readFile(file, "utf8")).toBe('{"trayIcon":false}');
  const states = await Promise.all([background.set({ trayIcon: true }), background.set({ trayIcon: false })]);
  expect(states.map(({ trayIcon }) => trayIcon)).toEqual([true, false]);
  expect(fakeSystem().start().trayIcon()).toBe(false);
});

test("A choice that can't be saved changes nothing", async () => {
  // A folder can't be replaced by a file.
  await mkdir(join(file, "in the way"), { recursive: true });
  const { item, start } = fakeSystem();
  const background = start();
  await expect(background.set({ trayIcon: false, openAtLogin: true })).rejects.toThrow();
  expect(background.trayIcon()).toBe(true);
  // Empty for two reasons: a folder at the file's path already exists, so this isn't a first
  // launch, and set saves the icon's choice before it touches the login item.
  expect(item()).toEqual({});
});
