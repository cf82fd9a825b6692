/*
 * Sends three downloads through an event emitter in place of Electron's session, one for each way
 * a download can end, and checks that only the completed one gets a mark.
 */
import { EventEmitter } from "node:events";
import { mkdtemp, readdir, readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { session } from "electron";
import { expect, onTestFinished, test, vi } from "vitest";
import { markDownloads } from "./mark-downloads";

vi.mock("electron", async () => {
  // The mock is hoisted above the file's imports, so it has to import the emitter itself.
  const events = await import("node:events");
  return { session: { defaultSession: new events.EventEmitter() } };
});

test("on Windows, a file that has arrived says that it is from the internet", async () => {
  const folder = await mkdtemp(join(tmpdir(), "vesk-test-"));
  const platform = vi.spyOn(process, "platform", "get").mockReturnValue("win32");
  onTestFinished(() => {
    platform.mockRestore();
    return rm(folder, { recursive: true });
  });
  markDownloads();
  for (const state of ["cancelled", "interrupted", "completed"]) {
    const item = Object.assign(new EventEmitter(), { getSavePath: () => join(folder, `${state}.exe`) });
    session.defaultSession.emit("will-download", {}, item);
    item.emit("done", {}, state);
  }
  // Here the stream of that name is a file of its own.
  const mark = join(folder, "completed.exe:Zone.Identifier");
  // The handler doesn't wait for its write, so the test asks until the mark is there.
  await expect.poll(() => readFile(mark, "utf8").catch(() => "")).toBe("[ZoneTransfer]\r\nZoneId=3\r\n");
  expect(await readdir(folder)).toHaveLength(1);
});
