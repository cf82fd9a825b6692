/*
 * Lays out the words and small icons of a chat's row, in full, compact, or as the rail's hidden
 * label. `ChatListRowText` chooses the parts: a call takes the preview's place, and the time and
 * icons give way unless that call is in progress. What the preview would have said about unsent
 * text moves to an icon when there is no preview, so `hasPreview` goes along to `RowMeta`.
 */
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { AlertIcon, CallIcon, EditIcon, MuteIcon, PinIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import type { ThreadRow, ThreadRowCall } from "@/renderer/pages/chat-list/model/chat-list-row";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { isNamedByMembers } from "@/renderer/threads/members/use-thread-participants";
import { ActivityMark } from "./activity-mark";
import styles from "./chat-list-row-text.module.css";
import { ChatListTime } from "./chat-list-time";
import { RowLine } from "./row-line";
import { callLineText, draftPreviewText, rowStatusTexts, threadPreviewText } from "./row-texts";

type Texts = Readonly<{ row: ThreadRow; title: string; typing?: string }>;

/** All that stands beside a row's picture. Without a `row` that is the title. */
export function ChatListRowText({
  row,
  title,
  typing,
  compact,
}: Partial<Texts> & Readonly<{ title: string; compact: boolean }>) {
  // A ringing call in a compact row leaves the title alone: neither the call's line nor the time
  // and icons are drawn. A call in progress keeps both, compact or not.
  const call = row?.call;
  const isRinging = call?.kind === "ringing";
  const hasPreview = !call && !compact;
  // The data attributes fall back to undefined because React would write `false` out as "false",
  // which a selector for the bare attribute still matches.
  return (
    <span
      className={styles.text}
      data-compact={compact || undefined}
      data-unread={(row && row.thread.unreadCount > 0) || undefined}
      data-unnamed={(row && awaitsName(row)) || undefined}
    >
      <RowLine className={styles.title}>{title}</RowLine>
      {call && !(compact && isRinging) && <CallLine call={call} />}
      {row && hasPreview && <RowPreview row={row} typing={typing} />}
      {row && (!call || call.kind === "inProgress") && <RowMeta {...{ row, hasPreview }} />}
    </span>
  );
}

/** What the rail has of a row besides its picture: the mark, and the rest for screen readers. */
export function OrbRowLabel({ row, title, typing }: Texts) {
  // A message that wasn't delivered takes the place of the activity mark, as the rail has room for
  // one. The hidden text names everything, with missing parts filtered out so that no stray commas
  // are read.
  return (
    <>
      {row.undelivered ? (
        <AlertIcon size={20} className={classNames(styles.orbMark, styles.undelivered)} />
      ) : (
        <ActivityMark row={row} className={styles.orbMark} />
      )}
      <span className={VISUALLY_HIDDEN_STYLE}>
        {[title, typing, ...rowStatusTexts(row, false)].filter(Boolean).join(", ")}
      </span>
    </>
  );
}

/**
 * True while a chat that takes its name from its members has none of them at hand.
 */
export function awaitsName({ thread, participants }: Pick<ThreadRow, "thread" | "participants">): boolean {
  return participants.length === 0 && isNamedByMembers(thread);
}

function CallLine({ call }: Readonly<{ call: ThreadRowCall }>) {
  return (
    <span className={styles.call}>
      <CallIcon size={12} />
      <AnimatedText className={styles.callText}>{callLineText(call)}</AnimatedText>
    </span>
  );
}

function RowPreview({ row: { thread, draft, undelivered }, typing }: Omit<Texts, "title">) {
  const isWatched = useStore(screenIsWatched);
  // Typing comes before anything unsent, and an undelivered message before a draft. With all
  // three, the row tells of the typing, without a label; once that ends, the undelivered text
  // appears.
  const unsent = typing ? undefined : (undelivered ?? draft);
  return (
    <span className={styles.preview} data-unsent={!!unsent || undefined}>
      {unsent && <UnsentLabel hasFailed={undelivered !== undefined} />}
      <RowLine isOurs={!!typing}>
        {typing || (unsent ? draftPreviewText(unsent, isWatched) : threadPreviewText(thread, isWatched))}
      </RowLine>
    </span>
  );
}

/** Stands before what was written and hasn't left. */
export function UnsentLabel({ hasFailed }: Readonly<{ hasFailed: boolean }>) {
  return (
    <span className={classNames(styles.label, hasFailed && styles.undelivered)} dir="auto">
      {rendererCopy[hasFailed ? "chat.message.failed" : "chat.draft.label"]}
    </span>
  );
}

function RowMeta({ row, hasPreview }: Pick<Texts, "row"> & Readonly<{ hasPreview: boolean }>) {
  const { thread, draft, undelivered } = row;
  // Icons say nothing to a screen reader here, so their meaning is gathered into hidden text. It
  // is told whether a preview is shown, as the icons are.
  const status = rowStatusTexts(row, hasPreview).join(", ");
  // A chat without messages shows when it was created. If there is both an undelivered message and
  // a draft, only the alert is drawn.
  return (
    <>
      <ChatListTime since={thread.lastMessageAt ?? thread.createdAt} className={styles.time} />
      <span className={styles.status}>
        {thread.isPinned && thread.kind !== "main_agent" && <PinIcon size={13} />}
        {thread.isMuted && <MuteIcon size={12} />}
        {undelivered && !hasPreview && <AlertIcon size={14} className={styles.undelivered} />}
        {draft && !undelivered && !hasPreview && <EditIcon size={12} />}
        <ActivityMark row={row} />
        {status && <span className={VISUALLY_HIDDEN_STYLE}>{status}</span>}
      </span>
    </>
  );
}
