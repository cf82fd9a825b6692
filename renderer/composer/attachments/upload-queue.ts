import { createLogger } from "@/packages/log/logger";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { UnfinishedUpload, Uploader, UploadItem, UploadNotice } from "@/renderer/composer/upload-item";
import type { ConvertHeif } from "@/renderer/platform/host/photo-library";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { safeFilename } from "@/renderer/transcript/media/safe-filename";
import { fileKindOf } from "./file-kind";
import { type PreparedUpload, prepareImage } from "./prepare-image";

export type UploadQueue = Readonly<{
  getItems(): readonly UploadItem[];
  subscribe(listener: () => void): () => void;
  add(files: readonly File[]): void;
  addPhoto(source: string, open: (signal: AbortSignal) => Promise<File | undefined>): void;
  remove(id: string): void;
  /** Holds exactly these from now on, also where they are more than may be added. */
  replace(receipts: readonly MessageAttachment[]): void;
  /** Puts a failed send's receipts in front. What is still uploading goes on, and nothing is dropped for room. */
  putBack(receipts: readonly MessageAttachment[]): void;
  retry(id: string): void;
  /** Nothing while an item isn't uploaded. */
  take(): TakenUploads | undefined;
  /** Gives back what isn't uploaded. Discards nothing: the owner first removes what it doesn't keep. */
  dispose(): readonly UnfinishedUpload[];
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
  /** The receipts of a stored draft. */
  restored?: readonly MessageAttachment[];
  onNotice(notice: UploadNotice): void;
  /** Without it HEIF pictures are refused. */
  convertHeif?: ConvertHeif;
}>;

/** Of an item that isn't uploaded yet. A library photo has no file until it is opened. */
type Work = { attempt: AbortController; file?: File; prepared?: PreparedUpload };

export const MAX_UPLOADS = 4;
const MAX_BYTES = 20 * 1024 * 1024;

const log = createLogger("composer");

/** The attachments of one composer, from being chosen to being sent. */
export function createUploadQueue({ uploader, restored = [], onNotice, convertHeif }: Options): UploadQueue {
  const items = createObservableValue<readonly UploadItem[]>(restored.map(restoredItem));
  const works = new Map<string, Work>();
  const takenBatches = new Set<readonly UploadItem[]>();
  let isDisposed = false;

  const allItems = () => [...takenBatches, items.getSnapshot()].flat();
  const freeSlots = () => MAX_UPLOADS - allItems().length;
  const itemOf = (id: string) => items.getSnapshot().find((item) => item.id === id);

  return {
    getItems: items.getSnapshot,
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
      for (const { id } of accepted) void run(id);
    },

    addPhoto(source, open) {
      if (isDisposed) return;
      if (freeSlots() <= 0) return onNotice({ reason: "limit" });
      const id = crypto.randomUUID();
      const work = { attempt: new AbortController() };
      works.set(id, work);
      const filename = rendererCopy["chat.attach.photo"];
      items.set([...items.getSnapshot(), { id, kind: "image", filename, source, phase: "preparing" }]);
      void openPhoto(id, work, open);
    },

    remove,

    replace(receipts) {
      if (isDisposed) return;
      const next = receipts.map(itemHolding);
      for (const item of items.getSnapshot()) if (!next.includes(item)) giveUp(item);
      items.set(next);
    },

    putBack(receipts) {
      if (!isDisposed) putInFront(receipts.map(itemHolding));
    },

    retry(id) {
      const work = works.get(id);
      if (!work || itemOf(id)?.phase !== "failed") return;
      work.attempt = new AbortController();
      change(id, { phase: work.prepared ? "uploading" : "preparing" });
      void run(id);
    },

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
      if (isDisposed) return [];
      isDisposed = true;
      const unfinished = items
        .getSnapshot()
        .filter(({ receipt }) => !receipt)
        .map(({ id, filename }) => ({ filename, file: works.get(id)?.file }));
      for (const { attempt } of works.values()) attempt.abort();
      works.clear();
      allItems().forEach(releasePreview);
      takenBatches.clear();
      return unfinished;
    },
  };

  function refusalOf(file: File, slots: number): UploadNotice | undefined {
    const kind = fileKindOf(file);
    if (kind === "folder") return { reason: "folder" };
    if (slots <= 0) return { reason: "limit" };
    if (kind === "heif" && !convertHeif) return { reason: "unsupportedImage" };
    // A picture may still shrink.
    return kind === "file" && file.size > MAX_BYTES ? { reason: "tooLarge" } : undefined;
  }

  function accept(file: File): UploadItem {
    const id = crypto.randomUUID();
    const filename = safeFilename(file.name);
    const prepared = fileKindOf(file) === "file" ? { content: file, filename } : undefined;
    works.set(id, { attempt: new AbortController(), file, prepared });
    return prepared
      ? { id, kind: "file", filename, sizeBytes: file.size, phase: "uploading" }
      : { id, kind: "image", filename, phase: "preparing" };
  }

  async function openPhoto(id: string, work: Work, open: (signal: AbortSignal) => Promise<File | undefined>) {
    const { signal } = work.attempt;
    try {
      work.file = await open(signal);
    } catch (error) {
      if (!signal.aborted) log.warning("Could not open a library photo", { error });
    }
    if (signal.aborted) return;
    if (work.file) {
      change(id, { filename: safeFilename(work.file.name) });
      await run(id);
    } else {
      remove(id);
      onNotice({ reason: "photoFailed" });
    }
  }

  async function run(id: string): Promise<void> {
    const work = works.get(id);
    if (!work?.file) return;
    const { signal } = work.attempt;
    work.prepared ??= await prepare(id, work.file, signal);
    if (!work.prepared || signal.aborted) return;
    try {
      const receipt = await uploader.upload(work.prepared.content, work.prepared.filename, signal);
      if (signal.aborted) return uploader.discard(receipt.id);
      works.delete(id);
      change(id, { phase: "uploaded", receipt });
    } catch (error) {
      if (signal.aborted) return;
      log.warning("Could not upload an attachment", { error });
      change(id, { phase: "failed" });
    }
  }

  async function prepare(id: string, file: File, signal: AbortSignal): Promise<PreparedUpload | undefined> {
    const fail = (notice: UploadNotice) => {
      change(id, { phase: "failed" });
      onNotice(notice);
      return undefined;
    };
    let prepared: PreparedUpload;
    try {
      const picture = fileKindOf(file) === "heif" ? await convertHeif?.(file, signal) : file;
      if (!picture) throw new Error("The picture did not convert");
      prepared = await prepareImage(picture, safeFilename(file.name), signal);
    } catch (error) {
      if (signal.aborted) return undefined;
      log.warning("Could not prepare a picture", { error });
      return fail({ reason: "fileFailed", filename: safeFilename(file.name) });
    }
    if (signal.aborted) return undefined;
    const { content, filename } = prepared;
    if (content.size > MAX_BYTES) return fail({ reason: "tooLarge" });
    change(id, {
      phase: "uploading",
      filename,
      sizeBytes: content.size,
      objectUrl: URL.createObjectURL(content),
    });
    return prepared;
  }

  function itemHolding(receipt: MessageAttachment): UploadItem {
    return items.getSnapshot().find((item) => item.receipt?.id === receipt.id) ?? restoredItem(receipt);
  }

  /** A draft that took over meanwhile may have brought the same uploads. */
  function putInFront(front: readonly UploadItem[]): void {
    const isInFront = ({ receipt }: UploadItem) => front.some((item) => item.receipt?.id === receipt?.id);
    if (front.length > 0) items.set([...front, ...items.getSnapshot().filter((item) => !isInFront(item))]);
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
    works.get(item.id)?.attempt.abort();
    works.delete(item.id);
    if (item.receipt) uploader.discard(item.receipt.id);
    releasePreview(item);
  }
}

function restoredItem(receipt: MessageAttachment): UploadItem {
  const { filename, mimeType, sizeBytes } = receipt;
  const kind = fileKindOf({ name: filename, type: mimeType }) === "picture" ? "image" : "file";
  return { id: crypto.randomUUID(), kind, filename, sizeBytes, phase: "uploaded", receipt };
}

function releasePreview({ objectUrl }: UploadItem): void {
  if (objectUrl) URL.revokeObjectURL(objectUrl);
}
