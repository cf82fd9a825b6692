/*
 * Runs createArrival on real files in a fresh temporary folder, where successive calls act as
 * successive starts of the client. Only the version file and the install marker carry over from
 * one call to the next, so each start finds what the earlier ones left.
 */
import { mkdtemp, readdir, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test } from "vitest";
import { createArrival } from "./arrival";

let folder: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-arrival-"));
});
afterEach(() => rm(folder, { recursive: true }));

const start = (version: string) =>
  createArrival({
    installMarker: join(folder, "installed"),
    versionFile: join(folder, "told-version"),
    version,
  });
const toldVersion = () => readFile(join(folder, "told-version"), "utf8");

// Versions compare by number, so 1.10.0 is newer than 1.9.0, and a beta comes before its release.
// Text that is no version counts as no record: the running version is written at once and nothing
// is told.
test.each([
  ["1.0.0\n", "1.1.0", true],
  ["1.1.0", "1.0.0", false],
  ["1.9.0", "1.10.0", true],
  ["1.2.0", "1.2.0-beta.1", false],
  ["1.2.0-beta.1", "1.2.0", true],
  ["1.2.0-beta.9", "1.2.0-beta.10", true],
  ["1.2.0-beta", "1.2.0-beta.1", true],
  ["1.2.0-1", "1.2.0-alpha", true],
  ["yesterday’s", "1.1.0", false],
])("after %j, version %s is told as an update: %s", async (told, version, isUpdate) => {
  await writeFile(join(folder, "told-version"), told);
  expect(start(version).take()).toEqual(isUpdate ? { kind: "updated", version } : null);
  // Recorded after a downgrade too, or the next start would again count as the first of its
  // version.
  expect(await toldVersion()).toBe(version);
  const next = start(version);
  expect([next.firstStartOfVersion, next.take()]).toEqual([false, null]);
});

test("an arrival waits for the first start whose page asks, and is told once", async () => {
  await writeFile(join(folder, "told-version"), "1.0.0");
  await writeFile(join(folder, "installed"), "");
  // Without take() the old record stays, which leaves the news to the next start.
  start("1.1.0");
  expect(await toldVersion()).toBe("1.0.0");
  const arrival = start("1.1.0");
  expect([arrival.installed, arrival.firstStartOfVersion]).toEqual([true, true]);
  // The installation wins, although 1.1.0 is also newer than the recorded 1.0.0.
  expect([arrival.take(), arrival.take()]).toEqual([{ kind: "installed" }, null]);
  expect([await readdir(folder), await toldVersion()]).toEqual([["told-version"], "1.1.0"]);
});

test("a client without a record begins one and tells nothing", async () => {
  const arrival = start("1.1.0");
  expect(await toldVersion()).toBe("1.1.0");
  expect([arrival.firstStartOfVersion, arrival.take()]).toEqual([true, null]);
});
