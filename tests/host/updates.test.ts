import { mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import * as electron from "electron";
import { expect, onTestFinished, test, vi } from "vitest";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import { loadUpdater } from "@/src/main/updates/load-updater";
import { createUpdates, type UpdateState } from "@/src/main/updates/updates";
import { announceReady } from "@/stand-ins/desktop/app-lifecycle";
import { offerModule } from "@/stand-ins/desktop/offer-module";
import { startService } from "@/stand-ins/service/service";

test("a Mac fetches what is published, and never offers a build with a wrong checksum", async () => {
  const service = await startService();
  const folder = await mkdtemp(join(tmpdir(), "vesk-updates-"));
  const messages: string[] = [];
  configureLogging({ sinks: [{ write: ({ message }) => messages.push(message) }], minimumLevel: "warning" });
  onTestFinished(async () => {
    vi.unstubAllEnvs();
    configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
    await service.stop();
    await rm(folder, { recursive: true });
  });
  await playMac(folder, `${service.address}updates/`);

  const states: UpdateState[] = [];
  const updates = createUpdates({
    loadUpdater,
    installer: electron.autoUpdater,
    token: "secret",
    onChange: (state) => void states.push(state),
  });
  service.updates.publish("0.0.1");
  expect(await updates.check()).toEqual({ status: "up-to-date" });

  service.updates.publish("7.0.0", { hasWrongChecksum: true });
  expect(await updates.settled()).toBeUndefined();
  expect(states).toEqual([{ status: "downloading" }, { status: "idle" }]);
  expect(messages).toContain("The updater failed");

  service.updates.publish("7.0.1");
  expect(await updates.settled()).toBe("7.0.1");
  expect(states.at(-1)).toEqual({ status: "ready", version: "7.0.1" });
  const feedRequests = service.requests.filter(({ path }) => path.startsWith("updates/"));
  expect(feedRequests.every(({ headers }) => headers["x-vesk-update-token"] === "secret")).toBe(true);
});

/** What the feed's client looks for in a packaged client on a Mac. */
async function playMac(folder: string, url: string): Promise<void> {
  await writeFile(
    join(folder, "app-update.yml"),
    JSON.stringify({ provider: "generic", url, updaterCacheDirName: "vesk-updater" }),
  );
  Object.defineProperties(process, { platform: { value: "darwin" }, resourcesPath: { value: folder } });
  // Downloads lie in its caches.
  vi.stubEnv("HOME", folder);
  electron.app.setPath("userData", folder);
  offerModule("electron", electron);
  announceReady();
}
