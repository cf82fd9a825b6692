/*
 * Turns a file into a chat attachment whose address holds the file's own bytes and whose id is
 * their SHA-256, so equal content gets equal ids whatever the filename.
 */
import type { MessageAttachment } from "@/renderer/chat/model/attachment";

/** A file as Messages gets it: it stays in the page, since no upload goes anywhere. */
export async function readMessagesAttachment(
  file: Blob,
  filename: string,
  signal: AbortSignal,
): Promise<MessageAttachment & Readonly<{ url: string }>> {
  const url = await readDataAddress(file);
  const digest = new Uint8Array(await crypto.subtle.digest("SHA-256", await file.arrayBuffer()));
  // Neither read takes the signal, so an abort shows only here, once both are done.
  signal.throwIfAborted();
  // The 32 bytes become 64 hex digits. The padding keeps a byte of 10 as "0a".
  return {
    id: Array.from(digest, (byte) => byte.toString(16).padStart(2, "0")).join(""),
    filename,
    mimeType: file.type,
    sizeBytes: file.size,
    url,
  };
}

function readDataAddress(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(new Error("Could not read this attachment.", { cause: reader.error }));
    reader.readAsDataURL(file);
  });
}
