import type { App, LoginItemSettings } from "electron";
import { commandLine } from "./command-line";
import { keptRecord } from "./kept-record";

/** With `isForbidden` where the person has switched the item off in the settings of their Mac. */
const items = keptRecord("login-items");

export const loginItems = {
  getLoginItemSettings({ path = process.execPath, args = [] } = {}): LoginItemSettings {
    const { openAtLogin = false, args: ownArgs = [], isForbidden = false } = items.read();
    const isMac = process.platform === "darwin";
    const needsApproval = isMac && openAtLogin === true && isForbidden === true;
    const opens = openAtLogin === true && !needsApproval;
    return {
      // Windows tells apart what it starts with other arguments.
      openAtLogin: opens && (isMac || String(args) === String(ownArgs)),
      executableWillLaunchAtLogin: opens && !isMac && programIn(path) === process.execPath,
      wasOpenedAtLogin: isMac && commandLine.hasSwitch("opened-at-login"),
      status: needsApproval ? "requires-approval" : opens ? "enabled" : "not-registered",
      launchItems: [],
    };
  },
  setLoginItemSettings: ({ openAtLogin = false, args = [] }) => items.set({ openAtLogin, args }),
} satisfies Partial<App>;

/** The path is read as a command line is: without quotes, it ends at its first space. */
function programIn(path: string): string | undefined {
  return /^"([^"]*)"|^\S+/.exec(path)?.findLast((match) => match !== undefined);
}
