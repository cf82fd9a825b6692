import type { MessageAttachment } from "@/renderer/chat/model/attachment";

export type UploadItem = Readonly<{
  /** The item's own, never the attachment's. */
  id: string;
  kind: "image" | "file";
  filename: string;
  sizeBytes?: number;
  /** The prepared picture, for its tile. */
  objectUrl?: string;
  /** The photo library's id of a photo from there. */
  source?: string;
  phase: "preparing" | "uploading" | "uploaded" | "failed";
  /** Present exactly while it is `uploaded`. */
  receipt?: MessageAttachment;
}>;

/** One that was taken out, perhaps by a slip. */
export type TakenItem = Readonly<{
  /** Its upload begins anew, if it wasn't done. */
  restore(): void;
  /** Nobody can have it back any more. */
  forget(): void;
}>;

export type Uploader = Readonly<{
  /** What is sent before it is uploaded goes on without the composer. Otherwise a send waits for it. */
  finishesSent?: boolean;
  /**
   * Where the composer has `draftParts`, the upload outlives it: the next one, or the send, asks again for the same `itemId`,
   * and has the same file.
   */
  upload(content: Blob, filename: string, signal: AbortSignal, itemId: string): Promise<MessageAttachment>;
  /** For an upload that the composer no longer has, and for a file of its `draftParts` that needn't wait any more. */
  discard(attachmentId: string): void;
}>;

export type UploadNotice = Readonly<
  | { reason: "limit" | "unsupportedImage" | "folder" | "photoFailed" }
  | { reason: "tooLarge" | "fileFailed"; filename: string }
>;
