import { existsSync, mkdirSync, readFileSync } from "node:fs";
import { homedir, tmpdir } from "node:os";
import { dirname, join } from "node:path";
import type { App } from "electron";
import { commandLine } from "./command-line";
import { homeFolder } from "./home-folder";
import { machinePlatform } from "./machine-platform";

type FolderName = Parameters<App["getPath"]>[0];

const APPLICATION_DATA =
  machinePlatform === "darwin"
    ? join(homedir(), "Library/Application Support")
    : (process.env.XDG_CONFIG_HOME ?? join(homedir(), ".config"));

/** A run from the source tree is the exception, since it lacks what only a packaged client has. */
export const isPackaged = process.env.VESK_PACKAGED !== "0";

const manifest = readManifest();
const chosen = new Map<string, string>();
// A package made of a checkout has a name of its own, and so data apart from an installed client's.
let name = isPackaged ? `${manifest.name} Local` : manifest.name;

/** That of the checkout, before any update. */
export const builtVersion = manifest.version;
export const appFolder = manifest.folder;
export const appName = () => name;

/** Moves the user's data with it, unless that has a folder of its own already. */
export function renameApp(next: string): void {
  name = next;
}

export function setFolder(folder: string, path: string): void {
  chosen.set(folder, path);
}

export function folderOf(folder: FolderName): string {
  const path = chosen.get(folder) ?? defaultFolder(folder);
  if (folder === "userData" || folder === "logs") mkdirSync(path, { recursive: true });
  return path;
}

function defaultFolder(folder: FolderName): string {
  switch (folder) {
    case "home":
      return homeFolder(folderOf("userData"));
    case "appData":
      return APPLICATION_DATA;
    case "userData":
      return commandLine.getSwitchValue("user-data-dir") || join(APPLICATION_DATA, name);
    case "sessionData":
      return folderOf("userData");
    // Below the user's data, so that runs with a folder of their own share nothing.
    case "logs":
      return join(folderOf("userData"), "logs");
    case "crashDumps":
      return join(folderOf("userData"), "Crashpad");
    case "temp":
      return tmpdir();
    case "exe":
    case "module":
      return process.execPath;
    case "assets":
      return dirname(process.execPath);
    case "recent":
      return APPLICATION_DATA;
    default:
      return join(folderOf("home"), folder.slice(0, 1).toUpperCase() + folder.slice(1));
  }
}

/** The nearest manifest above the host's main module, or the working folder's for a build that lies elsewhere. */
function readManifest() {
  for (const start of [dirname(process.argv[1] ?? "."), process.cwd()]) {
    for (let folder = start; folder !== dirname(folder); folder = dirname(folder)) {
      const file = join(folder, "package.json");
      if (!existsSync(file)) continue;
      const { productName, name = "app", version = "0.0.0" } = JSON.parse(readFileSync(file, "utf8"));
      return { folder, name: String(productName ?? name), version: String(version) };
    }
  }
  return { folder: process.cwd(), name: "app", version: "0.0.0" };
}
