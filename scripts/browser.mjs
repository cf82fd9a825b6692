import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";

const NAMES = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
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

/** The Chromium of this machine, which tests and the desktop stand-in use. VESK_BROWSER names another. */
export function findBrowser() {
  if (process.env.VESK_BROWSER) return process.env.VESK_BROWSER;
  const folders = (process.env.PATH ?? "").split(delimiter);
  const programFolders = WINDOWS_FOLDERS.flatMap((variable) => process.env[variable] ?? []);
  const candidates = [
    ...NAMES.flatMap((name) => folders.map((folder) => join(folder, name))),
    ...MAC_APPLICATIONS,
    ...WINDOWS_PROGRAMS.flatMap((program) => programFolders.map((folder) => join(folder, program))),
  ];
  return candidates.find(isExecutable);
}

/** Whether the browser can show windows. Only Linux comes without a display. */
export function hasDisplay(platform = process.platform) {
  return platform !== "linux" || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY);
}

/** @param {string} file */
function isExecutable(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
