import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { CrashReporter } from "electron";
import { folderOf } from "./app-folders";

export const crashReporter = {
  /** Nothing is ever sent: there is only the folder in which the host looks for dumps. */
  start({ uploadToServer }) {
    if (uploadToServer !== false) throw new Error("The desktop stand-in uploads no crash reports");
    mkdirSync(folderOf("crashDumps"), { recursive: true });
    // `kill -ABRT` is a crash and leaves a dump. `kill -KILL` leaves none, here as with the real runtime.
    process.once("SIGABRT", crashHost);
  },
} satisfies Partial<CrashReporter>;

/** Ends the host as a fault in native code does: at once, and with a dump left behind. */
export function crashHost(): never {
  writeFileSync(join(folderOf("crashDumps"), `${process.pid}.dmp`), "");
  process.kill(process.pid, "SIGKILL");
  throw new Error("The host outlived its crash");
}
