/*
 * Puts the application object together from the modules that do the work, and adds names, paths,
 * locale, badge and jump list. Object.assign fills appEvents itself, so what the lifecycle emits
 * there reaches whoever listens on app. Badge count, model id and jump list live in variables
 * here, and the last two can be read through functions of their own.
 */
import type { App, JumpListCategory } from "electron";
import { appFolder, appName, folderOf, isPackaged, renameApp, setFolder } from "./app-folders";
import { appEvents, lifecycle } from "./app-lifecycle";
import { readAppMetrics } from "./app-metrics";
import { visibility } from "./app-visibility";
import { commandLine } from "./command-line";
import { dock } from "./dock";
import { runningVersion } from "./installed-version";
import { loginItems } from "./login-items";
import { recordRequest } from "./system-record";
import { registerToastActivator, setToastActivatorCLSID } from "./toast-activator";

let badgeCount = 0;
let userModelId = "";
let jumpList: readonly JumpListCategory[] = [];

export const app = Object.assign(appEvents, lifecycle, visibility, loginItems, { commandLine, dock }, {
  isPackaged,

  getName: appName,
  setName: renameApp,
  getVersion: runningVersion,
  getAppPath: () => appFolder,
  getPath: folderOf,
  setPath: setFolder,

  getLocale: () => commandLine.getSwitchValue("lang") || systemLocale(),
  getSystemLocale: systemLocale,
  // "de-AT" gives "AT", and a bare "de" gives an empty text.
  getLocaleCountryCode: () => new Intl.Locale(systemLocale()).region ?? "",
  getPreferredSystemLanguages: () => [systemLocale()],

  getAppMetrics: readAppMetrics,
  getBadgeCount: () => badgeCount,
  setBadgeCount(count = 0) {
    badgeCount = count;
    // Zero clears the badge instead of showing a 0.
    dock.setBadge(count > 0 ? String(count) : "");
    return true;
  },
  setAsDefaultProtocolClient(scheme) {
    recordRequest({ kind: "link-scheme", scheme });
    return true;
  },
  setToastActivatorCLSID,
  setAppUserModelId(id) {
    // Set before the registration, so that appUserModelId() already gives the new id during it.
    userModelId = id;
    registerToastActivator();
  },
  setAboutPanelOptions: () => {},
  getJumpListSettings: () => ({ minItems: 10, removedItems: [] }),
  setJumpList(categories) {
    // Null empties the list.
    jumpList = categories ?? [];
    return "ok";
  },
} satisfies Partial<App>);

export const shownJumpList = () => jumpList;
export const appUserModelId = () => userModelId;

function systemLocale(): string {
  // Every formatter knows it, and the others take 20 ms to load.
  return new Intl.PluralRules().resolvedOptions().locale;
}
