import { realpathSync } from "node:fs";
import { pathToFileURL } from "node:url";
import { folderOf } from "./app-folders";
import { announceReady, isEnding, lifecycle, takeHandedArguments } from "./app-lifecycle";
import { startBrowser } from "./browser";
import { awaitFreeProfile, type Chromium } from "./chromium";
import { allSwitches, isHeadless } from "./command-line";
import { TargetGoneError } from "./devtools-connection";
import { followDownloads } from "./downloads";
import { openOutsideServer } from "./outside-server";
import { giveKey, openPageServer } from "./page-server";
import { adoptRealDisplays, screenDescription } from "./screen";
import { followTargets } from "./targets";

/** Runs the application whose main module imports "electron", as the desktop runtime would. */
export async function startRuntime(mainModule: string): Promise<void> {
  for (const signal of ["SIGTERM", "SIGINT", "SIGHUP"] as const) process.on(signal, endOnSignal);
  takeHandedArguments();
  // The host's own module loads meanwhile.
  const outside = process.env.VESK_SERVICE_STAND_IN ? openOutsideServer() : undefined;
  const pagesPort = await openPageServer();
  if (!(await hasRun(mainModule)) || isEnding()) return;
  const profileFolder = folderOf("sessionData");
  await awaitFreeProfile(profileFolder);
  const chromium = start({
    profileFolder,
    isHeadless: isHeadless(),
    screens: screenDescription(),
    pagesPort,
    outside: await outside,
    switches: allSwitches(),
  });
  // Node loads requests and responses on first use, which would hold up the first window.
  setImmediate(() => new Response());
  const { browser } = chromium.connection;
  browser.once("close", () => endWith(chromium));
  giveKey(browser);
  followTargets(chromium.connection);
  followDownloads(browser);
  if (!isHeadless()) {
    // An older browser doesn't tell, and the windows then stand as on the usual screen.
    await adoptRealDisplays(browser).catch((error: Error) => {
      if (!(error instanceof TargetGoneError)) console.error("The browser named no displays.", error.message);
    });
  }
  if (!isEnding()) announceReady();
}

/** Waits for the host's own module, which is being evaluated right now. */
async function hasRun(mainModule: string): Promise<boolean> {
  try {
    await import(/* @vite-ignore */ pathToFileURL(realpathSync(mainModule)).href);
    return true;
  } catch {
    // Node reports the error, but a host that listens for such errors would end as if all were well.
    process.exitCode = 1;
    return false;
  }
}

function start(launch: Parameters<typeof startBrowser>[0]): Chromium {
  try {
    return startBrowser(launch);
  } catch (error) {
    return fail(error instanceof Error ? error.message : String(error));
  }
}

/** The client can't go on without its browser, as the desktop runtime couldn't without its own parts. */
function endWith(chromium: Chromium): void {
  if (isEnding()) return;
  if (chromium.hasStarted()) fail("Chromium ended unexpectedly, and the client with it.");
  void chromium.ended.then((reason) => fail(`Chromium could not start: ${reason}`));
}

let wasInterrupted = false;

/** The second time the person means it. */
function endOnSignal(): void {
  if (wasInterrupted) lifecycle.exit(1);
  wasInterrupted = true;
  lifecycle.quit();
}

function fail(sentence: string): never {
  console.error(sentence);
  process.exit(1);
}
