import { chmod, rename, rm, writeFile } from "node:fs/promises";
import { retryWhileHeld } from "./retry-while-held";

const lastWrites = new Map<string, Promise<void>>();

/**
 * Replaces a file's contents: whoever reads it finds the old ones or the new ones, never a part. Writes to one
 * file happen in the order of the calls, so the last call wins.
 */
export function writeFileAtomically(
  file: string,
  contents: string | Uint8Array,
  { mode }: Readonly<{ mode?: number }> = {},
): Promise<void> {
  const earlier = lastWrites.get(file) ?? Promise.resolve();
  const write = earlier.then(() => replace(file, contents, mode));
  // The caller hears of a failure; the next write goes ahead.
  const settled = write.catch(() => {});
  lastWrites.set(file, settled);
  void settled.then(() => {
    if (lastWrites.get(file) === settled) lastWrites.delete(file);
  });
  return write;
}

async function replace(file: string, contents: string | Uint8Array, mode: number | undefined): Promise<void> {
  const temporaryFile = `${file}.${process.pid}.tmp`;
  try {
    // Without the flush, a power cut after the rename could leave an empty file.
    await writeFile(temporaryFile, contents, { flush: true, mode });
    // The process may take some of its bits from every file that it makes.
    if (mode !== undefined) await chmod(temporaryFile, mode);
    await retryWhileHeld(() => rename(temporaryFile, file));
  } catch (error) {
    await rm(temporaryFile, { force: true }).catch(() => {});
    throw error;
  }
}
