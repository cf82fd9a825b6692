/*
 * Checks the token store against real files in a temporary folder, with a test cipher in place of
 * the system's. The cases separate contents that can never be read, which are removed, from a
 * cipher that can't work just now, which must leave the file as it is. Several tests open a second
 * store on the same directory, so what they read comes from the disk and not from memory.
 */
import { mkdtemp, readdir, readFile, rm, stat, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test } from "vitest";
import { createTokenStore } from "./server-files";
import { seal, testCipher } from "./testing/test-cipher";

const TOKEN = { accessToken: "the-secret", expiresAt: 5000 };

let folder: string;
let directory: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-mcp-"));
  // Not created here, so the first write has to make the directory itself.
  directory = join(folder, "mcp");
});
afterEach(() => rm(folder, { recursive: true }));

test("a token lies sealed in its server's file, for its owner alone", async () => {
  const store = createTokenStore(directory, testCipher);
  expect(await store.read("notes")).toBeUndefined();
  await store.write("notes", { ...TOKEN, accessToken: "older" });
  await store.write("notes", TOKEN);

  const file = join(directory, "notes.credential");
  // Two writes leave a single file, so the second replaced the first and nothing temporary stays
  // behind.
  expect(await readdir(directory)).toEqual(["notes.credential"]);
  expect(await readFile(file)).toEqual(seal(JSON.stringify(TOKEN)));
  // The mask drops the file type bits and keeps the permissions: 0o700 for the directory and 0o600
  // for the file.
  expect([(await stat(directory)).mode & 0o777, (await stat(file)).mode & 0o777]).toEqual([0o700, 0o600]);
  expect(await store.read("notes")).toEqual(TOKEN);
  expect(await store.read("other")).toBeUndefined();
});

// The three fail at different steps: opening the seal, parsing the text and matching the strict
// schema.
test.each([
  ["sealed with another key", Buffer.from(JSON.stringify(TOKEN))],
  ["that isn't JSON", seal("{")],
  ["with a further member", seal(JSON.stringify({ ...TOKEN, more: 1 }))],
])("a file %s reads as none and is removed", async (_kind, bytes) => {
  const store = createTokenStore(directory, testCipher);
  await store.write("notes", TOKEN);
  await writeFile(join(directory, "notes.credential"), bytes);
  expect(await store.read("notes")).toBeUndefined();
  expect(await readdir(directory)).toEqual([]);
});

test("a token is sealed again before the system's old key goes", async () => {
  await createTokenStore(directory, testCipher).write("notes", TOKEN);
  const renewed = {
    ...testCipher,
    // The prefix shows which cipher wrote the file, so the last check proves that reading alone
    // has sealed it anew.
    encrypt: async (text: string) => Buffer.from(`new ${text}`),
    decrypt: async () => ({ text: JSON.stringify(TOKEN), isKeyOutdated: true }),
  };
  expect(await createTokenStore(directory, renewed).read("notes")).toEqual(TOKEN);
  expect(await readFile(join(directory, "notes.credential"), "utf8")).toBe(`new ${JSON.stringify(TOKEN)}`);
});

test("without secure storage nothing is read, written or removed", async () => {
  await createTokenStore(directory, testCipher).write("notes", TOKEN);
  const store = createTokenStore(directory, { ...testCipher, isAvailable: async () => false });
  const failure = "Secure storage is unavailable";
  await expect(store.read("notes")).rejects.toThrow(failure);
  // The other `expiresAt` would show in the last read if this write had reached the file.
  await expect(store.write("notes", { ...TOKEN, expiresAt: 1 })).rejects.toThrow(failure);
  expect(await createTokenStore(directory, testCipher).read("notes")).toEqual(TOKEN);
});

test("a token outlives a moment at which the system opens nothing", async () => {
  await createTokenStore(directory, testCipher).write("notes", TOKEN);
  // Rejecting means that the system couldn't answer, not that the contents are bad, so the error
  // has to reach the caller.
  const busy = { ...testCipher, decrypt: () => Promise.reject(new Error("Please try again")) };
  await expect(createTokenStore(directory, busy).read("notes")).rejects.toThrow("Please try again");
  expect(await createTokenStore(directory, testCipher).read("notes")).toEqual(TOKEN);
});
