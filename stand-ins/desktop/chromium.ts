import { type ChildProcess, spawn } from "node:child_process";
import { readlinkSync } from "node:fs";
import { join } from "node:path";
import type { Readable, Writable } from "node:stream";
import { setTimeout as wait } from "node:timers/promises";
import { findBrowser } from "@/scripts/browser.mjs";
import { UNWANTED_FEATURES } from "./browser-features";
import { DevtoolsConnection } from "./devtools-connection";
import { makeForgetful } from "./forgetful-profile";
import { machinePlatform } from "./machine-platform";
import type { OutsideServer } from "./outside-server";
import { startReally } from "./programs/play-programs";
import { SOFTWARE_GPU_FEATURE, SOFTWARE_GPU_SWITCHES } from "./software-gpu";

type Launch = Readonly<{
  profileFolder: string;
  isHeadless: boolean;
  screens: string;
  /**
   * Where the client's own pages are served, at whatever address below `.localhost` they have. A browser for the
   * pages of others finds none of these, and lets nobody record.
   */
  pagesPort?: number;
  /** Who answers for outside services. Without it the browser asks them themselves. */
  outside?: OutsideServer;
  /** The host's own switches, as `lang` or `remote-debugging-port`. */
  switches: ReadonlyMap<string, string>;
}>;

export type Chromium = Readonly<{
  connection: DevtoolsConnection;
  hasStarted(): boolean;
  /** Opens another window on a display. The first one comes with the start. */
  openShownWindow(): void;
  /** Resolves with the last thing that the browser said, when its process is gone. */
  ended: Promise<string>;
  close(): Promise<void>;
}>;

/** How long a browser may write its profile down before it is ended. */
const CLOSE_MS = 3000;

/** A window without the bars of a browser, which only the command line can ask for. */
const BARE_WINDOW = "--app=data:text/html,";

const OWN_SWITCHES = ["disable-features", "enable-features", "headless", "screen-info", "user-data-dir"];

/** Whether pages find a graphics card, which this computer's processor then plays. Every start takes longer for it. */
export const playsGpu = process.env.VESK_SOFTWARE_GPU === "1";

/** A machine without a display seldom has a camera. */
const INVENTED_MEDIA = "--use-fake-device-for-media-stream";

/** Answers for the person. The client's own pages ask the host before they record; others may not. */
const MEDIA_ANSWER = "--use-fake-ui-for-media-stream";

export function launchChromium({
  profileFolder,
  isHeadless,
  screens,
  pagesPort,
  outside,
  switches,
}: Launch): Chromium {
  const executable = findBrowser();
  if (!executable) {
    throw new Error("No Chromium was found: install one, or name its executable in VESK_BROWSER.");
  }
  makeForgetful(profileFolder);
  const features = [...UNWANTED_FEATURES, switches.get("disable-features")].filter(Boolean).join();
  const addedFeatures = [switches.get("enable-features"), playsGpu && SOFTWARE_GPU_FEATURE]
    .filter(Boolean)
    .join();
  const hostRules = [
    ...(pagesPort ? [`MAP *.localhost:80 127.0.0.1:${pagesPort}`] : []),
    ...(outside?.hostRules ?? []),
  ];
  const language = switches.get("lang");
  const parameters = [
    "--remote-debugging-pipe",
    `--user-data-dir=${profileFolder}`,
    isHeadless ? "--no-startup-window" : BARE_WINDOW,
    "--no-first-run",
    // Otherwise a bar above the page warns of the switches below.
    "--test-type",
    "--no-default-browser-check",
    "--disable-popup-blocking",
    "--hide-crash-restore-bubble",
    "--password-store=basic",
    "--use-mock-keychain",
    // Linux only: its usual one has no weight between regular and bold, which a Mac's and Windows' have.
    "--system-font-family=Inter",
    `--host-resolver-rules=${hostRules.join()}`,
    ...(outside ? [`--ignore-certificate-errors-spki-list=${outside.keyHash}`] : []),
    // Calls here never leave this computer.
    ...(pagesPort ? ["--allow-loopback-in-peer-connection"] : []),
    ...(process.getuid?.() === 0 ? ["--no-sandbox"] : []),
    ...(isHeadless ? ["--headless", `--screen-info=${screens}`, INVENTED_MEDIA] : []),
    ...(isHeadless ? [pagesPort ? MEDIA_ANSWER : `${MEDIA_ANSWER}=deny`] : []),
    ...[...switches]
      .filter(([name]) => !OWN_SWITCHES.includes(name))
      .map(([name, value]) => (value ? `--${name}=${value}` : `--${name}`)),
    // On Linux the browser doesn't take its language from the switch that the host sets.
    ...(language ? [`--accept-lang=${language}`] : []),
    `--disable-features=${features}`,
    `--enable-features=${addedFeatures}`,
    ...(playsGpu ? SOFTWARE_GPU_SWITCHES : []),
  ];
  // In a group of its own, so that an interrupt at the terminal reaches only the host, which then quits in order.
  const child = startReally(() =>
    spawn(executable, parameters, { detached: true, stdio: ["ignore", "ignore", "pipe", "pipe", "pipe"] }),
  );
  const guard = guardBrowser(child);
  let complaint = "";
  child.stderr?.setEncoding("utf8").on("data", (text: string) => {
    complaint = (complaint + text).slice(-2000);
  });
  const ended = new Promise<string>((resolve) => {
    child.once("error", ({ message }) => resolve(message));
    child.once("close", () => {
      guard?.kill();
      resolve(lastSentence(complaint));
    });
  });
  const output = child.stdio[4] as Readable;
  let hasStarted = false;
  output.once("data", () => {
    hasStarted = true;
  });
  const connection = new DevtoolsConnection(child.stdio[3] as Writable, output);
  return {
    connection,
    hasStarted: () => hasStarted,
    openShownWindow() {
      // It hands its parameters over to the running browser and ends.
      const [_pipe, ...others] = parameters;
      startReally(() => spawn(executable, others, { stdio: "ignore" }));
    },
    ended,
    async close() {
      connection.browser.tell("Browser.close");
      const timer = setTimeout(() => child.kill("SIGKILL"), CLOSE_MS);
      await ended;
      clearTimeout(timer);
    },
  };
}

/**
 * A browser closes by itself when its host is gone, unless it hangs or is too busy. This process waits for the host's
 * end, however that comes, and then gives the browser as long as a quit does.
 */
function guardBrowser({ pid }: ChildProcess): ChildProcess | undefined {
  if (!pid || machinePlatform === "win32") return undefined;
  const script = `read _
    for _ in 1 2 3; do sleep ${CLOSE_MS / 3000}; kill -s 0 -- -${pid} || exit; done
    kill -s KILL -- -${pid}`;
  return startReally(() =>
    spawn("/bin/sh", ["-c", script], { detached: true, stdio: ["pipe", "ignore", "ignore"] }),
  );
}

/**
 * The browser of a run that was killed takes a moment to notice, and as long as it holds the profile a new one
 * would hand itself over to it.
 */
export async function awaitFreeProfile(profileFolder: string): Promise<void> {
  for (const end = Date.now() + CLOSE_MS; isProfileHeld(profileFolder) && Date.now() < end; ) await wait(20);
}

function isProfileHeld(profileFolder: string): boolean {
  try {
    const holder = readlinkSync(join(profileFolder, "SingletonLock"));
    process.kill(Number(holder.split("-").at(-1)), 0);
    return true;
  } catch {
    return false;
  }
}

/** Leaves out the stack that follows a fatal error. */
function lastSentence(output: string): string {
  const lines = output.split("\n").filter((line) => line.trim() !== "" && !line.startsWith("#"));
  return lines.at(-1)?.replace(/^\[[^\]]*\] */, "") ?? "it gave no reason";
}
