import { randomUUID } from "node:crypto";
import { readdir, realpath, stat } from "node:fs/promises";
import { basename, dirname, extname, join, relative } from "node:path";
import type { FileSearch, FilesAccess, FileText } from "@/packages/desktop-contract/files";
import type { NativePart } from "@/src/main/native/native-module";
import { readFileText } from "./file-text";
import { isPersonalPath, PROTECTED_FOLDERS } from "./personal-path";
import { type RunProgram, runProgram } from "./run-program";

export type Files = Readonly<{
  access(): Promise<FilesAccess>;
  search(query: string, limit: number): Promise<FileSearch>;
  /** Reads a file that a search found. */
  read(id: string): Promise<FileText>;
  /** Nothing that was found so far can be read any more. */
  forget(): void;
}>;

type Needs = Readonly<{
  /** The person's home folder. */
  home: string;
  /** Reads PDFs. */
  documents?: NativePart<"documents">;
  run?: RunProgram;
}>;

const SEARCH_TIMEOUT_MS = 8000;
const MAXIMUM_CONSIDERED = 200;
const MAXIMUM_FOUND = 500;

/** Searches the person's own files with the system's search, and reads the text of what it found. */
export function createFiles({ home, documents, run = runProgram }: Needs): Files {
  let foundPaths = new Map<string, string>();

  let looking: Promise<readonly string[]> | undefined;

  /** Where the system first asks the person, it holds up one of the few threads that read files until they answer. */
  const readableFolders = () => {
    looking ??= listableFolders(home).finally(() => {
      looking = undefined;
    });
    return looking;
  };

  return {
    access: async () => accessTo(await readableFolders()),

    async search(query, limit) {
      // What is found after the account has ended stays out of reach.
      const paths = foundPaths;
      const folders = await readableFolders();
      const access = accessTo(folders);
      if (access === "denied") return { access, files: [] };
      // The tool would take a leading hyphen for an option or for "without".
      const words = query.replace(/^[\s-]+/, "");
      if (words === "") return { access, files: [] };

      const output = await run("/usr/bin/mdfind", ["-onlyin", home, words], SEARCH_TIMEOUT_MS);
      const listed = output.split("\n").filter((path) => path !== "" && isPersonalPath(path, home, folders));
      const realHome = await realpath(home);
      const files = await Promise.all(
        listed.slice(0, MAXIMUM_CONSIDERED).map((path) => findFile(path, realHome, folders)),
      );
      return {
        access,
        files: files
          .filter((file) => file !== undefined)
          .sort((one, other) => other.modified.getTime() - one.modified.getTime())
          .slice(0, limit)
          .map((file) => ({ id: remember(paths, file.path), ...describe(file, realHome) })),
      };
    },

    async read(id) {
      const folders = await readableFolders();
      const access = accessTo(folders);
      const path = foundPaths.get(id);
      const file = path !== undefined && (await findFile(path, await realpath(home), folders));
      // A link may lie there by now.
      if (access === "denied" || !file || file.path !== path) {
        return { access, found: false, name: null, text: null, truncated: false };
      }
      const content = await readFileText(file, { documents, run });
      return { access, found: true, name: nameOf(path), ...content };
    },

    forget() {
      foundPaths = new Map();
    },
  };
}

async function listableFolders(home: string): Promise<readonly string[]> {
  const listable: string[] = [];
  for (const folder of PROTECTED_FOLDERS) {
    const canList = await readdir(join(home, folder)).then(Boolean, () => false);
    if (canList) listable.push(folder);
  }
  return listable;
}

const accessTo = (folders: readonly string[]): FilesAccess => (folders.length > 0 ? "allowed" : "denied");

type FoundFile = Readonly<{ path: string; modified: Date; size: number }>;

/** Follows all links on the way to a file, which must not lead out of the person's own folders. */
async function findFile(
  listed: string,
  home: string,
  folders: readonly string[],
): Promise<FoundFile | undefined> {
  try {
    const path = await realpath(listed);
    if (!isPersonalPath(path, home, folders)) return undefined;
    const stats = await stat(path);
    return stats.isFile() ? { path, modified: stats.mtime, size: stats.size } : undefined;
  } catch {
    // The search's index lags behind the disk.
    return undefined;
  }
}

function remember(paths: Map<string, string>, path: string): string {
  const id = randomUUID();
  paths.set(id, path);
  for (const oldest of paths.keys()) {
    if (paths.size <= MAXIMUM_FOUND) break;
    paths.delete(oldest);
  }
  return id;
}

function describe(
  { path, modified, size }: FoundFile,
  home: string,
): Omit<FileSearch["files"][number], "id"> {
  const kind = extname(path).slice(1).toLowerCase();
  return {
    name: nameOf(path),
    folder: join("~", relative(home, dirname(path))).slice(0, 1024),
    kind: kind === "" ? null : kind.slice(0, 32),
    modified: modified.toISOString(),
    size,
  };
}

const nameOf = (path: string) => basename(path).slice(0, 255);
