import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { gzipSync } from "node:zlib";

/** Of these files of a build's pages, in kB. */
export async function compressedSize(folder: string, files: readonly string[]): Promise<number> {
  const contents = await Promise.all(files.map((file) => readFile(join(folder, "pages", file))));
  return contents.reduce((sum, content) => sum + gzipSync(content).length, 0) / 1000;
}
