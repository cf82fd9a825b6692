import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { CallIcon, MuteIcon, PinIcon } from "@/renderer/design/foundation/icons/icons";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import type { ThreadRow, ThreadRowCall } from "@/renderer/pages/chat-list/model/chat-list-row";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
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
  const call = row?.call;
  const isRinging = call?.kind === "ringing";
  return (
    <span
      className={styles.text}
      data-compact={compact || undefined}
      data-unread={(row && row.thread.unreadCount > 0) || undefined}
      data-unnamed={(row && awaitsName(row)) || undefined}
    >
      <RowLine className={styles.title}>{title}</RowLine>
      {call && !(compact && isRinging) && <CallLine call={call} />}
      {row && !call && !compact && <RowPreview row={row} typing={typing} />}
      {row && (!call || call.kind === "inProgress") && <RowMeta row={row} />}
    </span>
  );
}

/** What the rail has of a row besides its picture: the mark, and the rest for screen readers. */
export function OrbRowLabel({ row, title, typing }: Texts) {
  return (
    <>
      <ActivityMark row={row} className={styles.orbMark} />
      <span className={VISUALLY_HIDDEN_STYLE}>
        {[title, typing, ...rowStatusTexts(row)].filter(Boolean).join(", ")}
      </span>
    </>
  );
}

function awaitsName({ thread, participants }: ThreadRow): boolean {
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

function RowPreview({ row: { thread, draft }, typing }: Omit<Texts, "title">) {
  const showsDraft = draft && !typing;
  return (
    <span className={styles.preview} data-draft={showsDraft || undefined}>
      {showsDraft && (
        <span className={styles.draftLabel} dir="auto">
          {rendererCopy["chat.draft.label"]}
        </span>
      )}
      <RowLine isOurs={!!typing}>
        {typing || (draft ? draftPreviewText(draft) : threadPreviewText(thread))}
      </RowLine>
    </span>
  );
}

function RowMeta({ row }: Pick<Texts, "row">) {
  const { thread } = row;
  const status = rowStatusTexts(row).join(", ");
  return (
    <>
      <ChatListTime since={thread.lastMessageAt ?? thread.createdAt} className={styles.time} />
      <span className={styles.status}>
        {thread.isPinned && thread.kind !== "main_agent" && <PinIcon size={13} />}
        {thread.isMuted && <MuteIcon size={12} />}
        <ActivityMark row={row} />
        {status && <span className={VISUALLY_HIDDEN_STYLE}>{status}</span>}
      </span>
    </>
  );
}
