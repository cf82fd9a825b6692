import { constants } from "node:fs";
import { lstat, open, rm, writeFile } from "node:fs/promises";
import { basename } from "node:path";
import { buffer } from "node:stream/consumers";

// Other programs can write where the client meets its extensions. What lies there may be a link to a person's
// own files, or a pipe that never ends.

export class TooLargeError extends Error {
  override name = "TooLargeError";
}

/** Fails unless the path is a folder itself, not a link to one. */
export async function requireFolder(path: string): Promise<void> {
  if (!(await lstat(path)).isDirectory()) throw new Error(`${basename(path)} is not a folder`);
}

/** Reads a whole file that is nothing but a file of its own. */
export async function readPlainFile(path: string, limit: number): Promise<Buffer> {
  const notPlain = () => new Error(`${basename(path)} is not a plain file`);
  const tooLarge = () => new TooLargeError(`${basename(path)} is too large`);
  // A pipe opens at once instead of waiting for its other end.
  const flags = constants.O_RDONLY | constants.O_NOFOLLOW | constants.O_NONBLOCK;
  const file = await open(path, flags).catch((error: NodeJS.ErrnoException) => {
    throw error.code && UNOPENED.includes(error.code) ? notPlain() : error;
  });
  try {
    const stats = await file.stat();
    if (!stats.isFile() || stats.nlink !== 1) throw notPlain();
    if (stats.size > limit) throw tooLarge();
    // It may grow while it is read.
    const content = await buffer(file.createReadStream({ end: limit, autoClose: false }));
    if (content.length > limit) throw tooLarge();
    return content;
  } finally {
    await file.close();
  }
}

/** How the system refuses to open a link, and a socket. */
const UNOPENED = ["ELOOP", "ENXIO"];

/** Writes a file that didn't exist, in place of whatever has its name. */
export async function writeNewFile(path: string, data: string | Uint8Array): Promise<void> {
  await rm(path, { recursive: true, force: true });
  await writeFile(path, data, { flag: "wx" });
}
