import { rm } from "node:fs/promises";
import { join } from "node:path";
import type { Rectangle } from "electron";
import { folderOf } from "./app-folders";
import { isEnding } from "./app-lifecycle";
import { startOtherBrowser } from "./browser";
import { awaitFreeProfile } from "./chromium";
import { allSwitches } from "./command-line";
import type { DevtoolsConnection, DevtoolsSession } from "./devtools-connection";
import { followDownloads } from "./downloads";
import { screenDescription } from "./screen";
import { followTargets, openHeadlessTarget, type Target } from "./targets";

const SMALL: Rectangle = { x: 0, y: 0, width: 400, height: 400 };
const CACHES = ["Cache", "Code Cache"];

/**
 * Where the pages of a partition live: a browser of their own, which keeps their storage apart from the client's. It
 * has no windows on a display, since the client draws its pages. Starting it takes seconds, so it starts with the
 * first address.
 */
export class PartitionBrowser {
  readonly #folder: string;
  #running: Promise<DevtoolsConnection> | undefined;
  #lastOpening = Promise.resolve();

  constructor(partition: string) {
    const name = partition.replace(/^persist:/, "").replace(/[^\w-]/g, "_");
    this.#folder = join(folderOf("sessionData"), "Partitions", name);
  }

  isRunning = () => this.#running !== undefined;

  start(): Promise<DevtoolsConnection> {
    this.#running ??= this.#launch();
    return this.#running;
  }

  /**
   * One after the other: each takes the browser a while, and a fast scroll over widgets wants more than it can open. A
   * page that nobody wants by its turn never comes.
   */
  openPage(isWanted = () => true): Promise<Target> {
    return new Promise((resolve, reject) => {
      this.#lastOpening = this.#lastOpening
        .then(async () => {
          const connection = await this.start();
          if (isWanted()) resolve(await openHeadlessTarget(connection, SMALL));
        })
        .catch(reject);
    });
  }

  async clearStorage(): Promise<void> {
    if (!this.#running) return this.#remove(this.#folder);
    await this.#onBlankPage((page) =>
      page.send("Storage.clearDataForOrigin", { origin: "*", storageTypes: "all" }),
    );
  }

  async clearCache(): Promise<void> {
    if (this.#running) await this.#onBlankPage((page) => page.send("Network.clearBrowserCache"));
    else await Promise.all(CACHES.map((cache) => this.#remove(join(this.#folder, "Default", cache))));
  }

  async #launch(): Promise<DevtoolsConnection> {
    await awaitFreeProfile(this.#folder);
    const switches = new Map(allSwitches());
    // The port that was asked for is the client's own browser's.
    if (switches.has("remote-debugging-port")) switches.set("remote-debugging-port", "0");
    const { connection, ended } = startOtherBrowser({
      profileFolder: this.#folder,
      isHeadless: true,
      screens: screenDescription(),
      switches,
    });
    connection.browser.once("close", async () => {
      this.#running = undefined;
      if (!isEnding()) console.error("A partition's browser ended unexpectedly.", await ended);
    });
    followTargets(connection);
    followDownloads(connection.browser);
    return connection;
  }

  /** Only a page takes such commands, and none may be open. */
  async #onBlankPage(act: (page: DevtoolsSession) => Promise<unknown>): Promise<void> {
    const { connection, targetId, session } = await this.openPage();
    session.tell("Runtime.runIfWaitingForDebugger");
    await act(session).finally(() => connection.browser.tell("Target.closeTarget", { targetId }));
  }

  async #remove(folder: string): Promise<void> {
    // That of a run that was killed may still write there.
    await awaitFreeProfile(this.#folder);
    await rm(folder, { recursive: true, force: true, maxRetries: 5, retryDelay: 50 });
  }
}
