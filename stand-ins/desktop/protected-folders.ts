/*
 * Replaces `readdir` on the shared `fs` object with one that first asks for access to three
 * folders of the home folder, and fails with EPERM if that is refused.
 */
import fs from "node:fs/promises";
import { relative, sep } from "node:path";
import { folderOf } from "./app-folders";
import { requestAccess, type Source } from "./privacy";

const SOURCES: Readonly<Record<string, Source>> = {
  Desktop: "desktop",
  Documents: "documents",
  Downloads: "downloads",
};

/** Has the system ask the person the first time that the client lists one of these folders. */
export function protectFolders(): void {
  const { readdir } = fs;
  const guarded = async (path: string, ...rest: unknown[]) => {
    // The first part of the path below home decides, so "Documents/Letters" counts as "Documents".
    // A path outside home starts with ".." and passes unasked.
    const [folder = ""] = relative(folderOf("home"), String(path)).split(sep);
    const source = SOURCES[folder];
    if (source && (await requestAccess(source)) !== "allowed") {
      const message = `EPERM: operation not permitted, scandir '${path}'`;
      throw Object.assign(new Error(message), { code: "EPERM", syscall: "scandir", path });
    }
    return Reflect.apply(readdir, fs, [path, ...rest]);
  };
  fs.readdir = guarded as typeof readdir;
}
