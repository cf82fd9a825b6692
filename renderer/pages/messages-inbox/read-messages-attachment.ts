/*
 * Turns a blob into an attachment that carries its whole content as a data URL.
 */
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { sha256Hex } from "@/renderer/platform/sha256-hex";

/** A file as Messages gets it: it stays in the page, since no upload goes anywhere. */
export async function readMessagesAttachment(
  file: Blob,
  filename: string,
  signal: AbortSignal,
): Promise<MessageAttachment & Readonly<{ url: string }>> {
  const url = await readDataAddress(file);
  // The id comes from the bytes alone, so the same content under another filename gets the same
  // id.
  const id = await sha256Hex(await file.arrayBuffer());
  // The signal isn't passed to either read, so an abort takes effect here, after both are done,
  // and rejects the promise.
  signal.throwIfAborted();
  return {
    id,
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
