/*
 * Drives the client's updates from a local feed through what a person may meet: a required
 * version, a damaged build, an installer that refuses, and a restart. `playMac` has to come first,
 * because the updater library looks at the platform, the app's paths and `electron`. The test then
 * publishes one version after another and follows the states, the messages to the pages and the
 * marker left for the next start.
 */
import { mkdtemp, rm, writeFile } from "node:fs/promises";
import { createRequire } from "node:module";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setImmediate } from "node:timers/promises";
import * as electron from "electron";
import { expect, onTestFinished, test, vi } from "vitest";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import { createMoment } from "@/src/main/lifecycle/moment";
import type { NextRun } from "@/src/main/lifecycle/quit";
import { takeUpdateRestart } from "@/src/main/updates/restart-marker";
import { startUpdates } from "@/src/main/updates/start-updates";
import type { UpdateState } from "@/src/main/updates/updates";
import { announceReady } from "@/stand-ins/desktop/app-lifecycle";
import { offerModule } from "@/stand-ins/desktop/offer-module";
import { startService } from "@/stand-ins/service/service";

test("a Mac that wants a password for it fetches builds only when asked, and restarts into a whole one", async () => {
  const service = await startService();
  const folder = await mkdtemp(join(tmpdir(), "vesk-updates-"));
  const messages: string[] = [];
  // Collects warnings and errors for a check further down. The usual logging comes back when the
  // test ends.
  configureLogging({ sinks: [{ write: ({ message }) => messages.push(message) }], minimumLevel: "warning" });
  onTestFinished(async () => {
    vi.unstubAllEnvs();
    configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
    await service.stop();
    await rm(folder, { recursive: true });
  });
  await playMac(folder, `${service.address}updates/`);
  const quitAndInstall = vi.fn();
  // Replaced so that a restart can be counted without ending the process the test runs in.
  Object.assign(electron.autoUpdater, { quitAndInstall });

  const looks = vi.fn();
  // Loaded only now, after `playMac`: the library chooses its updater by the platform when
  // `autoUpdater` is first read.
  const library: typeof import("electron-updater") = createRequire(import.meta.url)("electron-updater");
  library.autoUpdater.on("checking-for-update", looks);

  const restartMarker = join(folder, "update-restart.json");
  const end = createMoment<[nextRun: NextRun | undefined]>();
  const tellOfCutOff = vi.fn();
  const told: unknown[] = [];
  const textChanged = createMoment();
  let isInApp = true;
  const states: (UpdateState | undefined)[] = [];
  // Only these two are faked, and only while the updates start. The downloads below need real
  // timers.
  vi.useFakeTimers({ toFake: ["setTimeout", "setInterval"] });
  const { updates, updateRequirement, restartToUpdate, restartWhenAsked, onUpdatesChanged } = startUpdates({
    apiBaseUrl: service.address,
    token: "secret",
    restartMarker,
    mainWindow: { window: () => undefined },
    capture: { window: () => undefined },
    windowStatus: { inCall: () => false },
    unsavedWork: { isHalfFilled: () => false },
    appViews: {
      holdTypedText: () => false,
      holdUnsavedText: () => isInApp,
      onTextChanged: textChanged.listen,
    },
    mayLeavePage: async () => true,
    tellOfCutOff,
    installation: join(folder, "installation.json"),
    quit: { finishWork: async () => {}, onLeaving: () => {}, onSessionEnd: () => {}, onEnd: end.listen },
    sleep: { onWake: () => {} },
    access: { sendToSessionPages: (_event, value) => void told.push(value) },
    proxy: { fetch: electron.net.fetch, answerUpdater: () => {} },
  });
  onUpdatesChanged(() => void states.push(updates?.state()));
  if (!updates) throw new Error("The package has a feed");
  vi.advanceTimersByTime(15_000);
  vi.useRealTimers();
  service.settings.updateStatus.min_supported_version = "7.0.0";
  await updateRequirement.refresh();
  // Gives callbacks that are already due a turn, so that a look for updates started by the refresh
  // would be counted below.
  await setImmediate();
  // The version is required by now, yet the feed hasn't been asked, since nobody has agreed to it.
  expect([updateRequirement.isRequired(), looks.mock.calls.length]).toEqual([true, 0]);
  expect(tellOfCutOff).toHaveBeenCalledWith(expect.objectContaining({ title: "Time for an update" }));
  // What is written in an app stays in sight until the app has it.
  expect(told).toEqual(["waits"]);
  isInApp = false;
  textChanged.tell();
  // Told a second time on purpose: “due” may reach the pages only once.
  textChanged.tell();
  expect(told).toEqual(["waits", "due"]);
  service.updates.publish("0.0.1");
  expect(await updates.check()).toEqual({ status: "up-to-date" });

  service.updates.publish("7.0.0", { hasWrongChecksum: true });
  const shown = vi.spyOn(electron.dialog, "showMessageBox");
  // Answers the dialog with its first button, without showing it.
  shown.mockResolvedValue({ response: 0, checkboxChecked: false });
  expect(await restartWhenAsked()).toBe(false);
  expect(shown).toHaveBeenCalledOnce();
  // The damaged build is fetched and then dropped: the state goes from downloading back to idle
  // and never reaches ready.
  expect(states).toEqual([{ status: "downloading" }, { status: "idle" }]);
  expect(messages).toContain("The updater failed");

  service.updates.publish("7.0.1");
  vi.stubEnv("VESK_INSTALLER", "refuses");
  expect(await restartToUpdate()).toBe(false);
  // The refusal is remembered with its version, so a later check reports it and doesn't offer
  // 7.0.1 as ready.
  expect(await updates.check()).toEqual({ status: "refused", version: "7.0.1" });
  vi.stubEnv("VESK_INSTALLER", undefined);

  service.updates.publish("7.0.2");
  vi.spyOn(electron.powerMonitor, "getSystemIdleState").mockReturnValue("locked");
  expect(await restartToUpdate({ quiet: true })).toBe(true);
  expect(states.at(-1)).toEqual({ status: "ready", version: "7.0.2" });
  expect(quitAndInstall).toHaveBeenCalledOnce();
  // A quiet restart behind a locked screen leaves a marker that tells the next start to stay
  // hidden.
  expect(takeUpdateRestart(restartMarker, "7.0.2", Date.now())).toMatchObject({ hidden: true });
  // Somebody comes back meanwhile, and opens the client.
  end.tell({});
  // The end of the run writes the marker anew, now for a client that shows itself.
  expect(takeUpdateRestart(restartMarker, "7.0.2", Date.now())).toMatchObject({ hidden: false });
  const feedRequests = service.requests.filter(({ path }) => path.startsWith("updates/"));
  // The feed wants the token on each request, the build's download included, and not just on the
  // first look.
  expect(feedRequests.every(({ headers }) => headers["x-vesk-update-token"] === "secret")).toBe(true);
});

/** What the feed's client looks for in a packaged client on a Mac. */
async function playMac(folder: string, url: string): Promise<void> {
  // JSON is valid YAML as well, so the updater can read the file as it is.
  await writeFile(
    join(folder, "app-update.yml"),
    JSON.stringify({ provider: "generic", url, updaterCacheDirName: "vesk-updater" }),
  );
  // `process.platform` can't be changed by plain assignment, so both properties are defined anew.
  Object.defineProperties(process, { platform: { value: "darwin" }, resourcesPath: { value: folder } });
  // Downloads lie in its caches.
  vi.stubEnv("HOME", folder);
  electron.app.setPath("userData", folder);
  // Nobody may write to what isn't there.
  electron.app.setPath("exe", join(folder, "Vesk.app/Contents/MacOS/Vesk"));
  offerModule("electron", electron);
  announceReady();
}
