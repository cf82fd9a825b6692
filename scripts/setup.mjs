import { execFileSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { findBrowser } from "./browser.mjs";

export const ROOT = fileURLToPath(new URL("..", import.meta.url));

/** A problem that the person can solve: shown as its sentence alone. */
export class SetupError extends Error {}

/** Installs the packages of the lock file unless they are there. Everything else of the repository needs them. */
export function ensurePackages() {
  const stamp = `${ROOT}node_modules/.vesk-lock`;
  const lock = createHash("sha256")
    .update(readFileSync(`${ROOT}package-lock.json`))
    .digest("hex");
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === lock) return;
  console.log("Installing packages…");
  // The runtime's package asks for a newer Node than it needs to be installed; its warnings would only unsettle.
  run("npm", ["ci", "--loglevel=error"]);
  writeFileSync(stamp, lock);
}

/** The tests and the desktop stand-in show pages in the system's Chromium. */
export function ensureBrowser() {
  if (findBrowser()) return;
  const isDebianRoot = existsSync("/etc/debian_version") && process.getuid?.() === 0;
  if (isDebianRoot) {
    console.log("Installing Chromium…");
    run("apt-get", ["update", "-qq"]);
    run("apt-get", ["install", "-qq", "--yes", "--no-install-recommends", "chromium", ...FONTS], {
      DEBIAN_FRONTEND: "noninteractive",
    });
  }
  if (!findBrowser()) {
    throw new SetupError("Chromium is missing. Install it, or name a Chromium browser in VESK_BROWSER.");
  }
}

const FONTS = ["fonts-liberation", "fonts-noto-core", "fonts-noto-color-emoji"];

/** @param {string} command @param {string[]} parameters @param {Record<string, string>} [environment] */
function run(command, parameters, environment) {
  execFileSync(command, parameters, {
    cwd: ROOT,
    // What an installer tells matters only when it fails, and then it is on the error output.
    stdio: ["ignore", "ignore", "inherit"],
    shell: process.platform === "win32",
    env: { ...process.env, ...environment },
  });
}

/** Runs a command of this repository and ends with a sentence, not a stack, when the person can help. */
export async function runScript(/** @type {() => Promise<number | void>} */ script) {
  try {
    process.exitCode = (await script()) ?? 0;
  } catch (error) {
    console.error(error instanceof SetupError ? error.message : error);
    process.exitCode = 1;
  }
}
