import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { isMarkdownFile, isPdfFile } from "@/renderer/transcript/files/file-presentation";

/** How a file's page shows it. A `file` only says what it is. */
export type DocumentKind = "markdown" | "pdf" | "text" | "file";

export function documentKind(file: Pick<MessageAttachment, "filename" | "mimeType">): DocumentKind {
  if (isMarkdownFile(file)) return "markdown";
  if (isPdfFile(file)) return "pdf";
  const isText =
    /^(?:text\/|application\/(?:json|xml)(?:;|$))/i.test(file.mimeType) ||
    /\.(?:txt|csv|tsv|json|xml|log)$/i.test(file.filename);
  return isText ? "text" : "file";
}
