import { randomUUID } from "node:crypto";
import { writeFile } from "node:fs/promises";
import { app, session } from "electron";
import { createLogger } from "@/packages/log/logger";
import { runProgram } from "@/src/main/sources/run-program";

const log = createLogger("desktop");

const ATTRIBUTE_TOOL = "/usr/bin/xattr";
const TIMEOUT_MS = 10_000;
/** From the web, and not yet opened by the person. */
const QUARANTINE_FLAGS = "0081";
const FROM_THE_INTERNET = "[ZoneTransfer]\r\nZoneId=3\r\n";

/**
 * Gives every file that is saved from a page the system's mark for downloads, so that it asks before a program in it
 * runs. The Mac's own setting for this would mark all that the client writes, and with that its updates.
 */
export function markDownloads(): void {
  session.defaultSession.on("will-download", (_event, item) => {
    item.once("done", (_done, state) => {
      if (state !== "completed") return;
      // Some disks keep no marks.
      mark(item.getSavePath()).catch((error) => log.warning("Could not mark a download", { error }));
    });
  });
}

async function mark(path: string): Promise<void> {
  if (process.platform === "win32") return writeFile(`${path}:Zone.Identifier`, FROM_THE_INTERNET);
  if (process.platform !== "darwin") return;
  const time = Math.floor(Date.now() / 1000).toString(16);
  const value = [QUARANTINE_FLAGS, time, app.getName(), randomUUID().toUpperCase()].join(";");
  await runProgram(ATTRIBUTE_TOOL, ["-w", "com.apple.quarantine", value, path], TIMEOUT_MS);
}
