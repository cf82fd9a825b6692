/*
 * Checks on a real folder that writes to one file keep the order of their calls, and that a failed
 * write reaches its caller, leaves the old contents and doesn't block the next.
 */
import { mkdir, mkdtemp, readdir, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test } from "vitest";
import { writeFileAtomically } from "./write-file-atomically";

let folder: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-write-"));
});
afterEach(() => rm(folder, { recursive: true }));

test("quick writes to one file happen in order, and a failed one stops no other", async () => {
  const file = join(folder, "window.json");
  // A folder can't be replaced by a file, so the first write fails at its last step.
  await mkdir(join(file, "in the way"), { recursive: true });
  await expect(writeFileAtomically(file, "first")).rejects.toThrow();
  // The temporary file was already written when the rename failed, so it must have been removed
  // again.
  expect(await readdir(folder)).toEqual(["window.json"]);
  await rm(file, { recursive: true });

  // The first text has 300,000 characters. If the writes ran side by side, it could well finish
  // last and win.
  const texts = ["second".repeat(50_000), "third", "fourth"];
  await Promise.all(texts.map((text) => writeFileAtomically(file, text)));
  expect(await readFile(file, "utf8")).toBe("fourth");
  expect(await readdir(folder)).toEqual(["window.json"]);
});

test("a write that fails leaves the old text", async () => {
  const file = join(folder, "window.json");
  await writeFile(file, "old");
  // Takes the name of the temporary file, so the write fails before the rename.
  await mkdir(`${file}.${process.pid}.tmp`);
  await expect(writeFileAtomically(file, "new")).rejects.toThrow("EISDIR");
  expect(await readFile(file, "utf8")).toBe("old");
});
