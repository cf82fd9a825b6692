/*
 * Finds the words for a row: the preview of a message, a draft or a call, and the statuses that
 * icons show without words. Each function takes the row's data and picks the first case that fits,
 * so the order of the checks is the order of importance.
 */
import type { Thread } from "@/renderer/chat/model/thread";
import type { DraftSummary } from "@/renderer/chat/outbox/draft-content";
import type { ThreadRow, ThreadRowCall } from "@/renderer/pages/chat-list/model/chat-list-row";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** More than the widest row shows. The browser lays out, and a screen reader reads, all that it is given. */
const PREVIEW_LENGTH = 200;

/** `isDiscreet` leaves out what was written. */
export function threadPreviewText({ lastMessageText, lastMessageId }: Thread, isDiscreet: boolean): string {
  // Text that is hidden, missing or just spaces falls through to a general wording. An id then
  // means that there is a message, and no id that there is none yet.
  return (
    (!isDiscreet && lastMessageText?.trim().slice(0, PREVIEW_LENGTH)) ||
    rendererCopy[lastMessageId ? "threads.preview.message" : "threads.home.preview.placeholder"]
  );
}

export function draftPreviewText(
  { text, isSpoken, attachmentCount, onlyReply }: DraftSummary,
  isDiscreet: boolean,
): string {
  // Typed text outranks whatever else the draft holds. Discreetly it is named a message, so one
  // still sees that something was written.
  if (text) return isDiscreet ? rendererCopy["threads.preview.message"] : text.slice(0, PREVIEW_LENGTH);
  if (isSpoken) return rendererCopy["chat.reply.preview.audio"];
  if (attachmentCount > 0) return rendererCopy["chat.draft.attachments"]({ count: attachmentCount });
  return rendererCopy[onlyReply ? "chat.draft.reply" : "chat.draft.pasted_text"];
}

/**
 * A ringing call brings its own line; the other kinds have fixed ones.
 */
export function callLineText(call: ThreadRowCall): string {
  if (call.kind === "ringing") return call.line;
  return rendererCopy[call.kind === "active" ? "threads.row.call_active" : "group_call.in_progress"];
}

/** What the row's icons and its mark say, for those who don't see them. */
export function rowStatusTexts(
  { thread, agentActivity, draft, undelivered }: ThreadRow,
  hasPreview: boolean,
): string[] {
  const texts = [];
  // A failure or a draft is said here just when the preview line doesn't say it. The failure comes
  // first and silences the draft, whose own words are left out.
  if (undelivered && !hasPreview) texts.push(rendererCopy["chat.message.failed"]);
  else if (draft && !hasPreview)
    texts.push(`${rendererCopy["chat.draft.label"]} ${draftPreviewText(draft, true)}`);
  if (thread.isMuted) texts.push(rendererCopy["threads.row.status.muted"]);
  if (agentActivity) texts.push(rendererCopy[`threads.row.status.agent_${agentActivity}`]);
  // Last in the list, so a muted group with two new messages reads "Muted", then "2 unread".
  if (thread.unreadCount > 0) texts.push(unreadAccessibleText(thread));
  return texts;
}

/**
 * Groups are told the number. Elsewhere five unread messages are simply "Unread".
 */
function unreadAccessibleText({ kind, unreadCount }: Thread): string {
  return kind === "group"
    ? rendererCopy["threads.row.status.unread_count"]({ count: unreadCount })
    : rendererCopy["threads.row.status.unread"];
}
