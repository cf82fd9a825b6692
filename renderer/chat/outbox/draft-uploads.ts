import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { DraftAttachment } from "@/renderer/chat/model/draft";
import type { PrepareFile } from "@/renderer/chat/ports";
import type { ServiceReach } from "@/renderer/platform/api/retries";
import { abortError, untilAborted, withSignals } from "@/renderer/platform/async/abort";
import { UPLOADED_FILE, WAITING_FILE } from "./draft-parts";
import { sendWhenReachable } from "./send-when-reachable";
import type { Unfinished } from "./unfinished";

/**
 * Uploads the files that wait for it, each once. An upload is the account's: it goes on when the composer in which it began
 * has gone, whoever asks for it joins it, and it ends when nobody wants the file any more.
 */
export type DraftUploads = Readonly<{
  /** For a composer, which has prepared the `WAITING_FILE` with the id `fileId`. */
  uploadDraftFile: UploadDraftFile;
  /** For a send, which may have left its composer before that. */
  uploadWaiting(attachment: DraftAttachment, own: AbortSignal): Promise<MessageAttachment>;
  /** As it is going to be sent. */
  readWaiting(fileId: string, own: AbortSignal): Promise<Blob>;
}>;

type UploadDraftFile = (
  content: Blob,
  filename: string,
  own: AbortSignal,
  fileId: string,
) => Promise<MessageAttachment>;

type Needs = Readonly<{
  prepareFile: PrepareFile;
  upload(
    content: Blob,
    filename: string,
    signal: AbortSignal,
    reach: ServiceReach,
  ): Promise<MessageAttachment>;
  unfinished: Pick<Unfinished, "get" | "load" | "set" | "subscribe">;
  reach: ServiceReach;
  signal: AbortSignal;
}>;

type Running = Readonly<{ receipt: Promise<MessageAttachment>; end: AbortController }>;

export function createDraftUploads(needs: Needs): DraftUploads {
  const { prepareFile, upload, unfinished, reach, signal } = needs;
  const running = new Map<string, Running>();
  const waitingFile = (id: string) => unfinished.get({ kind: WAITING_FILE, id });

  unfinished.subscribe(() => {
    for (const [id, { end }] of running) if (!waitingFile(id)) end.abort(notWanted());
  });

  return {
    uploadDraftFile,
    async uploadWaiting(attachment, own) {
      const { id, isWaiting } = attachment;
      if (!isWaiting) return attachment;
      // Another page may have begun it.
      const uploaded = await unfinished.load({ kind: UPLOADED_FILE, id });
      if (uploaded) return uploaded;
      const { content, filename } = await prepare(id, own);
      return uploadDraftFile(content, filename, own, id);
    },
    readWaiting: async (id, own) => (await prepare(id, own)).content,
  };

  async function prepare(id: string, own: AbortSignal): ReturnType<PrepareFile> {
    const file = await unfinished.load({ kind: WAITING_FILE, id });
    if (!file) throw new Error("The file was not stored");
    return prepareFile(file, own);
  }

  async function uploadDraftFile(
    content: Blob,
    filename: string,
    own: AbortSignal,
    fileId: string,
  ): Promise<MessageAttachment> {
    const uploaded = unfinished.get({ kind: UPLOADED_FILE, id: fileId });
    if (uploaded) return uploaded;
    // A composer that has gone may have prepared a picture that the next one has removed meanwhile.
    if (!waitingFile(fileId)) throw notWanted();
    const { receipt } = running.get(fileId) ?? begin(content, filename, fileId);
    return untilAborted(receipt, own);
  }

  function begin(content: Blob, filename: string, fileId: string): Running {
    const end = new AbortController();
    const receipt = withSignals([signal, end.signal], async (both) => {
      const uploaded = await sendWhenReachable(() => upload(content, filename, both, reach), reach, both);
      if (!both.aborted) unfinished.set({ kind: UPLOADED_FILE, id: fileId }, uploaded);
      return uploaded;
    }).finally(() => running.delete(fileId));
    running.set(fileId, { receipt, end });
    return { receipt, end };
  }
}

function notWanted(): Error {
  return abortError("The file is not wanted any more");
}
