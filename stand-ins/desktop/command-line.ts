import type { CommandLine } from "electron";
import { hasDisplay } from "@/scripts/browser.mjs";
import { machinePlatform } from "./machine-platform";

/** What the host was started with, and the switches that it adds for the browser. */
const switches = new Map<string, string>();

for (const argument of process.argv.slice(2)) {
  const [, name, value = ""] = /^--([\w-]+)(?:=(.*))?$/s.exec(argument) ?? [];
  if (name) switches.set(name, value);
}

export const commandLine = {
  appendSwitch(name, value = "") {
    switches.set(name, value);
  },
  removeSwitch(name) {
    switches.delete(name);
  },
  hasSwitch: (name) => switches.has(name),
  getSwitchValue: (name) => switches.get(name) ?? "",
} satisfies Partial<CommandLine>;

export function allSwitches(): ReadonlyMap<string, string> {
  return switches;
}

/** Without a display there is nothing to show windows on. */
export function isHeadless(): boolean {
  return commandLine.hasSwitch("headless") || !hasDisplay(machinePlatform);
}
