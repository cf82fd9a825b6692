import { createLogger } from "@/packages/log/logger";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { DraftAttachment } from "@/renderer/chat/model/draft";
import {
  type DraftPartStore,
  UPLOADED_FILE,
  WAITING_FILE,
  WAITING_PROTOCOL,
} from "@/renderer/chat/outbox/draft-parts";
import type { TakenItem, Uploader, UploadItem, UploadNotice } from "@/renderer/composer/upload-item";
import type { ConvertHeif, PhotoLibrary } from "@/renderer/platform/host/photo-library";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { safeFilename } from "@/renderer/transcript/media/safe-filename";
import { measurePicture } from "./encode-picture";
import { fileKindOf, isTooLarge } from "./file-kind";
import { prepareFile, UnsendableFile } from "./prepare-file";
import type { PreparedUpload } from "./prepare-upload";

export type UploadQueue = Readonly<{
  getItems(): readonly UploadItem[];
  /** As a draft has them. What isn't uploaded yet is among them only where its file is kept. */
  getAttachments(): readonly DraftAttachment[];
  subscribe(listener: () => void): () => void;
  add(files: readonly File[]): void;
  remove(id: string): undefined;
  /** The same for somebody who may want it back. */
  takeOut(id: string): TakenItem | undefined;
  /** Puts those of another draft in front. What is still uploading goes on, and nothing is dropped for room. */
  putBack(attachments: readonly DraftAttachment[]): void;
  retry(id: string): void;
  /** Goes on with the uploads of an earlier queue. */
  resume(): void;
  /** Nothing while an item failed, or has to be uploaded first. */
  take(): TakenUploads | undefined;
  /** Discards nothing: the owner first removes what it doesn't keep. Where files are kept, their uploads go on. */
  dispose(): void;
}>;

type TakenUploads = Readonly<{
  attachments: readonly DraftAttachment[];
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
  /** Of a picture, long before it is prepared. */
  size?: PreparedUpload["size"];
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
  const remove = (id: string): undefined => void takeOut(id)?.forget();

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
    takeOut,

    putBack(attachments) {
      putInFront(attachments.map(itemHolding));
      resume();
    },

    retry(id) {
      const work = works.get(id);
      if (!work || itemOf(id)?.phase !== "failed") return;
      change(id, { phase: phaseOf(work) });
      void run(work);
    },

    resume,

    take() {
      const batch = [...items.getSnapshot()];
      const mayLeave = ({ phase }: UploadItem) =>
        uploader.finishesSent ? phase !== "failed" : phase === "uploaded";
      if (isDisposed || !batch.every(mayLeave)) return undefined;
      const attachments = batch.flatMap(leaving);
      takenBatches.add(batch);
      if (batch.length > 0) items.set([]);
      return {
        attachments,
        commit() {
          if (takenBatches.delete(batch)) batch.forEach(releasePreview);
        },
        restore() {
          if (!takenBatches.delete(batch)) return;
          putInFront(
            attachments.map((each) => batch.find(({ receipt }) => receipt === each) ?? restore(each)),
          );
          resume();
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
    return wait(attachment, whole(attachment, draftParts?.get({ kind: WAITING_FILE, id: attachment.id })));
  }

  async function loadKept(attachment: DraftAttachment): Promise<File | undefined> {
    return whole(attachment, await draftParts?.load({ kind: WAITING_FILE, id: attachment.id }));
  }

  /** One that had left the disk before it was stored comes back empty. */
  function whole({ sizeBytes }: DraftAttachment, file: File | undefined): File | undefined {
    return file?.size === sizeBytes ? file : undefined;
  }

  function wait(attachment: DraftAttachment, file: File | undefined): UploadItem {
    const { id, filename, mimeType, sizeBytes } = attachment;
    const kind = fileKindOf({ name: filename, type: mimeType });
    const work: Work = { attachment, file };
    works.set(id, work);
    if (kind === "file") return { id, kind: "file", filename, sizeBytes, phase: "uploading" };
    if (kind === "picture" && file) void measure(work, file);
    return {
      id,
      kind: "image",
      filename,
      phase: "preparing",
      ...(kind === "photo" && { source: file?.name }),
    };
  }

  /** Its message has the picture's shape from the start, if it is sent at once. */
  async function measure(work: Work, file: File): Promise<void> {
    // What is no picture tells so when it is prepared.
    work.size = await measurePicture(file).catch(() => undefined);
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
    const place = { kind: WAITING_FILE, id };
    // Another page may have kept it.
    work.file ??= await loadKept(work.attachment);
    const chosen = work.file;
    let prepared: PreparedUpload;
    try {
      if (!chosen) throw new UnsendableFile({ reason: "fileFailed", filename: work.attachment.filename });
      const onHeld = (held: File) => {
        work.file = held;
        // The next queue may have given it up meanwhile. A library photo is opened again.
        if (fileKindOf(chosen) !== "photo" && draftParts?.get(place) === chosen) draftParts.set(place, held);
      };
      prepared = await prepareFile(chosen, { convertHeif, openPhoto, onHeld }, signal);
    } catch (error) {
      // A message that has left the composer tells by itself what becomes of it.
      if (signal.aborted || !itemOf(id)) return undefined;
      const notice: UploadNotice =
        error instanceof UnsendableFile
          ? error.notice
          : { reason: "fileFailed", filename: work.attachment.filename };
      if (notice.reason === "photoFailed") remove(id);
      else change(id, { phase: "failed" });
      onNotice(notice);
      return undefined;
    }
    const { content, filename } = prepared;
    const isPicture = fileKindOf({ name: filename, type: content.type }) === "picture";
    if (!isDisposed && itemOf(id))
      change(id, {
        phase: "uploading",
        filename,
        sizeBytes: content.size,
        ...(isPicture && { kind: "image", objectUrl: URL.createObjectURL(content) }),
      });
    return prepared;
  }

  function phaseOf({ prepared }: Work): UploadItem["phase"] {
    return prepared ? "uploading" : "preparing";
  }

  /** As its message shows it until the service has it. */
  function leaving({ id, kind, filename, receipt }: UploadItem): DraftAttachment | [] {
    const { attachment, prepared, size = prepared?.size } = works.get(id) ?? {};
    if (receipt || !attachment) return receipt ?? [];
    const mimeType = prepared?.content.type || (kind === "image" ? "image/jpeg" : attachment.mimeType);
    return { ...attachment, filename, mimeType, url: WAITING_PROTOCOL + id, ...size };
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

  function takeOut(id: string): TakenItem | undefined {
    const item = itemOf(id);
    if (isDisposed || !item) return undefined;
    const work = works.get(id);
    work?.attempt?.abort();
    works.delete(id);
    const before = items.getSnapshot();
    const behind = before.slice(before.indexOf(item) + 1).map((each) => each.id);
    items.set(before.filter((each) => each !== item));
    let isBack = false;
    return {
      restore() {
        if (isDisposed || isBack) return;
        isBack = true;
        if (work) works.set(id, { ...work, attempt: undefined });
        const back = work ? { ...item, phase: phaseOf(work) } : item;
        const now = items.getSnapshot();
        const next = now.findIndex((each) => behind.includes(each.id));
        items.set(now.toSpliced(next < 0 ? now.length : next, 0, back));
        resume();
      },
      forget: () => isBack || giveUp(item),
    };
  }

  function giveUp(item: UploadItem): void {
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
