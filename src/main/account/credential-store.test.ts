import { mkdir, mkdtemp, readdir, readFile, rm, stat, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { afterEach, beforeEach, expect, test } from "vitest";
import { type CredentialStore, createCredentialStore, credentialFile } from "./credential-store";
import type { Cipher } from "./system-cipher";

const CREDENTIAL = { uid: "ada", projectId: "vesk", refreshToken: "the-secret" };
const UNAVAILABLE = { failure: "persistence-unavailable" };

let isAvailable: boolean;
const cipher: Cipher = {
  isAvailable: () => isAvailable,
  encrypt: (text) => Buffer.from(`sealed${text}`).reverse(),
  decrypt(bytes) {
    const text = Buffer.from(bytes).reverse().toString();
    if (!text.startsWith("sealed")) throw new Error("Not sealed with this key");
    return text.slice("sealed".length);
  },
};

let folder: string;
let file: string;
let store: CredentialStore;
beforeEach(async () => {
  isAvailable = true;
  folder = await mkdtemp(join(tmpdir(), "vesk-credential-"));
  file = credentialFile(folder, "https://api.vesk.example:8443/Beta/");
  store = createCredentialStore(file, cipher);
});
afterEach(() => rm(folder, { recursive: true }));

const files = () => readdir(dirname(file));

test("a credential lies sealed in its backend's file, for its owner alone, until it is cleared", async () => {
  expect(await store.read()).toBeUndefined();
  await store.write(CREDENTIAL);

  expect(await files()).toEqual(["https_api.vesk.example_8443_Beta_.credential"]);
  expect(await readFile(file)).toEqual(cipher.encrypt(JSON.stringify(CREDENTIAL)));
  expect((await stat(file)).mode & 0o777).toBe(0o600);
  expect((await stat(dirname(file))).mode & 0o777).toBe(0o700);
  expect(await store.read()).toEqual(CREDENTIAL);

  await store.clear();
  await store.clear();
  expect(await files()).toEqual([]);
});

test.each([
  ["sealed for another user", Buffer.from(JSON.stringify(CREDENTIAL))],
  ["that isn't JSON", cipher.encrypt("{")],
  ["with a further member", cipher.encrypt(JSON.stringify({ ...CREDENTIAL, more: 1 }))],
  ["with an empty token", cipher.encrypt(JSON.stringify({ ...CREDENTIAL, refreshToken: "" }))],
])("a file %s is removed and reads as none", async (_kind, bytes) => {
  await store.write(CREDENTIAL);
  await writeFile(file, bytes);
  expect(await store.read()).toBeUndefined();
  expect(await files()).toEqual([]);
});

test("without sealing nothing is read or written, and the file stays until it is cleared", async () => {
  await store.write(CREDENTIAL);
  isAvailable = false;
  await expect(store.read()).rejects.toMatchObject(UNAVAILABLE);
  await expect(store.write({ ...CREDENTIAL, uid: "grace" })).rejects.toMatchObject(UNAVAILABLE);
  isAvailable = true;
  expect(await store.read()).toEqual(CREDENTIAL);
  isAvailable = false;
  await store.clear();
  expect(await files()).toEqual([]);
});

test("a file that can't be read, replaced or removed fails each call, and leaves nothing beside it", async () => {
  await mkdir(join(file, "in the way"), { recursive: true });
  const failure = { ...UNAVAILABLE, cause: expect.any(Error) };
  await expect(store.read()).rejects.toMatchObject(failure);
  await expect(store.write(CREDENTIAL)).rejects.toMatchObject(failure);
  await expect(store.clear()).rejects.toMatchObject(failure);
  expect(await files()).toHaveLength(1);
});
