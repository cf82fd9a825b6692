/*
 * Stores a toast's picture as a PNG whose name is the hash of its group id, a dot and the hash of
 * its own id, so a later removal can pick files by their names alone, with no index to keep.
 * Writing makes the folder and room in it before the new file lands. Removing hashes the ids it is
 * given and compares them with the names it finds.
 */
import { createHash } from "node:crypto";
import { mkdir, readdir, rm, stat, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { retryWhileHeld } from "@/src/main/files/retry-while-held";
import type { ToastRemoval } from "./toast-history";

type Toast = Readonly<{ id: string; groupId: string }>;

const KEPT = 200;
const PICTURE_FILE = /^([\da-f]{64})\.([\da-f]{64})\.png$/;

/** Toasts name their pictures as files, which have to stay for as long as Windows lists the toast. */
export function createToastPictures(folder: string) {
  return {
    /** Answers the file. */
    async write({ id, groupId }: Toast, png: Uint8Array): Promise<string> {
      await mkdir(folder, { recursive: true });
      await makeRoom();
      const file = join(folder, `${hash(groupId)}.${hash(id)}.png`);
      await writeFile(file, png);
      return file;
    },

    /** Deletes the pictures of toasts that were taken back. */
    async remove(removals: readonly ToastRemoval[]): Promise<void> {
      const isAll = removals.some(({ kind }) => kind === "all");
      const groups = new Set(
        removals.flatMap((removal) => (removal.kind === "group" ? hash(removal.id) : [])),
      );
      const ids = new Set(
        removals.flatMap((removal) => (removal.kind === "messages" ? removal.ids.map(hash) : [])),
      );
      for (const name of await list()) {
        const [, group = "", id = ""] = PICTURE_FILE.exec(name) ?? [];
        // A message id is matched whatever its group, so removing m1 takes its picture in each
        // group that has one.
        if (isAll || groups.has(group) || ids.has(id)) await removePicture(name);
      }
    },
  };

  async function makeRoom(): Promise<void> {
    const names = await list();
    if (names.length < KEPT) return;
    const files = await Promise.all(
      names.map(async (name) => ({ name, time: (await stat(join(folder, name))).mtimeMs })),
    );
    files.sort((one, other) => other.time - one.time);
    // Newest first, so the slice holds the oldest. It starts at 199, not 200, to leave a place for
    // the file about to be written: of 200 files one goes, of 203 four.
    for (const { name } of files.slice(KEPT - 1)) await removePicture(name);
  }

  function removePicture(name: string): Promise<void> {
    return retryWhileHeld(() => rm(join(folder, name), { force: true }));
  }

  async function list(): Promise<string[]> {
    const names = await readdir(folder).catch((error: NodeJS.ErrnoException) => {
      // No toast had a picture yet.
      if (error.code === "ENOENT") return [];
      throw error;
    });
    // Other files in the folder are neither counted nor deleted.
    return names.filter((name) => PICTURE_FILE.test(name));
  }
}

const hash = (text: string) => createHash("sha256").update(text).digest("hex");
