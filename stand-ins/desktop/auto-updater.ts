import { EventEmitter } from "node:events";
import type { AutoUpdater, FeedURLOptions } from "electron";

const events = new EventEmitter();
let feed: FeedURLOptions | undefined;

/** The system's own installer of new versions. It accepts whatever it is given, and installs nothing. */
export const autoUpdater = Object.assign(events, {
  setFeedURL(options) {
    feed = options;
  },
  checkForUpdates() {
    if (!feed) throw new Error("The installer was given no feed");
    fetchBuild(feed).then(
      () => events.emit("update-downloaded"),
      (error: unknown) => events.emit("error", error),
    );
  },
} satisfies Partial<AutoUpdater>);

async function fetchBuild({ url, headers = {} }: FeedURLOptions): Promise<void> {
  const offer = (await (await fetch(url, { headers })).json()) as { url: string };
  const build = await fetch(offer.url);
  if (!build.ok) throw new Error(`The build answered ${build.status}`);
  await build.arrayBuffer();
}
