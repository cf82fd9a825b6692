import type { App, LoginItemSettings } from "electron";
import { commandLine } from "./command-line";
import { keptRecord } from "./kept-record";

const items = keptRecord("login-items");

export const loginItems = {
  getLoginItemSettings({ path = process.execPath, args = [] } = {}): LoginItemSettings {
    const { openAtLogin = false, args: ownArgs = [] } = items.read();
    const opens = openAtLogin === true;
    const isMac = process.platform === "darwin";
    return {
      // Windows tells apart what it starts with other arguments.
      openAtLogin: opens && (isMac || String(args) === String(ownArgs)),
      executableWillLaunchAtLogin: opens && !isMac && programIn(path) === process.execPath,
      wasOpenedAtLogin: isMac && commandLine.hasSwitch("opened-at-login"),
      status: opens ? "enabled" : "not-registered",
      launchItems: [],
    };
  },
  setLoginItemSettings: ({ openAtLogin = false, args = [] }) => items.set({ openAtLogin, args }),
} satisfies Partial<App>;

/** The path is read as a command line is: without quotes, it ends at its first space. */
function programIn(path: string): string | undefined {
  return /^"([^"]*)"|^\S+/.exec(path)?.findLast((match) => match !== undefined);
}
