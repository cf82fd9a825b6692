/*
 * Picks what to draw for one transcript row by its kind. Document strips and messages go straight
 * to their own views, while the other kinds pass through `lineOf` and share one spacing wrapper.
 * Lines that would otherwise hold only a control or a short text are wrapped in `FocusableLine`,
 * which makes them a stop for the arrows. `WorkingLine` alone reads contexts, to decide whether a
 * face stands beside the bubble.
 */
import { type PropsWithChildren, type ReactNode, use, useId } from "react";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { GeneratingCard } from "@/renderer/transcript/bubbles/generating-card";
import { TypingBubble } from "@/renderer/transcript/bubbles/typing-bubble";
import { TypingIndicator } from "@/renderer/transcript/bubbles/typing-indicator";
import { DocumentStrip } from "@/renderer/transcript/messages/document-strip";
import { MessageRowView } from "@/renderer/transcript/messages/message-row";
import { CallTranscriptToggle, GroupCallLine, PhoneCallPlace } from "@/renderer/transcript/notices/call-rows";
import { DateSeparator } from "@/renderer/transcript/notices/date-separator";
import { NoticeRow } from "@/renderer/transcript/notices/notice-row";
import { NoticesToggle } from "@/renderer/transcript/notices/notices-toggle";
import { UnreadDivider } from "@/renderer/transcript/notices/unread-divider";
import { RowSpacing } from "@/renderer/transcript/rows/row-spacing";
import {
  isMessageRow,
  type MessageRow,
  type TranscriptRow,
  type WorkingRow,
} from "@/renderer/transcript/rows/transcript-row";
import { SenderAvatar } from "@/renderer/transcript/senders/sender-avatar";
import { MessageSenderFrame } from "@/renderer/transcript/senders/sender-frame";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import styles from "./transcript-list.module.css";

export type RowContentProps = Readonly<{
  row: TranscriptRow;
  actions: TranscriptActions;
  /** For a date separator. */
  now: number;
  /** For the unread divider. */
  isSeen: boolean;
}>;

/** Hands a row to the component of its kind. */
export function RowContent({ row, ...rest }: RowContentProps) {
  // This has to come before the message check: `lineOf` has no case for attachments, so they count
  // as message rows, and the next line would take the strip as well.
  if (row.kind === "attachments" && row.documentMembers)
    return <DocumentStrip row={row} members={row.documentMembers} actions={rest.actions} />;
  if (isMessageRow(row)) return <MessageRowView row={row} actions={rest.actions} />;
  // Only the kinds from `lineOf` get their spacing here. The two returns above hand their row over
  // without it.
  return <RowSpacing row={row}>{lineOf(row, rest)}</RowSpacing>;
}

function lineOf(
  row: Exclude<TranscriptRow, MessageRow>,
  { actions, now, isSeen }: Omit<RowContentProps, "row">,
) {
  // There is no default, so a new kind needs a case of its own. Without one the result is
  // undefined, and the spacing would stand around nothing.
  switch (row.kind) {
    case "systemNotice": {
      const notice = <NoticeRow row={row} actions={actions} />;
      // One that stands for hidden replies is only a line with a button.
      return row.replyRootId === undefined ? notice : focusable(notice);
    }
    case "groupCall":
      return focusable(<GroupCallLine row={row} />);
    case "phoneCall":
      return focusable(<PhoneCallPlace row={row} />);
    case "callTranscript":
      return focusable(<CallTranscriptToggle row={row} />);
    case "notices":
      return focusable(<NoticesToggle row={row} />);
    // From here on the lines aren't wrapped, so they get neither `data-message-row` nor a tab
    // index from `focusable`.
    case "dateSeparator":
      return <DateSeparator date={row.at} now={now} />;
    case "unreadDivider":
      return <UnreadDivider isSeen={isSeen} />;
    case "working":
      return <WorkingLine row={row} />;
    case "typing":
      return <TypingIndicator row={row} />;
  }
}

const focusable = (line: ReactNode) => <FocusableLine>{line}</FocusableLine>;

/** The arrows stop here as at a message, since Tab reaches only the controls of the row that has the focus. */
export function FocusableLine({ children }: PropsWithChildren) {
  // Each line needs an id of its own, because the article points to itself as its label. A shared
  // id would make every line read out the first one.
  const id = useId();
  return (
    // Named by what it says: whoever comes by the arrows would hear nothing of it otherwise.
    <article id={id} aria-labelledby={id} data-message-row tabIndex={-1} className={styles.line}>
      {children}
    </article>
  );
}

function WorkingLine({ row }: Readonly<{ row: WorkingRow }>) {
  const isGroup = use(ThreadPeopleContext)?.isGroup;
  const isCompact = use(CompactMessagesContext);
  // All three must hold: the row ends its run, the thread is a group, and messages aren't compact.
  // Without a people context `isGroup` is undefined, which counts as no group. The result goes to
  // both `besideFace` and `leading`, so the bubble is never told of a face that it wasn't given.
  const showsFace = Boolean(row.endsRun && isGroup) && !isCompact;
  return (
    <MessageSenderFrame author={row.author} startsRun={row.startsRun}>
      <GeneratingCard label={row.label} />
      <TypingBubble
        working={row.label !== undefined}
        label={row.label}
        besideFace={showsFace}
        leading={showsFace && <SenderAvatar author={row.author} isWorking />}
      />
    </MessageSenderFrame>
  );
}
