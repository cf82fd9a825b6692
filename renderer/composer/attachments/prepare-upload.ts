import type { ConvertHeif } from "@/renderer/platform/host/photo-library";
import { drawablePicture } from "@/renderer/platform/media/drawable-picture";
import { extensionOf, safeFilename } from "@/renderer/transcript/media/safe-filename";
import { encodePicture, measurePicture } from "./encode-picture";
import { fileKindOf } from "./file-kind";

export type PreparedUpload = Readonly<{ content: Blob; filename: string }>;

const SIZE = {
  /** Enough for a laptop's whole screen to stay sharp. */
  maxSide: 3072,
  /** Enough for the text of a page that was photographed from its head to its foot. */
  readableSide: 1200,
};
const QUALITY = 0.86;
const MOVING_FORMATS = [
  { type: "image/gif", extension: "gif", head: /^GIF8/ },
  { type: "image/webp", extension: "webp", head: /^RIFF.{4}WEBPVP8X.*?ANIM/s },
  { type: "image/png", extension: "png", head: /^.PNG(?:(?!IDAT).)*acTL/s },
];
const HEAD_BYTES = 4096;

/**
 * A file as it is sent, whichever way it came. A picture gets a sensible size and a format that others can read, and
 * no longer says where it was taken. One that may move stays as it is, since a still one can't.
 */
export async function prepareUpload(
  file: File,
  convertHeif: ConvertHeif | undefined,
  signal: AbortSignal,
): Promise<PreparedUpload> {
  const filename = safeFilename(file.name);
  if (fileKindOf(file) === "file") return { content: file, filename };
  return prepareImage(await drawablePicture(file, convertHeif, signal), filename, signal);
}

async function prepareImage(picture: File, filename: string, signal: AbortSignal): Promise<PreparedUpload> {
  const head = new TextDecoder("latin1").decode(await picture.slice(0, HEAD_BYTES).arrayBuffer());
  const moving = MOVING_FORMATS.find((format) => format.head.test(head));
  if (moving) {
    await measurePicture(picture);
    return {
      content: new Blob([picture], { type: moving.type }),
      filename: withExtension(filename, moving.extension),
    };
  }
  const { encoded } = await encodePicture(picture, {
    ...SIZE,
    quality: QUALITY,
    staysTransparent: true,
    signal,
  });
  const format = encoded.type.replace("image/", "").replace("jpeg", "jpg");
  return { content: encoded, filename: withExtension(filename, format) };
}

function withExtension(filename: string, extension: string): string {
  const present = extensionOf(filename);
  return `${present ? filename.slice(0, -present.length - 1) : filename}.${extension}`;
}
