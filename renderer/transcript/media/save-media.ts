import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { MediaLoader } from "@/renderer/platform/media/media-loader";
import { safeFilename } from "./safe-filename";

/** Hands a file to the host, which asks the person where it goes. Rejects when it can't be loaded. */
export async function saveMedia(loader: MediaLoader, url: string, filename: string): Promise<void> {
  const { blob } = await loader.load(url, NEVER_ABORTED);
  saveBlob(blob, filename);
}

/** A hurried second press is the same wish, and comes before the host could ask. */
const SAME_WISH_MS = 1000;
const savedAt = new WeakMap<Blob, number>();

export function saveBlob(blob: Blob, filename: string): void {
  const now = performance.now();
  if (now - (savedAt.get(blob) ?? Number.NEGATIVE_INFINITY) < SAME_WISH_MS) return;
  savedAt.set(blob, now);
  // Bare bytes: a link to them can't become a document of the page's origin, and the engine derives no
  // other extension from their type than the one that the person saw.
  const bytes = blob.slice(0, blob.size, "application/octet-stream");
  const link = document.createElement("a");
  link.href = URL.createObjectURL(bytes);
  link.download = safeFilename(filename);
  link.click();
  URL.revokeObjectURL(link.href);
}
