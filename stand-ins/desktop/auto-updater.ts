import { EventEmitter } from "node:events";
import type { AutoUpdater, FeedURLOptions } from "electron";
import { appEvents, lifecycle } from "./app-lifecycle";
import { installBuild } from "./installed-version";
import { openWindows } from "./open-windows";

const events = new EventEmitter();
let feed: FeedURLOptions | undefined;

/** The Mac's own installer of new versions. What it has accepted is there with the next start. */
export const autoUpdater = Object.assign(events, {
  setFeedURL(options) {
    feed = options;
  },
  checkForUpdates() {
    if (!feed) throw new Error("The installer was given no feed");
    fetchBuild(feed)
      .then(installBuild)
      .then(
        () => events.emit("update-downloaded"),
        (error: unknown) => events.emit("error", error),
      );
  },
  /** Closes the windows first, and quits only once they are gone. */
  quitAndInstall() {
    events.emit("before-quit-for-update");
    lifecycle.relaunch();
    const windows = openWindows();
    if (windows.length === 0) lifecycle.quit();
    else appEvents.once("window-all-closed", lifecycle.quit);
    for (const window of windows) window.close();
  },
} satisfies Partial<AutoUpdater>);

async function fetchBuild({ url, headers = {} }: FeedURLOptions): Promise<string> {
  const offer = (await (await fetch(url, { headers })).json()) as { url: string };
  const build = await fetch(offer.url);
  if (!build.ok) throw new Error(`The build answered ${build.status}`);
  return build.text();
}
