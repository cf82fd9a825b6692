import type { ConnectionStatus } from "@/renderer/chat/connection/connection";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { abortError, onAbort, withSignals } from "@/renderer/platform/async/abort";
import type { Observable } from "@/renderer/platform/state/observable";
import { UPLOADED_FILE, WAITING_FILE } from "./draft-parts";
import { sendWhenReachable } from "./send-when-reachable";
import type { Unfinished } from "./unfinished";

/**
 * Uploads a `WAITING_FILE`, whose id is `fileId`. The upload is the account's: it goes on when the composer in which it
 * began has gone, and the next one that asks for it joins it. Only `own` ends it.
 */
export type UploadDraftFile = (
  content: Blob,
  filename: string,
  own: AbortSignal,
  fileId: string,
) => Promise<MessageAttachment>;

type Needs = Readonly<{
  upload(content: Blob, filename: string, signal: AbortSignal): Promise<MessageAttachment>;
  unfinished: Pick<Unfinished, "get" | "set">;
  connection: Observable<ConnectionStatus>;
  signal: AbortSignal;
}>;

type Running = Readonly<{ receipt: Promise<MessageAttachment>; end: AbortController }>;

export function createDraftUploads({ upload, unfinished, connection, signal }: Needs): UploadDraftFile {
  const running = new Map<string, Running>();

  return async (content, filename, own, fileId) => {
    const uploaded = unfinished.get({ kind: UPLOADED_FILE, id: fileId });
    if (uploaded) return uploaded;
    // A composer that has gone may have prepared a picture that the next one has removed meanwhile.
    if (!unfinished.get({ kind: WAITING_FILE, id: fileId }))
      throw abortError("The file is not wanted any more");
    const { receipt, end } = running.get(fileId) ?? begin(content, filename, fileId);
    const stopListening = onAbort(own, () => end.abort(own.reason));
    return receipt.finally(stopListening);
  };

  function begin(content: Blob, filename: string, fileId: string): Running {
    const end = new AbortController();
    const receipt = withSignals([signal, end.signal], async (both) => {
      const uploaded = await sendWhenReachable(() => upload(content, filename, both), connection, both);
      if (!both.aborted) unfinished.set({ kind: UPLOADED_FILE, id: fileId }, uploaded);
      return uploaded;
    }).finally(() => running.delete(fileId));
    running.set(fileId, { receipt, end });
    return { receipt, end };
  }
}
