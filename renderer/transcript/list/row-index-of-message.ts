import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";

/** The last row that shows the message, or -1. A tool's card counts only where nothing else does. */
export function rowIndexOfMessage(rows: readonly TranscriptRow[], messageId: string): number {
  const index = rows.findLastIndex((row) => row.kind !== "tool" && showsMessage(row, messageId));
  return index >= 0 ? index : rows.findLastIndex((row) => showsMessage(row, messageId));
}

function showsMessage(row: TranscriptRow, messageId: string): boolean {
  if (row.kind === "callTranscript" || row.kind === "notices")
    return !row.expanded && row.lineIds.includes(messageId);
  if (row.kind === "tool" && row.members?.some((member) => member.invocation.messageId === messageId))
    return true;
  if (row.kind === "attachments" && row.documentMembers)
    return row.documentMembers.some((member) => member.messageId === messageId);
  return lastMessageIdOf(row) === messageId;
}

/** The last message that the row shows, or nothing for what stands between messages. */
export function lastMessageIdOf(row: TranscriptRow): string | undefined {
  if (row.kind === "callTranscript" || row.kind === "notices")
    return row.expanded ? undefined : row.lineIds.at(-1);
  if (row.kind === "tool" && row.members) return row.members.at(-1)?.invocation.messageId;
  if (row.kind === "attachments" && row.documentMembers) return row.documentMembers.at(-1)?.messageId;
  // It stands for a reply, and names the message that this one answers.
  if (row.kind === "systemNotice" && row.replyRootId !== undefined) return undefined;
  return "messageId" in row ? row.messageId : undefined;
}
