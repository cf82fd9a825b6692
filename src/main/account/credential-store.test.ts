/*
 * Runs the credential store on real files in a temporary folder, with a fake cipher whose keychain
 * the tests make unavailable, busy or outdated. Two kinds of failure are kept apart: contents that
 * can't be unsealed or have the wrong shape are removed and read as none, while a keychain or disk
 * that fails rejects with persistence-unavailable and the file stays.
 */
import { mkdir, mkdtemp, readdir, readFile, rm, stat, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { afterEach, beforeEach, expect, test } from "vitest";
import { type CredentialStore, createCredentialStore, credentialFile } from "./credential-store";
import type { Cipher } from "./system-cipher";

const CREDENTIAL = { uid: "ada", projectId: "vesk", refreshToken: "the-secret" };
const UNAVAILABLE = { failure: "persistence-unavailable" };

let keychain: { isAvailable: boolean; isBusy: boolean; isKeyOutdated: boolean; asked: number };
/**
 * The prefix and the reversal make sealed bytes differ from their text, and let decrypt tell
 * foreign bytes by the missing prefix.
 */
const seal = (text: string) => Buffer.from(`sealed${text}`).reverse();
const cipher: Cipher = {
  async isAvailable() {
    keychain.asked++;
    return keychain.isAvailable;
  },
  encrypt: async (text) => seal(text),
  // Throwing is the failure that may pass, after which the store keeps the file. Undefined means
  // that the bytes will not open, and the store removes them.
  async decrypt(bytes) {
    if (keychain.isBusy) throw new Error("Please try again");
    const text = Buffer.from(bytes).reverse().toString();
    if (!text.startsWith("sealed")) return undefined;
    return { text: text.slice("sealed".length), isKeyOutdated: keychain.isKeyOutdated };
  },
};

let folder: string;
let file: string;
let store: CredentialStore;
beforeEach(async () => {
  keychain = { isAvailable: true, isBusy: false, isKeyOutdated: false, asked: 0 };
  folder = await mkdtemp(join(tmpdir(), "vesk-credential-"));
  file = credentialFile(folder, "https://api.vesk.example:8443/Beta/");
  store = createCredentialStore(file, cipher);
});
afterEach(() => rm(folder, { recursive: true }));

const files = () => readdir(dirname(file));

test("a credential lies sealed in its backend's file, for its owner alone, until it is cleared", async () => {
  expect(await store.read()).toBeUndefined();
  await store.write(CREDENTIAL);

  // Protocol, port and path are all in the name, so two backends on one host have separate files.
  expect(await files()).toEqual(["https_api.vesk.example_8443_Beta_.credential"]);
  expect(await readFile(file)).toEqual(seal(JSON.stringify(CREDENTIAL)));
  expect((await stat(file)).mode & 0o777).toBe(0o600);
  expect((await stat(dirname(file))).mode & 0o777).toBe(0o700);
  expect(await store.read()).toEqual(CREDENTIAL);

  await store.clear();
  await store.clear();
  expect(await files()).toEqual([]);
});

// The first row lacks the prefix, so decrypt gives undefined. The others open, but fail as JSON or
// in their shape.
test.each([
  ["sealed for another user", Buffer.from(JSON.stringify(CREDENTIAL))],
  ["that isn't JSON", seal("{")],
  ["with a further member", seal(JSON.stringify({ ...CREDENTIAL, more: 1 }))],
  ["with an empty token", seal(JSON.stringify({ ...CREDENTIAL, refreshToken: "" }))],
])("a file %s is removed and reads as none", async (_kind, bytes) => {
  await store.write(CREDENTIAL);
  await writeFile(file, bytes);
  expect(await store.read()).toBeUndefined();
  expect(await files()).toEqual([]);
});

test("without sealing nothing is read or written, and the file stays until it is cleared", async () => {
  await store.write(CREDENTIAL);
  keychain.isAvailable = false;
  await expect(store.read()).rejects.toMatchObject(UNAVAILABLE);
  // Another uid, so that the later read would show if the refused write had touched the file.
  await expect(store.write({ ...CREDENTIAL, uid: "grace" })).rejects.toMatchObject(UNAVAILABLE);
  keychain.isAvailable = true;
  expect(await store.read()).toEqual(CREDENTIAL);
  keychain.isAvailable = false;
  // Clearing must work without the keychain, or the credential would outlast it.
  await store.clear();
  expect(await files()).toEqual([]);
});

test("a credential outlives a moment at which the keychain opens nothing", async () => {
  await store.write(CREDENTIAL);
  keychain.isBusy = true;
  await expect(store.read()).rejects.toMatchObject(UNAVAILABLE);
  keychain.isBusy = false;
  expect(await store.read()).toEqual(CREDENTIAL);
});

test("the keychain is asked only when there is something to seal or open", async () => {
  await store.read();
  await store.clear();
  expect(keychain.asked).toBe(0);
});

test("a credential whose key the system has replaced is sealed again, and serves also when that fails", async () => {
  await store.write(CREDENTIAL);
  keychain.isKeyOutdated = true;
  const { ino } = await stat(file);
  expect(await store.read()).toEqual(CREDENTIAL);
  // A new inode shows that another file took the place of the old one, which was not written over.
  expect((await stat(file)).ino).not.toBe(ino);

  // The key still counts as outdated, so this read tries to seal again and fails. One file means
  // that nothing half-made is left.
  const brokenStore = createCredentialStore(file, { ...cipher, encrypt: () => Promise.reject(new Error()) });
  expect(await brokenStore.read()).toEqual(CREDENTIAL);
  expect(await files()).toHaveLength(1);
});

test("a file that can't be read, replaced or removed fails each call, and leaves nothing beside it", async () => {
  // A folder with something in it lies at the file's own path, so it can't be read, replaced or
  // removed as a file.
  await mkdir(join(file, "in the way"), { recursive: true });
  const failure = { ...UNAVAILABLE, cause: expect.any(Error) };
  await expect(store.read()).rejects.toMatchObject(failure);
  await expect(store.write(CREDENTIAL)).rejects.toMatchObject(failure);
  await expect(store.clear()).rejects.toMatchObject(failure);
  expect(await files()).toHaveLength(1);
});
