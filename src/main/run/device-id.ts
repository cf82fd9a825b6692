import { randomUUID } from "node:crypto";
import { readFile } from "node:fs/promises";
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";

const log = createLogger("device");

const deviceRecordSchema = z.strictObject({ version: z.literal(1), id: z.uuid() });

/** Names this installation to the service. Without a readable record it gets a new name. */
export async function readDeviceId(file: string): Promise<string> {
  try {
    return deviceRecordSchema.parse(JSON.parse(await readFile(file, "utf8"))).id;
  } catch {
    const id = randomUUID();
    await writeFileAtomically(file, JSON.stringify({ version: 1, id })).catch((error: unknown) => {
      log.error("Could not save the device id", { error });
    });
    return id;
  }
}
