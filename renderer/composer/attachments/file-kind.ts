import { FOLDER_TYPE } from "./transferred-files";

export type FileKind = "heif" | "picture" | "photo" | "file" | "folder";

export const MAX_UPLOAD_BYTES = 20 * 1024 * 1024;

const PHOTO_TYPE = "application/x-library-photo";

/** Stands for a photo of the library, under the library's id, until an upload opens it. */
export function libraryPhoto(id: string): File {
  return new File([], id, { type: PHOTO_TYPE });
}

/**
 * Pictures are the formats of pixels that the page decodes. An SVG drawing is a document and travels as a file. The
 * name counts only where the system knows no type.
 */
export function fileKindOf({ name, type }: Readonly<{ name: string; type: string }>): FileKind {
  if (type === FOLDER_TYPE) return "folder";
  if (type === PHOTO_TYPE) return "photo";
  const isUntyped = type === "" || type === "application/octet-stream";
  const format = (isUntyped ? /\.(\w+)$/ : /^image\/(\w+)(?:-sequence)?$/i).exec(
    isUntyped ? name : type,
  )?.[1];
  if (/^hei[cf]$/i.test(format ?? "")) return "heif";
  return /^(?:jpe?g|a?png|gif|webp|avif|bmp)$/i.test(format ?? "") ? "picture" : "file";
}

/** A picture may still shrink. */
export function isTooLarge(file: File): boolean {
  return fileKindOf(file) === "file" && file.size > MAX_UPLOAD_BYTES;
}
