import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { MediaLoader } from "@/renderer/platform/media/media-loader";

const PNG = "image/png";

export function canWritePngToClipboard(): boolean {
  return typeof ClipboardItem !== "undefined" && ClipboardItem.supports(PNG);
}

export async function copyImageToClipboard(loader: MediaLoader, url: string): Promise<void> {
  // The write starts with the person's press, which the clipboard asks for, and waits for the picture.
  await navigator.clipboard.write([new ClipboardItem({ [PNG]: loadImageAsPng(loader, url) })]);
}

async function loadImageAsPng(loader: MediaLoader, url: string): Promise<Blob> {
  const { blob, objectUrl } = await loader.load(url, NEVER_ABORTED);
  if (blob.type === PNG) return blob;
  // `createImageBitmap` can't read SVG from a blob.
  const picture = new Image();
  picture.src = objectUrl;
  await picture.decode();
  const canvas = new OffscreenCanvas(picture.naturalWidth, picture.naturalHeight);
  const context = canvas.getContext("2d");
  if (!context) throw new Error("The canvas has no 2D context");
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return canvas.convertToBlob({ type: PNG });
}
