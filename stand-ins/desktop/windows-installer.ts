import childProcess from "node:child_process";
import { EventEmitter } from "node:events";
import { readFileSync } from "node:fs";
import { lifecycle } from "./app-lifecycle";
import { installBuild } from "./installed-version";

/** Plays the installers that the client starts to update itself. */
export function offerWindowsInstaller(): void {
  const { spawn } = childProcess;
  childProcess.spawn = ((file: string, ...rest: unknown[]) =>
    /[\\/]Vesk-win-\w+\.exe$/.test(file)
      ? play(file, rest[0] as readonly string[])
      : Reflect.apply(spawn, childProcess, [file, ...rest])) as typeof spawn;
}

function play(file: string, parameters: readonly string[]) {
  installBuild(readFileSync(file, "utf8"));
  // It waits for the client to end.
  if (parameters.includes("--force-run")) lifecycle.relaunch();
  return Object.assign(new EventEmitter(), { pid: process.pid, unref: () => {} });
}
