import { closeSync, openSync, rmSync, writeFileSync } from "node:fs";
import { uptime } from "node:os";
import { app } from "electron";
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { openedAtLoginArgument, systemLoginItems } from "@/src/main/background/background";
import { readJsonFile } from "@/src/main/files/read-json-file";
import type { NextRun, Quit } from "@/src/main/lifecycle/quit";
import type { Updates } from "./updates";

/** The file in the user's data that tells of a quit whose update is being installed. */
export const INSTALLATION = "installation.json";

const installationSchema = z.strictObject({
  version: z.string(),
  at: z.number(),
  installer: z.optional(z.string()),
  /** What somebody has asked of the client since it quit. */
  nextRun: z.optional(z.strictObject({ link: z.optional(z.string()) })),
});

/** An installer that takes longer has failed, or was ended with the session and went on after the next login. */
const LONGEST_MS = 120_000;

/** With this, the installer starts what it has just installed. */
export const INSTALLER_ARGUMENT = "--updated";

const log = createLogger("updates");

type Needs = Readonly<{
  file: string;
  platform: NodeJS.Platform;
  updates: Pick<Updates, "getReady" | "installerFile" | "install">;
  quit: Pick<Quit, "onLeaving" | "onEnd">;
}>;

/**
 * Has a quit install the ready build. On Windows the installer ends whatever is opened meanwhile. So it always starts the
 * new version, which goes on only if somebody has asked for it. On a Mac the system installs by itself, and has to be told
 * only to start the client again.
 */
export function installAtQuit({ file, platform, updates, quit }: Needs): void {
  quit.onLeaving((isWanted) => {
    const version = updates.getReady();
    if (version === undefined || !(isWanted || platform === "win32")) return false;
    const leaveWord = (nextRun?: NextRun) =>
      write(file, { version, at: Date.now(), installer: updates.installerFile(), nextRun });
    // First: the new version may start before this one has come to its end.
    leaveWord(isWanted ? {} : undefined);
    // Before the installation, which may end a client without windows at once.
    let isInstalling = true;
    quit.onEnd((nextRun) => isInstalling && leaveWord(nextRun));
    isInstalling = updates.install();
    if (!isInstalling) remove(file);
    return isInstalling;
  });
}

/**
 * What a run does that follows such a quit: open what was asked for meanwhile, or end at once where only the installer
 * has started it. One that starts while that works would soon be ended too, and leaves its wish to the new version.
 */
export function followInstallation(file: string, version: string, link: string | undefined): NextRun | "end" {
  const installation = readJsonFile(file, installationSchema);
  // Word that can't be taken away would keep every later start from opening.
  if (!installation || !remove(file)) return {};
  // Whoever asks twice has waited for a version that doesn't come.
  if (installation.nextRun) return installation.nextRun;
  const computerStartedAt = Date.now() - uptime() * 1000;
  const isLate = installation.at < computerStartedAt || Date.now() - installation.at > LONGEST_MS;
  if (installation.version === version) {
    if (!process.argv.includes(INSTALLER_ARGUMENT)) return {};
    return isLate ? openAsAtLogin() : "end";
  }
  if (isLate || !isRunning(installation.installer)) return {};
  write(file, { ...installation, nextRun: { link } });
  return "end";
}

/** At the login itself there was no client to open. */
function openAsAtLogin(): NextRun | "end" {
  if (!systemLoginItems(app, "win32").opensAtLogin()) return "end";
  process.argv.push(openedAtLoginArgument);
  return {};
}

/** Windows lets nobody write to a program that runs. */
function isRunning(program = ""): boolean {
  try {
    closeSync(openSync(program, "r+"));
    return false;
  } catch (error) {
    return (error as NodeJS.ErrnoException).code !== "ENOENT";
  }
}

function remove(file: string): boolean {
  try {
    rmSync(file, { force: true });
    return true;
  } catch (error) {
    log.error("Could not take away the word of an installation", { error });
    return false;
  }
}

/** A restart opens the new version in any case, and here learns of a link that came meanwhile. */
export function passOnLink(file: string, version: string, nextRun: NextRun | undefined): void {
  if (nextRun?.link !== undefined) write(file, { version, at: Date.now(), nextRun });
}

function write(file: string, installation: z.infer<typeof installationSchema>): void {
  try {
    writeFileSync(file, JSON.stringify(installation));
  } catch (error) {
    log.error("Could not leave word of an installation", { error });
  }
}
