import { mkdirSync } from "node:fs";
import type { CrashReporter } from "electron";
import { folderOf } from "./app-folders";

export const crashReporter = {
  /** Nothing is ever sent: there is only the folder in which the host looks for dumps. */
  start({ uploadToServer }) {
    if (uploadToServer !== false) throw new Error("The desktop stand-in uploads no crash reports");
    mkdirSync(folderOf("crashDumps"), { recursive: true });
  },
} satisfies Partial<CrashReporter>;
