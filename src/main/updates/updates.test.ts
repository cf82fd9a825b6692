/*
 * Runs createUpdates on a fake clock against an emitter that plays the feed's client and another
 * that plays a Mac's installer. A check makes the fake updater emit its offer, which starts a
 * download that the test then ends by hand. The tests compare the states handed to onChange, the
 * logged warnings and the calls of the mocks. Without an installer the code takes its Windows
 * path, where a finished download is ready at once; with one, the installer has to accept the
 * build first.
 */
import { EventEmitter } from "node:events";
import { mkdtempSync, rmSync, statfsSync, truncateSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { AutoUpdater } from "electron";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { configureLogging } from "@/packages/log/logger";
import { createUpdates, type Updater, type UpdateState } from "./updates";

// The clock has to be fake before createUpdates runs, since that arms its start timer right away.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const MINUTE_MS = 60_000;

function setUp({
  isMac = false,
  ...options
}: {
  isMac?: boolean;
  token?: string;
  isRequired?(): boolean;
} = {}) {
  const write = vi.fn();
  configureLogging({ sinks: [{ write }], minimumLevel: "warning" });
  const installer = new EventEmitter();
  const downloads: { finish(): void; fail(error: Error): void; cancel(): void }[] = [];
  let offered = "1.1.0";
  // A real emitter, so the listeners that the code adds with `on` run synchronously inside `emit`.
  // An offer has therefore started its download before checkForUpdates resolves.
  const updater = Object.assign(new EventEmitter(), {
    requestHeaders: null as object | null,
    isUserWithinRollout: (_release: unknown): boolean | Promise<boolean> => false,
    checkForUpdates: vi.fn(async () => void updater.emit("update-available", { version: offered })),
    quitAndInstall: vi.fn(),
  });
  const loadUpdater = vi.fn(async () => ({
    updater: updater as unknown as Updater,
    download() {
      const cancel = vi.fn();
      // The promise's own resolve and reject are kept, so a test decides when a download ends.
      // `cancel` only records its call and settles nothing.
      const done = new Promise<void>((finish, fail) => downloads.push({ finish, fail, cancel }));
      return { done, cancel };
    },
  }));
  const states: UpdateState[] = [];
  const mayLook = vi.fn(() => true);
  const updates = createUpdates({
    loadUpdater,
    installer: isMac ? (installer as unknown as AutoUpdater) : undefined,
    mayLook,
    onChange: (state) => void states.push(state),
    ...options,
  });
  return {
    ...{ updates, updater, installer, downloads, loadUpdater, states, mayLook },
    offer(version: string) {
      offered = version;
    },
    // The default file is this test itself: it exists and is small, so the check for disk room
    // before an install can pass. The event has to come before the download's end, which on
    // Windows drops a ready build of any other version.
    async finishDownload(version: string, downloadedFile = import.meta.filename) {
      updater.emit("update-downloaded", { version, downloadedFile });
      downloads.at(-1)?.finish();
      // Advancing by nothing still lets pending promise callbacks run, so the end of the download
      // has been handled on return.
      await vi.advanceTimersByTimeAsync(0);
    },
    async failDownload() {
      downloads.at(-1)?.fail(new Error("ERR_CHECKSUM_MISMATCH"));
      await vi.advanceTimersByTimeAsync(0);
    },
    warnings: () => write.mock.calls.map(([{ message }]) => message),
  };
}

const ready = (version: string) => ({ status: "ready", version });
const downloading = { status: "downloading" };
const idle = { status: "idle" };

test("looks for a newer build 15 s after the start and every 4 minutes, while it may", async () => {
  const { loadUpdater, updater, mayLook, offer } = setUp();
  // Without an offer no download begins. One left running would keep the later checks from asking
  // the feed at all.
  updater.checkForUpdates.mockResolvedValue(undefined);
  offer("1.0.0");
  await vi.advanceTimersByTimeAsync(14_999);
  expect(loadUpdater).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(updater.checkForUpdates).toHaveBeenCalledTimes(1);
  mayLook.mockReturnValueOnce(false);
  // The first look was at 15 s, so the interval fires at 255 s and 495 s, and these 8 minutes end
  // exactly at 495 s. mayLook refuses the first of the two, which leaves two calls in total.
  await vi.advanceTimersByTimeAsync(8 * MINUTE_MS);
  expect(updater.checkForUpdates).toHaveBeenCalledTimes(2);
  expect(loadUpdater).toHaveBeenCalledTimes(1);
});

test("offers a build once it is downloaded, and the older one until a newer one is", async () => {
  const { updates, updater, states, offer, finishDownload } = setUp();
  expect(updates.install()).toBe(false);
  expect(await updates.check()).toEqual(downloading);
  await finishDownload("1.1.0");
  expect(await updates.check()).toEqual(ready("1.1.0"));
  offer("1.2.0");
  expect(await updates.check()).toEqual(downloading);
  // A ready build outranks a running download in the state, yet install refuses it while the newer
  // one is on its way.
  expect([updates.state(), updates.install()]).toEqual([ready("1.1.0"), false]);
  await finishDownload("1.2.0");
  // No second "downloading" is reported, because the state stayed at ready 1.1.0 throughout the
  // download of 1.2.0.
  expect(states).toEqual([downloading, ready("1.1.0"), ready("1.2.0")]);
  expect(updater.quitAndInstall).not.toHaveBeenCalled();
  expect(updates.install()).toBe(true);
  // A silent installer has no window, and Windows ends it with the session.
  expect(updater.quitAndInstall.mock.calls).toEqual([[false, true]]);
});

test("no installer removes the old version in vain: without room or its file, the build is offered anew", async () => {
  const folder = mkdtempSync(join(tmpdir(), "vesk-installer-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const large = join(folder, "large.exe");
  writeFileSync(large, "");
  const { bavail, bsize } = statfsSync(folder);
  // This extends the empty file to a quarter of the free space. An installer needs eight times its
  // size: with 100 GB free the file has 25 GB and would need 200 GB.
  truncateSync(large, (bavail * bsize) / 4);
  const { updates, updater, downloads, finishDownload } = setUp();
  // The second file is never created, so reading its size throws, which counts as unable to run.
  for (const file of [large, join(folder, "quarantined.exe")]) {
    await updates.check();
    await finishDownload("1.1.0", file);
    // The elements are evaluated in order, so getReady is read before and after install drops the
    // build.
    expect([updates.getReady(), updates.install(), updates.getReady()]).toEqual(["1.1.0", false, undefined]);
  }
  expect([updater.quitAndInstall.mock.calls.length, downloads.length]).toEqual([0, 2]);
});

test("whoever wants the newest build waits for its download, and for the one that follows", async () => {
  const { updates, offer, finishDownload } = setUp();
  await updates.check();
  // Not awaited yet: settled waits for 1.1.0, checks the feed again and then waits for what that
  // check started. The offer has to change before 1.1.0 finishes, or the second check would find
  // nothing new.
  const newest = updates.settled();
  offer("1.2.0");
  await finishDownload("1.1.0");
  await finishDownload("1.2.0");
  expect(await newest).toBe("1.2.0");
});

test("a download with a wrong checksum is never offered, and on Windows takes the older build with it", async () => {
  for (const isMac of [false, true]) {
    const { updates, installer, offer, finishDownload, failDownload } = setUp({ isMac });
    await updates.check();
    await failDownload();
    expect(updates.state()).toEqual(idle);
    await updates.check();
    await finishDownload("1.1.0");
    // Without a Mac's installer nobody listens to this emitter, and the build is ready already.
    installer.emit("update-downloaded");
    offer("1.2.0");
    await updates.check();
    await failDownload();
    // On Windows the failure of 1.2.0 also clears a ready build of another version. On a Mac the
    // installer holds its own copy, so 1.1.0 stays.
    expect(updates.state()).toEqual(isMac ? ready("1.1.0") : idle);
    expect(updates.install()).toBe(isMac);
  }
});

test("a download that stands still for 2 minutes is given up, and begins anew with the next check", async () => {
  const { updates, updater, downloads, states, warnings, finishDownload } = setUp();
  await updates.check();
  // Each progress event starts the 2 minutes over. The first pass stops 1 ms short of them; the
  // second restarts them there and lets them run out, so the download is cancelled once, nearly 4
  // minutes after its start.
  for (const isCancelled of [false, true]) {
    updater.emit("download-progress");
    await vi.advanceTimersByTimeAsync(2 * MINUTE_MS - (isCancelled ? 0 : 1));
    expect(downloads[0]?.cancel).toHaveBeenCalledTimes(isCancelled ? 1 : 0);
  }
  expect(warnings()).toEqual(["An update download stopped making progress"]);
  await updates.check();
  // The late failure of the abandoned download must not end the second one, which has taken its
  // place by now.
  downloads[0]?.fail(new Error("cancelled"));
  await finishDownload("1.1.0");
  expect(downloads).toHaveLength(2);
  expect(states).toEqual([downloading, idle, downloading, ready("1.1.0")]);
});

test.each<[string, string, (installer: EventEmitter) => unknown]>([
  [
    "refuses",
    "The installer refused an update",
    (installer) => installer.emit("error", new Error("Signature")),
  ],
  [
    "ignores for 10 minutes",
    "The installer did not stage an update in time",
    () => vi.advanceTimersByTimeAsync(10 * MINUTE_MS),
  ],
])("a build that a Mac's installer %s is fetched again only when asked for", async (_, warning, refuse) => {
  const { updates, installer, downloads, states, warnings, finishDownload } = setUp({ isMac: true });
  await updates.check();
  await finishDownload("1.1.0");
  // The download is over, but the build still counts as downloading until the installer has staged
  // it.
  expect(updates.state()).toEqual(downloading);
  await refuse(installer);
  expect(warnings()).toEqual([warning]);
  // The feed offers 1.1.0 again here, and the offer is passed over because that version was
  // refused.
  expect(await updates.check()).toEqual({ status: "refused", version: "1.1.0" });
  expect([await updates.settled(), downloads.length]).toEqual([undefined, 1]);

  expect(await updates.retry()).toEqual(downloading);
  await finishDownload("1.1.0");
  installer.emit("update-downloaded");
  // A refusal shows up as "idle" here, since only a check's answer can say "refused".
  expect(states).toEqual([downloading, idle, downloading, ready("1.1.0")]);
});

test("a feed or a client of it that fails is asked again", async () => {
  const { updates, updater, loadUpdater, warnings, finishDownload } = setUp();
  loadUpdater.mockRejectedValueOnce(new Error("Cannot find module"));
  // Both checks share one attempt to load the client, so a single failure answers both and is
  // logged once. The attempt is then forgotten, which lets the next check load again.
  expect(await Promise.all([updates.check(), updates.check()])).toEqual([
    { status: "failed" },
    { status: "failed" },
  ]);
  expect(warnings()).toEqual(["Could not load the updater"]);
  updater.checkForUpdates.mockRejectedValueOnce(new Error("net::ERR_TIMED_OUT"));
  expect(await updates.check()).toEqual({ status: "failed" });
  await updates.check();
  await finishDownload("1.1.0");
  updater.checkForUpdates.mockRejectedValueOnce(new Error("net::ERR_TIMED_OUT"));
  // A feed that fails doesn't hide a build that is already waiting.
  expect(await updates.check()).toEqual(ready("1.1.0"));
});

test("sends the build's token, and skips the rollout's order only for a required update", async () => {
  const isRequired = vi.fn(() => false);
  const { updates, updater } = setUp({ token: "secret", isRequired });
  // The header and the rollout's wrapper are set when the client loads, which takes a first check.
  await updates.check();
  expect(updater.requestHeaders).toEqual({ "x-vesk-update-token": "secret" });
  expect(await updater.isUserWithinRollout({})).toBe(false);
  isRequired.mockReturnValue(true);
  expect(await updater.isUserWithinRollout({})).toBe(true);
});
