import { extensionOf } from "@/renderer/transcript/media/safe-filename";
import { encodeAsJpeg, measurePicture } from "./encode-as-jpeg";

export type PreparedUpload = Readonly<{ content: Blob; filename: string }>;

/** Enough for a laptop's whole screen to stay sharp. */
const MAX_SIDE_PX = 3072;
const QUALITY = 0.86;
const MOVING_FORMATS = [
  { type: "image/gif", extension: "gif", head: /^GIF8/ },
  { type: "image/webp", extension: "webp", head: /^RIFF.{4}WEBPVP8X.*?ANIM/s },
  { type: "image/png", extension: "png", head: /^.PNG(?:(?!IDAT).)*acTL/s },
];
const HEAD_BYTES = 4096;

/** A picture as it is sent: a JPEG of a sensible size. One that may move stays as it is, since a JPEG can't. */
export async function prepareImage(
  picture: Blob,
  filename: string,
  signal: AbortSignal,
): Promise<PreparedUpload> {
  const head = new TextDecoder("latin1").decode(await picture.slice(0, HEAD_BYTES).arrayBuffer());
  const moving = MOVING_FORMATS.find((format) => format.head.test(head));
  if (moving) {
    await measurePicture(picture);
    return {
      content: new Blob([picture], { type: moving.type }),
      filename: withExtension(filename, moving.extension),
    };
  }
  const { jpeg } = await encodeAsJpeg(picture, { maxSide: MAX_SIDE_PX, quality: QUALITY, signal });
  return { content: jpeg, filename: withExtension(filename, "jpg") };
}

function withExtension(filename: string, extension: string): string {
  const present = extensionOf(filename);
  return `${present ? filename.slice(0, -present.length - 1) : filename}.${extension}`;
}
