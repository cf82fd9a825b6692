/*
 * Searches the raw bytes of a folder's files, at any depth, for the given texts, and answers the
 * matching files' paths relative to that folder.
 */
import { readdir, readFile } from "node:fs/promises";
import { join } from "node:path";

/** The browser keeps some texts in two bytes a character. */
export async function filesHolding(folder: string, texts: readonly string[]): Promise<string[]> {
  const needles = texts.flatMap((text) => [Buffer.from(text), Buffer.from(text, "utf16le")]);
  const found: string[] = [];
  for (const entry of await readdir(folder, { recursive: true, withFileTypes: true })) {
    if (!entry.isFile()) continue;
    const file = join(entry.parentPath, entry.name);
    const bytes = await readFile(file);
    // The cut drops the folder and one separator, so `folder` must be normalized and without a
    // trailing slash: "/tmp/a" cuts 7 characters from "/tmp/a/b/c" and leaves "b/c".
    if (needles.some((needle) => bytes.includes(needle))) found.push(file.slice(folder.length + 1));
  }
  return found;
}
