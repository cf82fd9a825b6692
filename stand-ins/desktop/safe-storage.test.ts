import { mkdtempSync, readdirSync, rmSync, statSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, expect, test } from "vitest";
import { createSafeStorage } from "./safe-storage";

const folders: string[] = [];

function newFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), "vesk-seal-"));
  folders.push(folder);
  return folder;
}

afterEach(() => {
  for (const folder of folders.splice(0)) rmSync(folder, { recursive: true });
});

test("a sealed text opens in a later run of the same user, and hides what it says", () => {
  const folder = newFolder();
  const sealed = createSafeStorage(() => folder).encryptString("a refresh token");
  expect(sealed.includes("refresh")).toBe(false);
  expect(createSafeStorage(() => folder).decryptString(sealed)).toBe("a refresh token");
});

test("another user's key and changed bytes don't open it", () => {
  const folder = newFolder();
  const storage = createSafeStorage(() => folder);
  const sealed = storage.encryptString("a refresh token");
  expect(() => createSafeStorage(newFolder).decryptString(sealed)).toThrow();
  sealed[sealed.length - 1] = (sealed.at(-1) ?? 0) ^ 1;
  expect(() => storage.decryptString(sealed)).toThrow();
  expect(() => storage.decryptString(Buffer.alloc(3))).toThrow();
});

test("only the user may read the key", () => {
  const folder = newFolder();
  createSafeStorage(() => folder).encryptString("text");
  const modes = readdirSync(folder).map((file) => statSync(join(folder, file)).mode & 0o777);
  expect(modes).toEqual([0o600]);
});
