import { statfsSync, statSync } from "node:fs";
import { dirname } from "node:path";
import type { AutoUpdater } from "electron";
import type { AppUpdater } from "electron-updater";
import { createLogger } from "@/packages/log/logger";

export type UpdateState =
  Readonly<{ status: "ready"; version: string }> | Readonly<{ status: "downloading" | "idle" }>;

export type UpdateCheck =
  | Readonly<{ status: "ready" | "refused"; version: string }>
  | Readonly<{ status: "failed" | "downloading" | "up-to-date" }>;

/** Keeps the installed client current: fetches each newer build without asking, for the next restart. */
export type Updates = Readonly<{
  check(): Promise<UpdateCheck>;
  /** Checks again, and gives a build that the system's installer refused another chance. */
  retry(): Promise<UpdateCheck>;
  state(): UpdateState;
  /** The version that waits to be installed. */
  getReady(): string | undefined;
  /** The program that installs it. A Mac has one of its own. */
  installerFile(): string | undefined;
  /** The same, once it is the newest that the feed has. */
  settled(): Promise<string | undefined>;
  /** Quits into the ready build. Answers whether there is one that can run, and nothing newer is on its way. */
  install(options?: Readonly<{ quiet?: boolean }>): boolean;
  /** Leaves the ready build to the next run. */
  postpone(): void;
}>;

export type Updater = Pick<
  AppUpdater,
  | "autoDownload"
  | "autoInstallOnAppQuit"
  | "requestHeaders"
  | "isUserWithinRollout"
  | "on"
  | "checkForUpdates"
  | "quitAndInstall"
>;

type Download = Readonly<{ done: Promise<unknown>; cancel(): void }>;

export type UpdaterClient = Readonly<{
  updater: Updater;
  /** Starts to fetch the build that the feed has just offered. */
  download(): Download;
}>;

type Needs = Readonly<{
  /** The client of the feed is large, so it loads with the first check and not during a start. */
  loadUpdater(): Promise<UpdaterClient>;
  /** On a Mac, the system's own, which has to accept a downloaded build before it can be installed. */
  installer?: Pick<AutoUpdater, "on"> | undefined;
  /** Opens a feed that isn't public. */
  token?: string | undefined;
  /** Whether to look for a newer build now, though nobody asks for one. */
  mayLook?(): boolean;
  /** Whether the service no longer talks to this version, which then can't wait for its turn in a rollout. */
  isRequired?(): boolean;
  onChange(state: UpdateState): void;
}>;

type CurrentDownload = Readonly<{ version: string; cancel(): void }>;

const STARTUP_DELAY_MS = 15_000;
const CHECK_INTERVAL_MS = 240_000;
const STALL_MS = 120_000;
const STAGING_MS = 600_000;

const log = createLogger("updates");

export function createUpdates(needs: Needs): Updates {
  const { loadUpdater, installer, token, mayLook = () => true, isRequired = () => false, onChange } = needs;
  let loading: Promise<UpdaterClient> | undefined;
  let updater: Updater | undefined;

  let ready: string | undefined;
  let installerFile: string | undefined;
  let staging: string | undefined;
  let refused: string | undefined;
  let download: CurrentDownload | undefined;
  let stallTimer: NodeJS.Timeout | undefined;
  let stagingDeadline: NodeJS.Timeout | undefined;
  let reported: UpdateState = { status: "idle" };
  let waiters: (() => void)[] = [];

  const isBusy = () => download !== undefined || staging !== undefined;

  const scheduledCheck = () => {
    if (mayLook()) void check();
  };
  setTimeout(() => {
    scheduledCheck();
    setInterval(scheduledCheck, CHECK_INTERVAL_MS);
  }, STARTUP_DELAY_MS);

  installer?.on("update-downloaded", () => {
    // Its deadline may have passed while the computer slept.
    const staged = staging ?? refused;
    if (staged === undefined) return;
    clearTimeout(stagingDeadline);
    staging = refused = undefined;
    becomeReady(staged);
    report();
  });
  installer?.on("error", () => refuse("The installer refused an update"));

  return {
    check,
    retry() {
      refused = undefined;
      return check();
    },
    state,
    getReady: () => ready,
    installerFile: () => installerFile,
    async settled() {
      await untilQuiet();
      await check();
      await untilQuiet();
      return ready;
    },
    install({ quiet = false } = {}) {
      if (!updater || ready === undefined || isBusy()) return false;
      if (!installer && !canRun(installerFile)) {
        // The next check offers it again.
        ready = undefined;
        report();
        return false;
      }
      // On Windows the installer's small window holds a shutdown, which would find the old version gone and the new
      // one not there yet. While the person is away it could only lie over their film. Both start the new version.
      updater.quitAndInstall(quiet, true);
      return true;
    },
    postpone() {
      ready = undefined;
    },
  };

  async function check(): Promise<UpdateCheck> {
    if (!isBusy() && !(await askFeed()) && ready === undefined) return { status: "failed" };
    if (isBusy()) return { status: "downloading" };
    if (ready !== undefined) return { status: "ready", version: ready };
    if (refused !== undefined) return { status: "refused", version: refused };
    return { status: "up-to-date" };
  }

  /** Whether the feed answered. What it offers arrives as an event before that. */
  async function askFeed(): Promise<boolean> {
    try {
      loading ??= load();
      await (await loading).updater.checkForUpdates();
      return true;
    } catch {
      // The client of the feed has logged its own failure, and `load` a missing client.
      return false;
    }
  }

  async function load(): Promise<UpdaterClient> {
    try {
      const client = await loadUpdater();
      setUp(client);
      return client;
    } catch (error) {
      loading = undefined;
      log.error("Could not load the updater", { error });
      throw error;
    }
  }

  function setUp(client: UpdaterClient): void {
    updater = client.updater;
    updater.autoDownload = false;
    // A Mac's installer gets a build only with this. On Windows it would start one at quits that are to start none.
    updater.autoInstallOnAppQuit = installer !== undefined;
    if (token !== undefined) updater.requestHeaders = { "x-vesk-update-token": token };
    const isInRollout = updater.isUserWithinRollout;
    updater.isUserWithinRollout = (release) => isRequired() || isInRollout(release);

    updater.on("update-available", ({ version }) => {
      if (!isBusy() && version !== ready && version !== refused) start(version, client.download);
    });
    updater.on("download-progress", () => {
      if (download) watchForStall(download);
    });
    updater.on("update-downloaded", ({ version, downloadedFile }) => {
      clearTimeout(stallTimer);
      installerFile = downloadedFile;
      if (installer) stage(version);
      else becomeReady(version);
      report();
    });
  }

  function start(version: string, begin: UpdaterClient["download"]): void {
    log.info("Downloading an update", { metadata: { version } });
    const { done, cancel } = begin();
    const started = { version, cancel };
    download = started;
    watchForStall(started);
    report();
    const end = () => endDownload(started);
    done.then(end, end);
  }

  function watchForStall(watched: CurrentDownload): void {
    clearTimeout(stallTimer);
    stallTimer = setTimeout(() => {
      const { version, cancel } = watched;
      log.warning("An update download stopped making progress", { metadata: { version } });
      cancel();
      endDownload(watched);
    }, STALL_MS);
  }

  function endDownload(ended: CurrentDownload): void {
    if (download !== ended) return;
    clearTimeout(stallTimer);
    download = undefined;
    // The feed's client keeps one file, and clears it away with a download that fails. A Mac's installer has its own.
    if (!installer && ready !== ended.version) ready = undefined;
    report();
  }

  function stage(version: string): void {
    staging = version;
    clearTimeout(stagingDeadline);
    stagingDeadline = setTimeout(() => {
      if (download) endDownload(download);
      refuse("The installer did not stage an update in time");
    }, STAGING_MS);
  }

  function refuse(reason: string): void {
    if (staging === undefined) return;
    clearTimeout(stagingDeadline);
    log.warning(reason, { metadata: { version: staging } });
    refused = staging;
    staging = undefined;
    report();
  }

  function becomeReady(version: string): void {
    ready = version;
    log.info("An update is ready to install", { metadata: { version } });
  }

  function state(): UpdateState {
    if (ready !== undefined) return { status: "ready", version: ready };
    return { status: isBusy() ? "downloading" : "idle" };
  }

  function report(): void {
    const current = state();
    if (!isSame(current, reported)) {
      reported = current;
      onChange(current);
    }
    if (isBusy()) return;
    const released = waiters;
    waiters = [];
    for (const release of released) release();
  }

  async function untilQuiet(): Promise<void> {
    while (isBusy()) await new Promise<void>((resolve) => waiters.push(resolve));
  }
}

/** What an installer on Windows takes of the disk for a while, as a multiple of its own size. */
const ROOM = 8;

/** It removes the old version first, and without room then leaves no client. A virus scanner may have taken it away. */
function canRun(program = ""): boolean {
  try {
    const { bavail, bsize } = statfsSync(dirname(program));
    if (bavail * bsize > ROOM * statSync(program).size) return true;
    log.warning("The disk has no room to install an update");
  } catch (error) {
    log.warning("An update's installer can't be found", { error });
  }
  return false;
}

function isSame(one: UpdateState, other: UpdateState): boolean {
  if (one.status === "ready" && other.status === "ready") return one.version === other.version;
  return one.status === other.status;
}
