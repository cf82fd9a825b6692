import { createHash, randomUUID } from "node:crypto";
import { readFile } from "node:fs/promises";
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { readJsonFile } from "@/src/main/files/read-json-file";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";
import { runProgram } from "@/src/main/sources/run-program";

const log = createLogger("device");

const deviceRecordSchema = z.strictObject({ version: z.literal(1), id: z.uuid() });

/** Long, since a computer that takes itself for another does what that one is asked to. */
const HARDWARE_TIMEOUT_MS = 5000;

/**
 * Names this installation to the service. Without a readable record it gets a new name.
 *
 * A computer that was set up from another one has its files, and two may share a home folder. So `computerFile` tells on
 * which computer the recorded id counts. Any other has one that follows from that id and its hardware's, and so lasts.
 */
export async function readDeviceId(
  file: string,
  computerFile: string,
  readHardwareId = readMacHardwareId,
): Promise<string> {
  const recorded = readJsonFile(file, deviceRecordSchema)?.id;
  const id = recorded ?? randomUUID();
  if (!recorded) await save(file, JSON.stringify({ version: 1, id }));
  const hardwareId = await readHardwareId().catch((error: unknown) => {
    log.warning("Could not tell which computer this is", { error });
  });
  if (!hardwareId) return id;
  const ownId = deriveId(id, hardwareId);
  const countsOn = recorded && (await readComputer(computerFile));
  if (countsOn === undefined) await save(computerFile, ownId);
  return countsOn === undefined || countsOn === ownId ? id : ownId;
}

/** One that can't be read names no computer. To write it anew could take the id from the one that has it. */
function readComputer(file: string): Promise<string | undefined> {
  return readFile(file, "utf8").catch((error: NodeJS.ErrnoException) =>
    error.code === "ENOENT" ? undefined : "",
  );
}

function save(file: string, text: string): Promise<void> {
  return writeFileAtomically(file, text).catch((error: unknown) => {
    log.error("Could not save the device id", { error });
  });
}

/** In the form of a random id. It tells nobody the hardware's own, which other programs know the computer by. */
function deriveId(id: string, hardwareId: string): string {
  const digest = createHash("sha256").update(`${id} ${hardwareId}`).digest("hex");
  return digest.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12}).*$/, "$1-$2-4$3-8$4-$5");
}

/** Elsewhere nobody uses the device id. */
async function readMacHardwareId(): Promise<string | undefined> {
  if (process.platform !== "darwin") return undefined;
  const parameters = ["-rd1", "-c", "IOPlatformExpertDevice"];
  const output = await runProgram("/usr/sbin/ioreg", parameters, HARDWARE_TIMEOUT_MS);
  const hardwareId = /"IOPlatformUUID" = "([^"]+)"/.exec(output)?.[1];
  if (!hardwareId) throw new Error("The system names no hardware id");
  return hardwareId;
}
