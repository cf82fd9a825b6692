import { safeStorage } from "electron";

/** Asking for anything may make the system ask the person for the client's key. */
export type Cipher = Readonly<{
  isAvailable(): Promise<boolean>;
  encrypt(text: string): Promise<Buffer>;
  /** Fails on bytes that this user's key didn't seal. */
  decrypt(bytes: Buffer): Promise<OpenedText>;
}>;

type OpenedText = Readonly<{
  text: string;
  /** The system has a new key, and the text should be sealed again before the old one goes. */
  isKeyOutdated: boolean;
}>;

/** Seals secrets at rest with a key that the operating system keeps for the user. */
export const systemCipher: Cipher = {
  // Without a keyring, the runtime on Linux falls back to a key that everybody knows.
  isAvailable: async () =>
    (await safeStorage.isAsyncEncryptionAvailable()) &&
    (process.platform !== "linux" || safeStorage.getSelectedStorageBackend() !== "basic_text"),
  encrypt: (text) => safeStorage.encryptStringAsync(text),
  async decrypt(bytes) {
    const { result, shouldReEncrypt } = await safeStorage.decryptStringAsync(bytes);
    return { text: result, isKeyOutdated: shouldReEncrypt };
  },
};
