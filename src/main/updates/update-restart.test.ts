/*
 * Follows a restart from the request to the marker that the next start reads. The first tests
 * record the order of saving, leaving word and installing in `steps`; the quiet restart is then
 * driven by a fake clock. The marker tests use real files in a temporary folder that is new for
 * each test, and the last one reads threads from page addresses.
 */
import { mkdtemp, readdir, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { leaveUpdateRestart, shownThread, takeUpdateRestart } from "./restart-marker";
import { createQuietRestart, createUpdateRestart } from "./update-restart";
import type { UpdateState } from "./updates";

afterEach(() => void vi.useRealTimers());

function setUp() {
  // Resolved by hand, so several requests can arrive while the build is still awaited.
  let settle: (version: string | undefined) => void = () => {};
  const settled = new Promise<string | undefined>((resolve) => {
    settle = resolve;
  });
  const steps: unknown[] = [];
  const isAway = vi.fn(() => true);
  const supports = vi.fn(() => true);
  // `push` returns the new length, so `install` records its step and answers true.
  const restartToUpdate = createUpdateRestart({
    updates: { settled: () => settled, install: () => steps.push("install") > 0 },
    supports,
    isAway,
    finishWork: async () => steps.push("save"),
    beforeRestart(restart) {
      steps.push(restart);
      return () => {};
    },
  });
  return { settle, steps, isAway, supports, restartToUpdate };
}

test("a person who asks during a quiet restart gets an ordinary one, with their work saved first", async () => {
  const { settle, steps, isAway, restartToUpdate } = setUp();
  // All three share one restart. The second request turns it from quiet to ordinary, and the third
  // can't turn it back, since `isQuiet && quiet` stays false.
  const answers = [restartToUpdate({ quiet: true }), restartToUpdate(), restartToUpdate({ quiet: true })];
  // A quiet restart would now be refused, so three times true shows that it became an ordinary
  // one.
  isAway.mockReturnValue(false);
  settle("1.1.0");
  expect(await Promise.all(answers)).toEqual([true, true, true]);
  expect(steps).toEqual(["save", { version: "1.1.0", hidden: false }, "install"]);
});

test("nothing restarts without a build, into one that the service refuses, or quietly before a person", async () => {
  const none = setUp();
  none.settle(undefined);
  expect(await none.restartToUpdate()).toBe(false);

  // The build stays settled from here on, and each finished attempt clears `current`, so every
  // call below runs through the checks anew.
  const { settle, steps, isAway, supports, restartToUpdate } = setUp();
  settle("1.1.0");
  supports.mockReturnValueOnce(false);
  expect(await restartToUpdate()).toBe(false);
  isAway.mockReturnValueOnce(false);
  expect(await restartToUpdate({ quiet: true })).toBe(false);
  // The person comes back while their work is being saved.
  isAway.mockReturnValueOnce(true).mockReturnValueOnce(false);
  expect(await restartToUpdate({ quiet: true })).toBe(false);
  // The one save belongs to the last attempt, which passed the first look at `isAway` and failed
  // the second. The two before it ended without saving.
  expect(steps).toEqual(["save"]);
  expect(await restartToUpdate({ quiet: true })).toBe(true);
  expect(steps).toContainEqual({ version: "1.1.0", hidden: true });
});

// One look a minute: the first finds a download, the second a client in use, the third an active
// person. The fourth restarts, and the fifth does nothing because the interval was cleared, even
// though the restart answered false.
test("a ready build is installed once the person is away, and tried only once", async () => {
  vi.useFakeTimers();
  let state: UpdateState = { status: "downloading" };
  const inUse = vi.fn(() => false);
  const presence = vi.fn(() => "locked" as "active" | "locked");
  const restartToUpdate = vi.fn(async () => false);
  createQuietRestart({ updates: { state: () => state }, inUse, presence, restartToUpdate });
  const look = () => vi.advanceTimersByTimeAsync(60_000);
  await look();
  state = { status: "ready", version: "1.1.0" };
  // Returns before `presence` is asked, so the single "active" set below is left for the next
  // look.
  inUse.mockReturnValueOnce(true);
  await look();
  presence.mockReturnValueOnce("active");
  await look();
  expect(restartToUpdate).not.toHaveBeenCalled();
  await look();
  await look();
  expect(restartToUpdate.mock.calls).toEqual([[{ quiet: true }]]);
});

let folder: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-update-"));
});
afterEach(() => rm(folder, { recursive: true }));

/**
 * A fixed time passed in as the present, so the age of a marker doesn't depend on the clock:
 * `restart` is 10 seconds old.
 */
const NOW = 1_800_000_000_000;
const restart = { version: "1.1.0", at: NOW - 10_000, hidden: true, threadId: "lisbon" };

// Only the first marker is accepted, and its extra field does no harm. The others fail by version,
// by age (120,001 ms), by a time 1 ms ahead, or by content that can't be used.
test.each<[string, string, unknown]>([
  ["of this version", JSON.stringify({ ...restart, more: 1 }), restart],
  ["of another version", JSON.stringify({ ...restart, version: "1.2.0" }), undefined],
  ["from long ago", JSON.stringify({ ...restart, at: NOW - 120_001 }), undefined],
  ["from the future", JSON.stringify({ ...restart, at: NOW + 1 }), undefined],
  ["without its fields", "{}", undefined],
  ["cut short", '{"version":"1.1', undefined],
])("the next start finds a marker %s once at most", async (_, text, expected) => {
  const file = join(folder, "update-restart.json");
  await writeFile(file, text);
  expect(takeUpdateRestart(file, "1.1.0", NOW)).toEqual(expected && expect.objectContaining(expected));
  // The file is gone after a refused marker too, so no later start can come upon it.
  expect(await readdir(folder)).toEqual([]);
});

test("a marker comes back as it was left, and one that can't be written doesn't stop the restart", () => {
  const file = join(folder, "update-restart.json");
  // JSON drops an undefined `threadId`, and `toEqual` treats a missing field and an undefined one
  // alike.
  leaveUpdateRestart(file, { ...restart, threadId: undefined });
  expect(takeUpdateRestart(file, "1.1.0", NOW)).toEqual({ ...restart, threadId: undefined });
  leaveUpdateRestart(join(folder, "missing", "update-restart.json"), restart);
});

// A closing slash and a query don't matter, and `%20` is decoded. `%E0%A4%A` is a broken escape,
// on which decoding would throw, yet the result is undefined. The empty address is what
// `startUpdates` passes when there is no window.
test.each([
  ["vesk://app/threads/lisbon", "lisbon"],
  ["vesk://app/threads/abc%20d/?from=search", "abc d"],
  ["http://127.0.0.1:5173/threads/lisbon", "lisbon"],
  ["vesk://app/threads", undefined],
  ["vesk://app/threads/lisbon/files", undefined],
  ["vesk://app/threads/%E0%A4%A", undefined],
  ["", undefined],
])("the page at “%s” shows the thread %s", (address, thread) => {
  expect(shownThread(address)).toBe(thread);
});
