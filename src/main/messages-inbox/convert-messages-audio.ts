import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { createLogger } from "@/packages/log/logger";
import { inPrivateFolder } from "@/src/main/files/private-folder";
import { type RunProgram, runProgram } from "@/src/main/sources/run-program";

const log = createLogger("desktop");
const TIMEOUT_MS = 30_000;

/** A voice note of Messages in a form that the pages can play. The original stays as it is. */
export async function convertMessagesAudio(
  path: string,
  run: RunProgram = runProgram,
): Promise<Uint8Array<ArrayBuffer> | null> {
  try {
    return await inPrivateFolder("vesk-messages-audio-", async (folder) => {
      const target = join(folder, "audio.m4a");
      await run("/usr/bin/afconvert", ["-f", "m4af", "-d", "aac", path, target], TIMEOUT_MS);
      return await readFile(target);
    });
  } catch (error) {
    log.warning("A Messages voice note did not convert", { error });
    return null;
  }
}
