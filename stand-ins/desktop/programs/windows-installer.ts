import { readFileSync } from "node:fs";
import { dropNextRun, endByForce, lifecycle } from "@/stand-ins/desktop/app-lifecycle";
import { installBuild } from "@/stand-ins/desktop/installed-version";
import type { Program } from "./play-programs";

/** How long the client may take to end by itself. */
const PATIENCE_MS = 1500;

/** Plays an installer that the client starts to update itself. */
export const windowsInstaller =
  (file: string): Program =>
  ({ parameters }) => {
    installBuild(readFileSync(file, "utf8"));
    setTimeout(endByForce, PATIENCE_MS).unref();
    // It also ends a run that has started meanwhile.
    dropNextRun();
    if (parameters.includes("--force-run"))
      lifecycle.relaunch({
        args: [...process.argv.slice(1).filter((argument) => argument !== "--updated"), "--updated"],
      });
    return "";
  };
