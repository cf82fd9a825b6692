/*
 * Checks the sealing of texts with real key files in temporary folders, each folder playing one
 * user. Two storages over one folder share the key on disk but not in memory, which makes the
 * second a later run.
 */
import { mkdtempSync, readdirSync, rmSync, statSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, expect, onTestFinished, test } from "vitest";
import { createSafeStorage, setKeychainAvailable } from "./safe-storage";

const folders: string[] = [];

function newFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), "vesk-seal-"));
  folders.push(folder);
  return folder;
}

afterEach(() => {
  // splice empties the list, since removing a folder a second time after the next test would
  // throw.
  for (const folder of folders.splice(0)) rmSync(folder, { recursive: true });
});

test("a sealed text opens in a later run of the same user, and hides what it says", async () => {
  const folder = newFolder();
  const sealed = await createSafeStorage(() => folder).encryptStringAsync("a refresh token");
  expect(sealed.includes("refresh")).toBe(false);
  const opened = await createSafeStorage(() => folder).decryptStringAsync(sealed);
  expect(opened).toEqual({ result: "a refresh token", shouldReEncrypt: false });
});

test("another user's key and changed bytes don't open it", async () => {
  const folder = newFolder();
  const storage = createSafeStorage(() => folder);
  const sealed = await storage.encryptStringAsync("a refresh token");
  await expect(createSafeStorage(newFolder).decryptStringAsync(sealed)).rejects.toThrow();
  // The last byte belongs to the sealed text, so one flipped bit must fail the check of the tag.
  sealed[sealed.length - 1] = (sealed.at(-1) ?? 0) ^ 1;
  await expect(storage.decryptStringAsync(sealed)).rejects.toThrow();
  // Three bytes are fewer than the 12 of the nonce, which leaves no tag.
  await expect(storage.decryptStringAsync(Buffer.alloc(3))).rejects.toThrow();
});

test("nothing is sealed before the application is ready, or without the keychain", async () => {
  const early = createSafeStorage(newFolder, () => false);
  await expect(early.isAsyncEncryptionAvailable()).rejects.toThrow("ready");
  await expect(early.encryptStringAsync("text")).rejects.toThrow("ready");

  setKeychainAvailable(false);
  // The flag holds for the whole module, so it is set back even when an expectation fails.
  onTestFinished(() => setKeychainAvailable(true));
  const storage = createSafeStorage(newFolder);
  expect(await storage.isAsyncEncryptionAvailable()).toBe(false);
  await expect(storage.encryptStringAsync("text")).rejects.toThrow("keychain");
});

test("only the user may read the key", async () => {
  const folder = newFolder();
  await createSafeStorage(() => folder).encryptStringAsync("text");
  // The mask drops the file's type and keeps the permission bits.
  const modes = readdirSync(folder).map((file) => statSync(join(folder, file)).mode & 0o777);
  expect(modes).toEqual([0o600]);
});
