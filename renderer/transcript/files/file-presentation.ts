/*
 * Turns the bare facts about a file into what its chip shows, and tells markdown and PDF files
 * from the rest. The name is cleaned first, and title, badge and kind all follow from the cleaned
 * name. The MIME type decides the kind only where there is no extension.
 */
import { formatByteSize } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { extensionOf, safeFilename } from "@/renderer/transcript/media/safe-filename";

/** `text` is a pasted text. */
export type FileKind = keyof typeof EXTENSIONS | "text" | "other";

/** What a chip shows. */
export type FilePresentation = Readonly<{ kind: FileKind; title: string; detail?: string; badge?: string }>;

type FileFacts = Readonly<{
  filename: string;
  mimeType?: string;
  sizeBytes?: number;
  archiveFileCount?: number;
}>;

/** The badge is the extension, so that it shows however much of a long name is cut off. */
export function filePresentation({
  filename,
  mimeType = "",
  sizeBytes,
  archiveFileCount,
}: FileFacts): FilePresentation {
  const title = safeFilename(filename);
  const extension = extensionOf(title);
  // Parts that are false, undefined or 0 are filtered out below. An archive with 0 files still
  // says so, since its count is compared with undefined, while a size of 0 bytes is left out.
  const details = [
    archiveFileCount !== undefined &&
      rendererCopy["attachment.archive.file_count"]({ count: archiveFileCount }),
    sizeBytes && formatByteSize(sizeBytes),
  ];
  // An extension that isn't listed gives "other", even beside a type such as image/png.
  return {
    // The extension decides what opens a saved file, so a program can't pass for a picture by its type.
    kind: extension ? (KIND_BY_EXTENSION.get(extension) ?? "other") : kindOfMimeType(mimeType),
    title,
    detail: details.filter(Boolean).join(" · ") || undefined,
    badge: extension?.toUpperCase(),
  };
}

/**
 * Name or type is enough. The type is matched at its start only, so "text/markdown; charset=utf-8"
 * counts.
 */
export function isMarkdownFile({ filename, mimeType = "" }: FileFacts): boolean {
  return /\.(?:md|markdown)$/i.test(filename) || /^text\/markdown/i.test(mimeType);
}

export function isPdfFile({ filename, mimeType = "" }: FileFacts): boolean {
  return /\.pdf$/i.test(filename) || /^application\/pdf/i.test(mimeType);
}

/**
 * The keys are part of FileKind, so a new one also needs a style. The extensions are split at
 * single spaces and looked up without a dot.
 */
const EXTENSIONS = {
  pdf: "pdf",
  document: "doc docx epub markdown md odt pages rtf txt",
  spreadsheet: "csv numbers ods tsv xls xlsx",
  slides: "key odp ppt pptx",
  image: "avif bmp gif heic heif jpeg jpg png psd svg tif tiff webp",
  audio: "aac aiff flac m4a mp3 ogg opus wav",
  video: "avi m4v mkv mov mp4 webm",
  archive: "7z bz2 gz rar tar tgz xz zip",
  code: "c cpp cs css go h htm html java js json jsx kt php py rb rs sh sql swift toml ts tsx xml yaml yml",
} as const;

/**
 * Turned around for lookup, as in "docx" to "document". An extension listed under two kinds would
 * get the later one.
 */
const KIND_BY_EXTENSION = new Map(
  Object.entries(EXTENSIONS).flatMap(([kind, extensions]) =>
    extensions.split(" ").map((extension) => [extension, kind as FileKind] as const),
  ),
);

/**
 * Coarser than the extensions: "text/csv" gives "document", not "spreadsheet", and an empty type
 * gives "other".
 */
function kindOfMimeType(mimeType: string): FileKind {
  const [family, subtype] = mimeType.toLowerCase().split("/");
  if (family === "image" || family === "audio" || family === "video") return family;
  if (family === "text") return "document";
  return subtype === "pdf" ? "pdf" : "other";
}
