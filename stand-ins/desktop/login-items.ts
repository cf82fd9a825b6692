import type { App, LoginItemSettings } from "electron";
import { commandLine } from "./command-line";
import { keptRecord } from "./kept-record";

const items = keptRecord("login-items");

export const loginItems = {
  getLoginItemSettings({ args = [] } = {}): LoginItemSettings {
    const { openAtLogin = false, args: ownArgs = [] } = items.read();
    const opens = openAtLogin === true;
    const isMac = process.platform === "darwin";
    return {
      // Windows tells apart what it starts with other arguments.
      openAtLogin: opens && (isMac || String(args) === String(ownArgs)),
      executableWillLaunchAtLogin: opens && !isMac,
      wasOpenedAtLogin: isMac && commandLine.hasSwitch("opened-at-login"),
      status: opens ? "enabled" : "not-registered",
      launchItems: [],
    };
  },
  setLoginItemSettings: ({ openAtLogin = false, args = [] }) => items.set({ openAtLogin, args }),
} satisfies Partial<App>;
