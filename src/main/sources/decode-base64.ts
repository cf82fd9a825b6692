/** Bytes in a buffer of their own. The runtime decodes small ones into a shared one, which a page would get whole. */
export const decodeBase64 = (text: string): Uint8Array<ArrayBuffer> =>
  new Uint8Array(Buffer.from(text, "base64"));
