import { createLogger } from "@/packages/log/logger";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { DraftAttachment } from "@/renderer/chat/model/draft";
import { type DraftPartStore, UPLOADED_FILE, WAITING_FILE } from "@/renderer/chat/outbox/draft-parts";
import type { Uploader, UploadItem, UploadNotice } from "@/renderer/composer/upload-item";
import type { ConvertHeif, PhotoLibrary } from "@/renderer/platform/host/photo-library";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { safeFilename } from "@/renderer/transcript/media/safe-filename";
import { fileKindOf, isTooLarge, MAX_UPLOAD_BYTES } from "./file-kind";
import { holdFile, type PreparedUpload, prepareUpload } from "./prepare-upload";

export type UploadQueue = Readonly<{
  getItems(): readonly UploadItem[];
  /** As a draft has them. What isn't uploaded yet is among them only where its file is kept. */
  getAttachments(): readonly DraftAttachment[];
  subscribe(listener: () => void): () => void;
  add(files: readonly File[]): void;
  remove(id: string): void;
  /** Puts those of another draft in front. What is still uploading goes on, and nothing is dropped for room. */
  putBack(attachments: readonly DraftAttachment[]): void;
  retry(id: string): void;
  /** Goes on with the uploads of an earlier queue. */
  resume(): void;
  /** Nothing while an item isn't uploaded. */
  take(): TakenUploads | undefined;
  /** Discards nothing: the owner first removes what it doesn't keep. Where files are kept, their uploads go on. */
  dispose(): void;
}>;

type TakenUploads = Readonly<{
  receipts: readonly MessageAttachment[];
  /** They belong to the sent message now. */
  commit(): void;
  /** Puts them back, in front of what was added meanwhile. */
  restore(): void;
}>;

type Options = Readonly<{
  uploader: Uploader;
  /** Of a stored draft. */
  restored?: readonly DraftAttachment[];
  onNotice(notice: UploadNotice): void;
  /** Without it HEIF pictures are refused. */
  convertHeif?: ConvertHeif;
  openPhoto?: PhotoLibrary["open"];
  /** Keeps the files that aren't uploaded yet. Without it they end with the queue. */
  draftParts?: DraftPartStore;
}>;

/** Of an item that isn't uploaded yet. */
type Work = {
  attachment: DraftAttachment;
  /** Absent when it was lost. */
  file?: File;
  prepared?: PreparedUpload;
  /** Absent until it begins. */
  attempt?: AbortController;
};

export const MAX_UPLOADS = 4;

const log = createLogger("composer");

/** The attachments of one composer, from being chosen to being sent. */
export function createUploadQueue(options: Options): UploadQueue {
  const { uploader, restored = [], onNotice, convertHeif, openPhoto, draftParts } = options;
  const works = new Map<string, Work>();
  const items = createObservableValue<readonly UploadItem[]>(restored.map(restore));
  const takenBatches = new Set<readonly UploadItem[]>();
  let isDisposed = false;

  const allItems = () => [...takenBatches, items.getSnapshot()].flat();
  const freeSlots = () => MAX_UPLOADS - allItems().length;
  const itemOf = (id: string) => items.getSnapshot().find((item) => item.id === id);

  return {
    getItems: items.getSnapshot,
    getAttachments: () =>
      items
        .getSnapshot()
        .flatMap(({ id, receipt }) => receipt ?? (draftParts && works.get(id)?.attachment) ?? []),
    subscribe: items.subscribe,

    add(files) {
      if (isDisposed) return;
      const accepted: UploadItem[] = [];
      let refusal: UploadNotice | undefined;
      for (const file of files) {
        const notice = refusalOf(file, freeSlots() - accepted.length);
        if (notice) refusal ??= notice;
        else accepted.push(accept(file));
      }
      if (accepted.length > 0) items.set([...items.getSnapshot(), ...accepted]);
      if (refusal) onNotice(refusal);
      resume();
    },

    remove,

    putBack(attachments) {
      putInFront(attachments.map(itemHolding));
      resume();
    },

    retry(id) {
      const work = works.get(id);
      if (!work || itemOf(id)?.phase !== "failed") return;
      change(id, { phase: work.prepared ? "uploading" : "preparing" });
      void run(work);
    },

    resume,

    take() {
      const batch = [...items.getSnapshot()];
      if (isDisposed || batch.some(({ phase }) => phase !== "uploaded")) return undefined;
      takenBatches.add(batch);
      if (batch.length > 0) items.set([]);
      return {
        receipts: batch.flatMap(({ receipt }) => receipt ?? []),
        commit() {
          if (takenBatches.delete(batch)) batch.forEach(releasePreview);
        },
        restore() {
          if (takenBatches.delete(batch)) putInFront(batch);
        },
      };
    },

    dispose() {
      if (isDisposed) return;
      isDisposed = true;
      if (!draftParts) for (const { attempt } of works.values()) attempt?.abort();
      allItems().forEach(releasePreview);
      takenBatches.clear();
    },
  };

  function refusalOf(file: File, slots: number): UploadNotice | undefined {
    const kind = fileKindOf(file);
    if (kind === "folder") return { reason: "folder" };
    if (slots <= 0) return { reason: "limit" };
    if (kind === "heif" && !convertHeif) return { reason: "unsupportedImage" };
    return isTooLarge(file) ? { reason: "tooLarge", filename: safeFilename(file.name) } : undefined;
  }

  function accept(file: File): UploadItem {
    const id = crypto.randomUUID();
    draftParts?.set({ kind: WAITING_FILE, id }, file);
    const isPhoto = fileKindOf(file) === "photo";
    const filename = isPhoto ? rendererCopy["chat.attach.photo"] : safeFilename(file.name);
    return wait({ id, filename, mimeType: file.type, sizeBytes: file.size, isWaiting: true }, file);
  }

  function restore(attachment: DraftAttachment): UploadItem {
    if (!attachment.isWaiting) return uploadedItem(attachment);
    const file = draftParts?.get({ kind: WAITING_FILE, id: attachment.id });
    // One that had left the disk before it was stored comes back empty.
    return wait(attachment, file?.size === attachment.sizeBytes ? file : undefined);
  }

  function wait(attachment: DraftAttachment, file: File | undefined): UploadItem {
    const { id, filename, mimeType, sizeBytes } = attachment;
    const kind = fileKindOf({ name: filename, type: mimeType });
    works.set(id, { attachment, file });
    if (kind === "file") return { id, kind: "file", filename, sizeBytes, phase: "uploading" };
    return {
      id,
      kind: "image",
      filename,
      phase: "preparing",
      ...(kind === "photo" && { source: file?.name }),
    };
  }

  function resume(): void {
    if (isDisposed) return;
    for (const work of works.values()) if (!work.attempt) void run(work);
  }

  async function run(work: Work): Promise<void> {
    const { id } = work.attachment;
    work.attempt = new AbortController();
    const { signal } = work.attempt;
    work.prepared ??= await prepare(work, signal);
    if (!work.prepared || signal.aborted) return;
    try {
      const receipt = await uploader.upload(work.prepared.content, work.prepared.filename, signal, id);
      if (signal.aborted) return uploader.discard(receipt.id);
      // The next queue asks for it.
      if (isDisposed) return;
      works.delete(id);
      change(id, { phase: "uploaded", receipt });
      if (draftParts) uploader.discard(id);
    } catch (error) {
      if (signal.aborted || isDisposed) return;
      log.warning("Could not upload an attachment", { error });
      change(id, { phase: "failed" });
    }
  }

  async function prepare(work: Work, signal: AbortSignal): Promise<PreparedUpload | undefined> {
    const { id } = work.attachment;
    const fail = (notice: UploadNotice) => {
      change(id, { phase: "failed" });
      onNotice(notice);
      return undefined;
    };
    if (work.file && fileKindOf(work.file) === "photo") {
      const photo = await openLibraryPhoto(work.file.name, signal);
      if (signal.aborted) return undefined;
      if (!photo) {
        remove(id);
        onNotice({ reason: "photoFailed" });
        return undefined;
      }
      work.file = photo;
      change(id, { filename: safeFilename(photo.name) });
    }
    const filename = safeFilename(work.file?.name ?? work.attachment.filename);
    let prepared: PreparedUpload;
    try {
      if (!work.file) throw new Error("The file was not stored");
      const file = await holdFile(work.file);
      const place = { kind: WAITING_FILE, id };
      // The next queue may have given it up meanwhile.
      if (draftParts?.get(place) === work.file) draftParts.set(place, file);
      work.file = file;
      prepared = await prepareUpload(file, convertHeif, signal);
    } catch (error) {
      if (signal.aborted) return undefined;
      log.warning("Could not prepare an attachment", { error });
      return fail({ reason: "fileFailed", filename });
    }
    if (signal.aborted) return undefined;
    const { content } = prepared;
    if (content.size > MAX_UPLOAD_BYTES) return fail({ reason: "tooLarge", filename });
    if (isDisposed) return prepared;
    const isPicture = fileKindOf({ name: prepared.filename, type: content.type }) === "picture";
    change(id, {
      phase: "uploading",
      filename: prepared.filename,
      sizeBytes: content.size,
      ...(isPicture && { kind: "image", objectUrl: URL.createObjectURL(content) }),
    });
    return prepared;
  }

  async function openLibraryPhoto(source: string, signal: AbortSignal): Promise<File | null | undefined> {
    try {
      return await openPhoto?.(source, signal);
    } catch (error) {
      if (!signal.aborted) log.warning("Could not open a library photo", { error });
      return undefined;
    }
  }

  function itemHolding(attachment: DraftAttachment): UploadItem {
    return items.getSnapshot().find((item) => attachmentIdOf(item) === attachment.id) ?? restore(attachment);
  }

  /** A draft that took over meanwhile may have brought the same uploads. */
  function putInFront(front: readonly UploadItem[]): void {
    const ids = front.map(attachmentIdOf);
    const behind = items.getSnapshot().filter((item) => !ids.includes(attachmentIdOf(item)));
    if (front.length > 0) items.set([...front, ...behind]);
  }

  function change(id: string, fields: Partial<UploadItem>): void {
    items.set(items.getSnapshot().map((item) => (item.id === id ? { ...item, ...fields } : item)));
  }

  function remove(id: string): void {
    const item = itemOf(id);
    if (isDisposed || !item) return;
    giveUp(item);
    items.set(items.getSnapshot().filter((each) => each !== item));
  }

  function giveUp(item: UploadItem): void {
    works.get(item.id)?.attempt?.abort();
    works.delete(item.id);
    const uploaded = draftParts?.get({ kind: UPLOADED_FILE, id: item.id });
    if (item.receipt || draftParts) uploader.discard(attachmentIdOf(item));
    if (uploaded) uploader.discard(uploaded.id);
    releasePreview(item);
  }
}

function uploadedItem(receipt: MessageAttachment): UploadItem {
  const { filename, mimeType, sizeBytes } = receipt;
  const kind = fileKindOf({ name: filename, type: mimeType }) === "picture" ? "image" : "file";
  return { id: crypto.randomUUID(), kind, filename, sizeBytes, phase: "uploaded", receipt };
}

function attachmentIdOf({ id, receipt }: UploadItem): string {
  return receipt?.id ?? id;
}

function releasePreview({ objectUrl }: UploadItem): void {
  if (objectUrl) URL.revokeObjectURL(objectUrl);
}
