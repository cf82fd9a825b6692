/*
 * Encrypts and decrypts texts with a random key kept in a file in the given folder. Both
 * directions fetch the key through one check of readiness and of two module-wide switches, which
 * imitate a keychain that refuses or is busy. The key file is made on first use, and each storage
 * then keeps the key in memory.
 */
import { createCipheriv, createDecipheriv, randomBytes } from "node:crypto";
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { SafeStorage } from "electron";
import { folderOf } from "./app-folders";
import { lifecycle } from "./app-lifecycle";

const CIPHER = "aes-256-gcm";
const KEY_BYTES = 32;
const NONCE_BYTES = 12;
const TAG_BYTES = 16;

let isKeychainAvailable = process.env.VESK_KEYCHAIN !== "unavailable";
/** It then says that there is a key, and hands it out only later. */
let isKeychainBusy = false;

/** As when the person refuses the client its key, or allows it again. */
export function setKeychainAvailable(isAvailable: boolean): void {
  isKeychainAvailable = isAvailable;
}

export function setKeychainBusy(isBusy: boolean): void {
  isKeychainBusy = isBusy;
}

/** Seals texts with a key that only this user can read, as the system's keychain would hold it. */
export function createSafeStorage(folder: () => string, isReady = () => true) {
  let key: Buffer | undefined;
  // The checks come before the kept key, so a keychain that is switched off later refuses even a
  // storage that already has it.
  const ownKey = () => {
    requireReady(isReady);
    if (!isKeychainAvailable) throw new Error("The keychain doesn't give out the key");
    if (isKeychainBusy) throw new Error("The keychain is busy. Please try again.");
    key ??= takeKey(folder());
    return key;
  };
  return {
    async isAsyncEncryptionAvailable() {
      requireReady(isReady);
      return isKeychainAvailable;
    },
    getSelectedStorageBackend: () => (isReady() ? "gnome_libsecret" : "unknown"),

    async encryptStringAsync(text) {
      // GCM loses its protection when a key meets the same nonce twice, so each text gets a new
      // random one.
      const nonce = randomBytes(NONCE_BYTES);
      const cipher = createCipheriv(CIPHER, ownKey(), nonce);
      const sealed = Buffer.concat([cipher.update(text, "utf8"), cipher.final()]);
      // The tag exists only after final. Nonce, tag and sealed text are joined in this order, so
      // "text" gives 12 + 16 + 4 = 32 bytes.
      return Buffer.concat([nonce, cipher.getAuthTag(), sealed]);
    },

    async decryptStringAsync(bytes) {
      const nonce = bytes.subarray(0, NONCE_BYTES);
      const tag = bytes.subarray(NONCE_BYTES, NONCE_BYTES + TAG_BYTES);
      const decipher = createDecipheriv(CIPHER, ownKey(), nonce, { authTagLength: TAG_BYTES });
      decipher.setAuthTag(tag);
      const sealed = bytes.subarray(NONCE_BYTES + TAG_BYTES);
      // final throws when the tag doesn't match, so nothing is returned of a changed text.
      const result = Buffer.concat([decipher.update(sealed), decipher.final()]).toString("utf8");
      return { result, shouldReEncrypt: false };
    },
  } satisfies Partial<SafeStorage>;
}

export const safeStorage = createSafeStorage(() => folderOf("userData"), lifecycle.isReady);

/** The runtime promises nothing before it. */
function requireReady(isReady: () => boolean): void {
  if (!isReady()) throw new Error("The keychain can be asked only when the application is ready");
}

function takeKey(folder: string): Buffer {
  const file = join(folder, "safe-storage.key");
  mkdirSync(folder, { recursive: true });
  try {
    // The wx flag fails if the file exists, so an earlier key is kept. A new one in its place
    // would make the texts sealed before unreadable.
    writeFileSync(file, randomBytes(KEY_BYTES), { mode: 0o600, flag: "wx" });
  } catch (error) {
    if (!(error instanceof Error && "code" in error && error.code === "EEXIST")) throw error;
  }
  return readFileSync(file);
}
