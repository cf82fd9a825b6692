/*
 * Chooses by the file's name alone, in whatever folder and with either kind of slash, and gives
 * undefined for other names.
 */
import { win32 } from "node:path";
import type { Program } from "./play-programs";
import { powerShell } from "./power-shell";
import { windowsInstaller } from "./windows-installer";

export function findWindowsProgram(file: string): Program | undefined {
  const name = win32.basename(file.replaceAll("/", "\\"));
  if (name === "powershell.exe") return powerShell;
  return /^Vesk-win-\w+\.exe$/.test(name) ? windowsInstaller(file) : undefined;
}
