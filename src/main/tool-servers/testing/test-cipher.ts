/*
 * Seals text by prefixing a marker and reversing the bytes, so that files don't show it plainly;
 * bytes without the marker open as undefined.
 */
import type { Cipher } from "@/src/main/account/system-cipher";

export const seal = (text: string) => Buffer.from(`sealed${text}`).reverse();

export const testCipher: Cipher = {
  isAvailable: async () => true,
  encrypt: async (text) => seal(text),
  async decrypt(bytes) {
    const text = Buffer.from(bytes).reverse().toString();
    return text.startsWith("sealed")
      ? { text: text.slice("sealed".length), isKeyOutdated: false }
      : undefined;
  },
};
