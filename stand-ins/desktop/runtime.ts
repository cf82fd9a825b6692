import { realpathSync } from "node:fs";
import { pathToFileURL } from "node:url";
import { folderOf } from "./app-folders";
import { announceReady, isEnding, lifecycle } from "./app-lifecycle";
import { startBrowser } from "./browser";
import { allSwitches, isHeadless } from "./command-line";
import { followDownloads } from "./downloads";
import { openPageServer, pageCookies } from "./page-server";
import { screenDescription } from "./screen";
import { followTargets } from "./targets";

/** Runs the application whose main module imports "electron", as the desktop runtime would. */
export async function startRuntime(mainModule: string): Promise<void> {
  for (const signal of ["SIGTERM", "SIGINT", "SIGHUP"] as const) process.on(signal, endOnSignal);
  const pagesPort = openPageServer();
  // Resolves when the module, which is being evaluated right now, has run to its end.
  await import(/* @vite-ignore */ pathToFileURL(realpathSync(mainModule)).href);
  if (isEnding()) return;
  try {
    const chromium = startBrowser({
      profileFolder: folderOf("sessionData"),
      isHeadless: isHeadless(),
      screens: screenDescription(),
      pagesPort: await pagesPort,
      switches: allSwitches(),
    });
    chromium.connection.browser.tell("Storage.setCookies", { cookies: pageCookies() });
    followTargets(chromium.connection);
    followDownloads(chromium.connection.browser);
    void chromium.ended.then(() => {
      if (!isEnding()) fail("Chromium ended, and the client with it.");
    });
  } catch (error) {
    fail(error instanceof Error ? error.message : String(error));
  }
  announceReady();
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
