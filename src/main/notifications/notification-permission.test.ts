/*
 * Checks what a run believes about its right to notify as answers, failures and refusals come in.
 * The first two tests hand scripted answers to createNotificationAccess, the others go through
 * notificationPermission with a chosen platform. The Mac test puts a script on disk and loads it
 * the way a native module is loaded, while the Windows test feeds in failure texts and sees the
 * state flip back once the settings are opened.
 */
import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { createRequire } from "node:module";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { shell } from "electron";
import { expect, onTestFinished, test, vi } from "vitest";
import { createNotificationAccess, notificationPermission } from "./notification-permission";

test("the permission is what the system said last, and nothing after a failure", async () => {
  // One answer is taken per call, in order. The fourth, "provisional", is no status that the
  // schema accepts, so that call must reject and wipe the "authorized" before it. The fifth shows
  // that a later good answer brings the permission back.
  const answers = ["not-determined", "denied", "authorized", "provisional", "authorized"];
  const asked: boolean[] = [];
  const access = createNotificationAccess({
    async access(ask) {
      asked.push(ask);
      return answers.shift();
    },
  });
  const state = () => [access.isAllowed(), access.isDetermined()];
  expect(state()).toEqual([false, false]);
  expect(await access.access(false)).toBe("not-determined");
  expect(state()).toEqual([false, false]);
  expect(await access.access(true)).toBe("denied");
  expect(state()).toEqual([false, true]);
  expect(await access.access(false)).toBe("authorized");
  expect(state()).toEqual([true, true]);
  expect(asked).toEqual([false, true, false]);
  await expect(access.access(false)).rejects.toThrow();
  expect(state()).toEqual([false, false]);
  await access.access(false);
  expect(state()).toEqual([true, true]);
});

test("the system's question, which somebody may never answer, holds up nobody who reads the permission", async () => {
  let answer = (_status: string) => {};
  const access = createNotificationAccess({
    access: (ask) => (ask ? new Promise((resolve) => (answer = resolve)) : "not-determined"),
  });
  // Not awaited, as this promise stays open until answer() runs. The read below must return
  // meanwhile, and the late "authorized" then replaces its "not-determined".
  const asked = access.access(true);
  expect(await access.access(false)).toBe("not-determined");
  answer("authorized");
  expect(await asked).toBe("authorized");
  expect(access.isAllowed()).toBe(true);
});

test("a packaged client on a Mac needs the module that reads the permission", async () => {
  // Lets a script stand where the module lies.
  const { extensions } = createRequire(import.meta.url);
  // The table of loaders is shared by the whole process, so the old entry is kept and put back
  // when the test ends.
  const loadNative = extensions[".node"];
  extensions[".node"] = extensions[".js"];
  const resourcesPath = await mkdtemp(join(tmpdir(), "vesk-resources-"));
  onTestFinished(async () => {
    extensions[".node"] = loadNative;
    await rm(resourcesPath, { recursive: true });
  });
  const run = { platform: "darwin", isPackaged: true, resourcesPath } as const;

  // The directory is still empty, so loading throws, and the run goes on without access and with
  // both answers false.
  const without = notificationPermission(run);
  expect([without.access, without.isAllowed(), without.canUseCenter()]).toEqual([undefined, false, false]);

  await mkdir(join(resourcesPath, "native"));
  const module = `exports.access = async (ask) => (ask ? "authorized" : "not-determined")`;
  await writeFile(join(resourcesPath, "native", "vesk_notifications.node"), module);
  const permission = notificationPermission(run);
  // The script answers "not-determined" to a plain read, which neither allows posting nor opens
  // the centre.
  await permission.readAccess?.();
  expect([permission.isAllowed(), permission.canUseCenter()]).toEqual([false, false]);
  await permission.access?.access(true);
  expect([permission.isAllowed(), permission.canUseCenter()]).toEqual([true, true]);
});

test("Windows denies once its settings refused a toast, until the person was in them", async () => {
  const openExternal = vi.spyOn(shell, "openExternal").mockResolvedValue();
  const { access, ...permission } = notificationPermission({
    platform: "win32",
    isPackaged: true,
    resourcesPath: "",
  });
  const state = async () => [permission.isRefused?.(), await access?.access(true)];
  // This code is one off the first that counts, so it changes nothing.
  permission.onRefused?.("The toast failed: -2143420144");
  expect(await state()).toEqual([false, "authorized"]);
  for (const code of ["-2143420143", "-2143420140"]) {
    permission.onRefused?.(`The toast failed: ${code}`);
    expect(await state()).toEqual([true, "denied"]);
    await access?.openSettings();
    expect(await state()).toEqual([false, "authorized"]);
  }
  expect(openExternal).toHaveBeenCalledTimes(2);
});
