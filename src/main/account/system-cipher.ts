import { safeStorage } from "electron";

/** Asking for anything may make the system ask the person for the client's key. */
export type Cipher = Readonly<{
  isAvailable(): Promise<boolean>;
  encrypt(text: string): Promise<Buffer>;
  /** Answers nothing for bytes that this user's key didn't seal. Fails while the system doesn't give out the key. */
  decrypt(bytes: Buffer): Promise<OpenedText | undefined>;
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
    try {
      return await open(bytes);
    } catch {
      // The runtime refuses foreign bytes and any bytes at a bad moment alike. What it seals now tells which it was.
      await open(await safeStorage.encryptStringAsync("probe"));
      return open(bytes).catch(() => undefined);
    }
  },
};

async function open(bytes: Buffer): Promise<OpenedText> {
  const { result, shouldReEncrypt } = await safeStorage.decryptStringAsync(bytes);
  return { text: result, isKeyOutdated: shouldReEncrypt };
}
