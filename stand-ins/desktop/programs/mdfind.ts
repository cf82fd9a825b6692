import { readdirSync, statSync } from "node:fs";
import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { type Program, ProgramFailure } from "./play-programs";

/**
 * The system's search for files that have every word in their name or their text. It also lists what the real one
 * mostly leaves out, hidden files and those behind links, so that it is up to the client to refuse them.
 */
export const mdfind: Program = async ({ parameters }) => {
  const [option, folder, query, ...others] = parameters;
  if (option !== "-onlyin" || !folder || !query || others.length > 0 || query.startsWith("-")) {
    throw new ProgramFailure("Usage: mdfind [-onlyin directory] query");
  }
  const words = query.toLowerCase().split(/\s+/).filter(Boolean);
  const paths = filesBelow(folder);
  const found = await Promise.all(
    paths.map(async (path) => {
      const text = `${path.slice(folder.length)}\n${await readFile(path, "utf8")}`.toLowerCase();
      return words.every((word) => text.includes(word));
    }),
  );
  return paths
    .filter((_path, index) => found[index])
    .map((path) => `${path}\n`)
    .join("");
};

/** It doesn't ask the person, as the client does when it lists a folder. */
function filesBelow(folder: string): string[] {
  return readdirSync(folder).flatMap((name) => {
    const path = join(folder, name);
    const found = statSync(path);
    if (found.isDirectory()) return filesBelow(path);
    return found.isFile() ? [path] : [];
  });
}
