import { NEVER_ABORTED, untilAborted } from "@/renderer/platform/async/abort";
import type { DrawAnswer, DrawRequest } from "./picture-worker";

type Options = Readonly<{
  minSide?: number;
  maxSide: number;
  /** The shorter side keeps as much, however long the other one is. */
  readableSide?: number;
  quality: number;
  staysTransparent?: boolean;
  signal?: AbortSignal;
}>;
type Size = Readonly<{ width: number; height: number }>;

/** More than any camera's pictures have, and as much as others' graphics cards draw. */
const LONGEST_SIDE = 16_384;
/** A gigabyte once decoded. A file of a few bytes can claim far more. */
const MAX_PIXELS = LONGEST_SIDE ** 2;

/** The picture upright, never enlarged, and without what its file said about place and time. */
export async function encodePicture(picture: Blob, options: Options): Promise<Size & { encoded: Blob }> {
  const { minSide = 1, maxSide, readableSide = 1, quality, staysTransparent = false } = options;
  const { signal = NEVER_ABORTED } = options;
  const size = await measurePicture(picture);
  const [shorter, longer] = [Math.min(size.width, size.height), Math.max(size.width, size.height)];
  if (shorter < minSide) throw new Error("The picture is too small");
  signal.throwIfAborted();

  const readable = Math.min(readableSide / shorter, LONGEST_SIDE / longer);
  const factor = Math.min(1, Math.max(maxSide / longer, readable));
  const width = Math.max(1, Math.round(size.width * factor));
  const height = Math.max(1, Math.round(size.height * factor));
  const request = { picture, width, height, quality, staysTransparent };
  return { encoded: await drawInWorker(request, signal), width, height };
}

/** Reads only the head of the file. Rejects for what is no picture, or one that would exhaust the memory. */
export async function measurePicture(picture: Blob): Promise<Size> {
  const image = new Image();
  // Without its type the content decides the format, and only the type could make it an SVG document.
  const address = URL.createObjectURL(picture.slice());
  try {
    await new Promise((resolve, reject) => {
      image.onload = resolve;
      image.onerror = () => reject(new Error("The picture could not be read"));
      image.src = address;
    });
  } finally {
    URL.revokeObjectURL(address);
  }
  const { naturalWidth: width, naturalHeight: height } = image;
  if (width * height > MAX_PIXELS) throw new Error("The picture has too many pixels");
  return { width, height };
}

/** Scaling a camera's picture would hold the page for many frames. Ending the worker also frees its pixels at once. */
function drawInWorker(request: DrawRequest, signal: AbortSignal): Promise<Blob> {
  const worker = new Worker(new URL("./picture-worker.ts", import.meta.url), { type: "module" });
  const drawing = new Promise<Blob>((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<DrawAnswer>) =>
      "drawn" in data ? resolve(data.drawn) : reject(new Error(data.failure));
    worker.onerror = () => reject(new Error("The picture worker did not run"));
    worker.postMessage(request);
  });
  return untilAborted(drawing, signal).finally(() => worker.terminate());
}
