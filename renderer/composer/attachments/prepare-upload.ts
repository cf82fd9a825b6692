import type { ConvertHeif } from "@/renderer/platform/host/photo-library";
import { drawablePicture } from "@/renderer/platform/media/drawable-picture";
import { extensionOf, safeFilename } from "@/renderer/transcript/media/safe-filename";
import { encodePicture, measurePicture } from "./encode-picture";
import { fileKindOf } from "./file-kind";
import { isDrawnPicture, movingPicture, withoutPlace } from "./without-place";

export type PreparedUpload = Readonly<{
  content: Blob;
  filename: string;
  /** Of a picture. */
  size?: Readonly<{ width: number; height: number }>;
}>;

const ENCODING = {
  /** Enough for a laptop's whole screen to stay sharp. */
  maxSide: 3072,
  /** Enough for the text of a page that was photographed from its head to its foot. */
  readableSide: 1200,
  quality: 0.86,
  staysTransparent: true,
};

/** Those whose bytes the page has itself. */
const held = new WeakSet<File>();

/** The file as it is now, whatever other programs do to it later. Rejects when it has changed since it was chosen. */
export async function holdFile(file: File): Promise<File> {
  if (held.has(file)) return file;
  const bytes = await file.arrayBuffer();
  // The system looks for changes only before it reads, and one that is written to meanwhile comes half old and half new.
  await file.slice(0, 1).arrayBuffer();
  const copy = new File([bytes], file.name, { type: file.type, lastModified: file.lastModified });
  held.add(copy);
  return copy;
}

/**
 * A file as it is sent, whichever way it came. A picture gets a sensible size and a format that others can read. One that
 * may move stays as it is, since a still one can't. No picture or film says where it was made.
 */
export async function prepareUpload(
  file: File,
  convertHeif: ConvertHeif | undefined,
  signal: AbortSignal,
): Promise<PreparedUpload> {
  const filename = safeFilename(file.name);
  const picture = await drawablePicture(file, convertHeif, signal);
  if (fileKindOf(file) === "file" && !(await isDrawnPicture(picture)))
    return { content: await withoutPlace(file), filename };
  const moving = await movingPicture(picture);
  const { encoded: content, ...size } = moving
    ? { encoded: moving, ...(await measurePicture(moving)) }
    : await encodePicture(picture, { ...ENCODING, signal });
  const format = content.type.replace("image/", "").replace("jpeg", "jpg");
  return { content, filename: withExtension(filename, format), size };
}

function withExtension(filename: string, extension: string): string {
  const present = extensionOf(filename);
  return `${present ? filename.slice(0, -present.length - 1) : filename}.${extension}`;
}
