import type { Thread } from "@/renderer/chat/model/thread";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** `isDiscreet` leaves out what was written. */
export function archivedPreviewText(
  thread: Pick<Thread, "lastMessageId" | "lastMessageText">,
  isDiscreet: boolean,
): string {
  if (thread.lastMessageText && !isDiscreet) return thread.lastMessageText;
  return rendererCopy[thread.lastMessageId ? "threads.preview.message" : "archived.preview.placeholder"];
}

/** By the read mark, whatever the unread count says. */
export function hasUnreadMessages(thread: Pick<Thread, "lastMessageId" | "lastReadMessageId">): boolean {
  return (thread.lastMessageId ?? "") > (thread.lastReadMessageId ?? "");
}
