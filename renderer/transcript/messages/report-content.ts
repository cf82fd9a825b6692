import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { MessageRow } from "@/renderer/transcript/rows/transcript-row";

/** What of a message a report is about. */
export type ReportContent = Readonly<
  | { kind: "message" }
  | { kind: "attachment"; attachmentId: string; isVideo: boolean }
  | { kind: "toolImage"; url: string }
>;

/** The picture or the file on which a row's menu was opened. */
export type PickedMedia = Readonly<{ attachmentId?: string; mediaUrl?: string }>;

const WHOLE_MESSAGE: ReportContent = { kind: "message" };

/** Nothing for what nobody else has written or made. */
export function reportContentOf(row: MessageRow, picked: PickedMedia): ReportContent | undefined {
  if (row.sender === "own") return undefined;
  switch (row.kind) {
    case "tool":
      return picked.mediaUrl ? { kind: "toolImage", url: picked.mediaUrl } : undefined;
    case "text":
      return row.walletReceipt ? undefined : WHOLE_MESSAGE;
    case "attachments": {
      const attachment = row.attachments.find(({ id }) => id === picked.attachmentId);
      return attachment ? reportContentOfAttachment(attachment) : WHOLE_MESSAGE;
    }
  }
}

/** A picture or a video is reported by itself, any other file with its message. */
export function reportContentOfAttachment({ id, mimeType }: MessageAttachment): ReportContent {
  const [, type] = /^(image|video)\//i.exec(mimeType) ?? [];
  if (!type) return WHOLE_MESSAGE;
  return { kind: "attachment", attachmentId: id, isVideo: type.toLowerCase() === "video" };
}
