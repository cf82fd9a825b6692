import { FOLDER_TYPE } from "./transferred-files";

export type FileKind = "heif" | "picture" | "file" | "folder";

/**
 * Pictures are the formats of pixels that the page decodes. An SVG drawing is a document and travels as a file. The
 * name counts only where the system knows no type.
 */
export function fileKindOf({ name, type }: Readonly<{ name: string; type: string }>): FileKind {
  if (type === FOLDER_TYPE) return "folder";
  const isUntyped = type === "" || type === "application/octet-stream";
  const format = (isUntyped ? /\.(\w+)$/ : /^image\/(\w+)(?:-sequence)?$/i).exec(
    isUntyped ? name : type,
  )?.[1];
  if (/^hei[cf]$/i.test(format ?? "")) return "heif";
  return /^(?:jpe?g|a?png|gif|webp|avif|bmp)$/i.test(format ?? "") ? "picture" : "file";
}
