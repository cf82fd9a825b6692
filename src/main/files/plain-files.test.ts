/*
 * Checks on a real folder that the plain file helpers refuse whatever isn't a file or folder of
 * its own, keep to the size limit, and replace a link without following it. Each test puts
 * something under the shared name, next to a private file that links can lead to.
 */
import { execFileSync } from "node:child_process";
import { link, mkdir, mkdtemp, readFile, rm, symlink, writeFile } from "node:fs/promises";
import { createServer } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, onTestFinished, test } from "vitest";
import { readPlainFile, requireFolder, TooLargeError, writeNewFile } from "./plain-files";

let folder: string;
let file: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-plain-"));
  file = join(folder, "shared");
  await writeFile(join(folder, "private"), "secret");
});
afterEach(() => rm(folder, { recursive: true }));

// The refusals come from different places: the link and the socket already fail to open, the
// second name shows in the link count, and the folder and the pipe open but aren't files.
test.each<[string, make: () => Promise<unknown> | unknown]>([
  ["a link to a file", () => symlink("private", file)],
  ["another name of a file", () => link(join(folder, "private"), file)],
  ["a folder", () => mkdir(file)],
  // Nobody writes into it, so whoever opens it as a file waits for ever.
  ["a pipe", () => execFileSync("mkfifo", [file])],
  [
    "a socket",
    async () => {
      const server = createServer();
      onTestFinished(() => void server.close());
      // The socket has its name in the folder only once the server listens.
      await new Promise<void>((resolve) => server.listen(file, resolve));
    },
  ],
])("%s is not read as a file", async (_case, make) => {
  await make();
  await expect(readPlainFile(file, 100)).rejects.toThrow("shared is not a plain file");
});

test("a file is read whole, up to its limit", async () => {
  await writeFile(file, "12345");
  // The limit itself is still allowed: five bytes pass with 5 and fail with 4.
  expect(String(await readPlainFile(file, 5))).toBe("12345");
  await expect(readPlainFile(file, 4)).rejects.toThrow(TooLargeError);
  await writeFile(file, "");
  expect(await readPlainFile(file, 0)).toHaveLength(0);
  await expect(readPlainFile(join(folder, "missing"), 5)).rejects.toThrow("ENOENT");
  // Its size says nothing.
  if (process.platform === "linux")
    await expect(readPlainFile("/proc/self/maps", 10)).rejects.toThrow(TooLargeError);
});

test("a new file takes a link's place, and leaves what that led to", async () => {
  await symlink("private", file);
  // Removes the link, not its target, and then creates the file anew.
  await writeNewFile(file, "new");
  expect(await readFile(join(folder, "private"), "utf8")).toBe("secret");
  expect(String(await readPlainFile(file, 3))).toBe("new");
});

test("a link to a folder is no folder", async () => {
  // The folder passes under its own name, so the refusal below is due to the link alone.
  await requireFolder(folder);
  await symlink(folder, file);
  await expect(requireFolder(file)).rejects.toThrow("shared is not a folder");
});
