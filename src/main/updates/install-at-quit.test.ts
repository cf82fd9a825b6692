/*
 * Plays a quit and the starts that follow it through one installation file, with a faked clock
 * that sets how old its word is. The quit writes the file through installAtQuit, and each start
 * reads it through followInstallation, as the old version 1.0.0 or the new 2.0.0. A start that
 * finds word takes it away and writes it again only to pass on a wish, so the order of starts
 * within a test matters.
 */
import { existsSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { app, type LoginItemSettings } from "electron";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { createMoment } from "@/src/main/lifecycle/moment";
import type { NextRun } from "@/src/main/lifecycle/quit";
import { followInstallation, installAtQuit } from "./install-at-quit";

const { argv } = process;
let folder: string;
let file: string;
beforeEach(() => {
  vi.useFakeTimers();
  folder = mkdtempSync(join(tmpdir(), "vesk-installation-"));
  file = join(folder, "installation.json");
});
afterEach(() => {
  vi.useRealTimers();
  process.argv = argv;
  rmSync(folder, { recursive: true });
});

/** Answers whether the installer was started. */
function quit(
  nextRun?: NextRun,
  { platform = "win32" as NodeJS.Platform, ready = "2.0.0", installer = process.execPath } = {},
): boolean {
  const leaving = createMoment<[isWanted: boolean], boolean>();
  const end = createMoment<[nextRun: NextRun | undefined]>();
  // By default this is the program that runs the test itself. A refusal to open it for writing is
  // what isRunning takes for an installer still at work.
  const installerFile = () => installer;
  // As on a Mac whose client has no window any more.
  const install = () => {
    // Told before install returns, while isInstalling still holds, so the word is written a second
    // time with what was asked for.
    end.tell(nextRun);
    return true;
  };
  const updates = { getReady: () => ready || undefined, installerFile, install };
  installAtQuit({ file, platform, updates, quit: { onLeaving: leaving.listen, onEnd: end.listen } });
  const [isInstalling = false] = leaving.tell(nextRun !== undefined);
  return isInstalling;
}

const start = (version: string, link?: string) => followInstallation(file, version, link);

function startByInstaller() {
  // A new array, because openAsAtLogin pushes its argument onto process.argv. The result has to be
  // read before the old array comes back.
  process.argv = ["Vesk.exe", "--updated"];
  const next = start("2.0.0");
  const isOpenedAtLogin = process.argv.includes("--opened-at-login");
  process.argv = argv;
  return isOpenedAtLogin ? "as at login" : next;
}

test("on Windows the new version ends at once, and goes on where somebody has asked for it meanwhile", () => {
  quit();
  expect(startByInstaller()).toBe("end");
  // The start before this one removed the file, so this one opens as usual.
  expect(start("2.0.0")).toEqual({});

  quit({ link: "lisbon" });
  expect(startByInstaller()).toEqual({ link: "lisbon" });

  // Opened while the installer works, which would end it.
  quit();
  // The old version puts its link into the file and ends. The new one finds that wish before it
  // looks at its arguments.
  expect(start("1.0.0", "maya")).toBe("end");
  expect(startByInstaller()).toEqual({ link: "maya" });
  expect(start("2.0.0")).toEqual({});

  // Opened before the installer has got to it, or after a shutdown that kept it from that.
  quit();
  // Without the installer's argument, somebody opened this version themselves, so it goes on.
  expect(start("2.0.0")).toEqual({});
});

test("an installation that goes on after the next login opens the client only where the login would have", () => {
  const settings = vi.spyOn(app, "getLoginItemSettings");
  onTestFinished(() => settings.mockRestore());
  for (const executableWillLaunchAtLogin of [true, false]) {
    settings.mockReturnValue({ executableWillLaunchAtLogin } as LoginItemSettings);
    quit();
    // Eight hours are 28,800,000 ms, far over the 120,000 allowed, so the login setting decides.
    vi.advanceTimersByTime(8 * 60 * 60_000);
    expect(startByInstaller()).toBe(executableWillLaunchAtLogin ? "as at login" : "end");
  }
});

test("an installer that fails keeps nobody from the client for long, and one that has ended nobody at all", () => {
  quit();
  expect(start("1.0.0")).toBe("end");
  // The first attempt left a wish without a link. Finding it is enough to open, even if the
  // installer still runs.
  expect(start("1.0.0")).toEqual({});
  quit();
  // One second over the limit.
  vi.advanceTimersByTime(121_000);
  expect(start("1.0.0")).toEqual({});
  const installer = join(folder, "installer");
  // A file that can be opened for writing counts as an installer that has ended.
  writeFileSync(installer, "");
  quit(undefined, { installer });
  expect(start("1.0.0")).toEqual({});
});

test("a Mac's installer is asked only to start the client again, and without an update none is", () => {
  expect(quit(undefined, { platform: "darwin" })).toBe(false);
  expect(quit(undefined, { ready: "" })).toBe(false);
  // Both quits were turned down before anything was written.
  expect(existsSync(file)).toBe(false);
  expect(quit({}, { platform: "darwin" })).toBe(true);
  expect(start("2.0.0")).toEqual({});
});
