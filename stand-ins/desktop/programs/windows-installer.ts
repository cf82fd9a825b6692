import { readFileSync } from "node:fs";
import { lifecycle } from "@/stand-ins/desktop/app-lifecycle";
import { installBuild } from "@/stand-ins/desktop/installed-version";
import type { Program } from "./play-programs";

/** Plays an installer that the client starts to update itself. */
export const windowsInstaller =
  (file: string): Program =>
  ({ parameters }) => {
    installBuild(readFileSync(file, "utf8"));
    // It waits for the client to end.
    if (parameters.includes("--force-run")) lifecycle.relaunch();
    return "";
  };
