import { execSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { findBrowser, findTestBrowser, HANDS, HEADLESS_SHELL, isHeadlessShell } from "./browser.mjs";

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
  // npm writes this file last. An installation that has it is brought up to date, and keeps what was fetched into it,
  // such as the desktop runtime. What an interrupted one left can't be trusted.
  const end = `${ROOT}node_modules/.package-lock.json`;
  const command = existsSync(end) ? "install --no-save" : "ci";
  rmSync(end, { force: true });
  // The runtime's package asks for a newer Node than it needs to be installed; its warnings would only unsettle.
  run(`npm ${command} --loglevel=error`);
  writeFileSync(stamp, lock);
}

const isDebianRoot = existsSync("/etc/debian_version") && process.getuid?.() === 0;

/** The desktop stand-in shows pages in the system's Chromium. */
export function ensureBrowser() {
  if (isDebianRoot) installWithApt([...(findBrowser() ? [] : ["chromium"]), ...FONTS]);
  if (!findBrowser()) {
    throw new SetupError("Chromium is missing. Install it, or name a Chromium browser in VESK_BROWSER.");
  }
}

export function ensureTestBrowser() {
  ensureBrowser();
  if (!isDebianRoot) return;
  // Apart: some systems lack the first one, and then nothing that is asked for with it is installed.
  if (!isHeadlessShell(findTestBrowser())) installWithApt([HEADLESS_SHELL]);
  installWithApt(HANDS.map((name) => name.toLowerCase()));
}

/** The pages' own is Inter here: the others have no weight between regular and bold. */
const FONTS = [
  "fonts-inter",
  "fonts-liberation",
  "fonts-noto-core",
  "fonts-noto-cjk",
  "fonts-noto-color-emoji",
];

/** @param {string[]} packages */
function installWithApt(packages) {
  const missing = packages.filter((name) => !existsSync(`/var/lib/dpkg/info/${name}.list`)).join(" ");
  if (!missing) return;
  console.log(`Installing ${missing}…`);
  try {
    // Without a network it would otherwise try for long, at every start.
    const apt = "apt-get -qq -o Acquire::Retries=0";
    run(`${apt} update`);
    run(`${apt} install --yes --no-install-recommends ${missing}`, { DEBIAN_FRONTEND: "noninteractive" });
  } catch {
    // It has said why. Without the fonts the pages only look plainer.
    console.error(`Not installed: ${missing}.`);
  }
}

/**
 * In a shell, which on Windows finds npm only so.
 * @param {string} command @param {Record<string, string>} [environment]
 */
export function run(command, environment) {
  execSync(command, {
    cwd: ROOT,
    // What an installer tells matters only when it fails, and then it is on the error output.
    stdio: ["ignore", "ignore", "inherit"],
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
