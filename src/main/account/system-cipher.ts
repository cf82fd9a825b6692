import { safeStorage } from "electron";

export type Cipher = Readonly<{
  isAvailable(): boolean;
  encrypt(text: string): Buffer;
  /** Fails on bytes that this user's key didn't seal. */
  decrypt(bytes: Buffer): string;
}>;

/** Seals secrets at rest with a key that the operating system keeps for the user. */
export const systemCipher: Cipher = {
  // Without a keyring, the runtime on Linux falls back to a key that everybody knows.
  isAvailable: () =>
    safeStorage.isEncryptionAvailable() &&
    (process.platform !== "linux" || safeStorage.getSelectedStorageBackend() !== "basic_text"),
  encrypt: (text) => safeStorage.encryptString(text),
  decrypt: (bytes) => safeStorage.decryptString(bytes),
};
