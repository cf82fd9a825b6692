import { NEVER_ABORTED, untilAborted } from "@/renderer/platform/async/abort";
import type { JpegAnswer, JpegRequest } from "./jpeg-worker";

type Options = Readonly<{ minSide?: number; maxSide: number; quality: number; signal?: AbortSignal }>;
type Size = Readonly<{ width: number; height: number }>;

/** A gigabyte once decoded, and more than any camera takes. A file of a few bytes can claim far more. */
const MAX_PIXELS = 16_384 ** 2;

/** The picture upright, on white, never enlarged, and without what its file said about place and time. */
export async function encodeAsJpeg(
  picture: Blob,
  { minSide = 1, maxSide, quality, signal = NEVER_ABORTED }: Options,
): Promise<Size & Readonly<{ jpeg: Blob }>> {
  const size = await measurePicture(picture);
  if (Math.min(size.width, size.height) < minSide) throw new Error("The picture is too small");
  signal.throwIfAborted();

  const factor = Math.min(1, maxSide / Math.max(size.width, size.height));
  const width = Math.max(1, Math.round(size.width * factor));
  const height = Math.max(1, Math.round(size.height * factor));
  return { jpeg: await drawInWorker({ picture, width, height, quality }, signal), width, height };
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
function drawInWorker(request: JpegRequest, signal: AbortSignal): Promise<Blob> {
  const worker = new Worker(new URL("./jpeg-worker.ts", import.meta.url), { type: "module" });
  const drawing = new Promise<Blob>((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<JpegAnswer>) =>
      "jpeg" in data ? resolve(data.jpeg) : reject(new Error(data.failure));
    worker.onerror = () => reject(new Error("The picture worker did not run"));
    worker.postMessage(request);
  });
  return untilAborted(drawing, signal).finally(() => worker.terminate());
}
