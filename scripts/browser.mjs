import { accessSync, constants } from "node:fs";
import { basename, delimiter, join } from "node:path";

const NAMES = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
/** Also the name of its package. */
export const HEADLESS_SHELL = "chromium-headless-shell";
/** A Mac and Windows keep them off the PATH. */
const MAC_APPLICATIONS = [
  "/Applications/Chromium.app/Contents/MacOS/Chromium",
  "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
];
const WINDOWS_PROGRAMS = [
  "Chromium/Application/chrome.exe",
  "Google/Chrome/Application/chrome.exe",
  "Microsoft/Edge/Application/msedge.exe",
];
/** The variables that name where Windows installs programs, for everybody or for one person. */
const WINDOWS_FOLDERS = ["ProgramFiles", "ProgramFiles(x86)", "LOCALAPPDATA"];

/** The Chromium of this machine, which the desktop stand-in uses. VESK_BROWSER names another. */
export const findBrowser = () => find(NAMES);

/** For tests: one without windows, which does less for the same pages, or else the usual one. */
export const findTestBrowser = () => find([HEADLESS_SHELL, ...NAMES]);

/** @param {string | undefined} browser */
export const isHeadlessShell = (browser) => basename(browser ?? "") === HEADLESS_SHELL;

/** @param {string[]} names */
function find(names) {
  if (process.env.VESK_BROWSER) return process.env.VESK_BROWSER;
  const programFolders = WINDOWS_FOLDERS.flatMap((variable) => process.env[variable] ?? []);
  const candidates = [
    ...names.flatMap(placesOnPath),
    ...MAC_APPLICATIONS,
    ...WINDOWS_PROGRAMS.flatMap((program) => programFolders.map((folder) => join(folder, program))),
  ];
  return candidates.find(isExecutable);
}

/** By these, tests have a display with a real mouse and keyboard. Debian's packages have the same names, in small letters. */
export const HANDS = ["Xvfb", "openbox", "xdotool"];

/** Whether tests can have a real mouse and keyboard. */
export const hasHands = () =>
  process.platform === "linux" && HANDS.every((name) => placesOnPath(name).some(isExecutable));

/** Whether the browser can show windows. Only Linux comes without a display. */
export function hasDisplay(platform = process.platform) {
  return platform !== "linux" || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY);
}

/** @param {string} name */
const placesOnPath = (name) => (process.env.PATH ?? "").split(delimiter).map((folder) => join(folder, name));

/** @param {string} file */
function isExecutable(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
