/*
 * Draws one archived thread as a list item: a wide button that opens it, with restore and, where
 * the parent allows it, delete beside it. The row holds no state about the work under way. Whether
 * it is busy or being removed comes in as props, and presses go back out through callbacks wrapped
 * in tracking. Unsent text takes the place of the last message in the preview line, and the unread
 * mark depends on the read mark alone, not on that text.
 */
import { memo } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import type { DraftSummary } from "@/renderer/chat/outbox/draft-content";
import { useOnVisible } from "@/renderer/design/composites/menus/use-on-visible";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { DeleteIcon, UnarchiveIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { TruncatedText } from "@/renderer/design/foundation/typography/truncated-text";
import { UnsentLabel } from "@/renderer/pages/chat-list/rows/chat-list-row-text";
import { draftPreviewText } from "@/renderer/pages/chat-list/rows/row-texts";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { useStore } from "@/renderer/platform/state/use-store";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { ThreadParticipantsAvatar } from "@/renderer/threads/members/thread-participants-avatar";
import styles from "./archived-chat-row.module.css";
import { archivedPreviewText, hasUnreadMessages } from "./archived-preview";

type Props = Readonly<{
  thread: Thread;
  title: string;
  participants: readonly Person[];
  draft: DraftSummary | undefined;
  undelivered: DraftSummary | undefined;
  currentUserId: string;
  /**
   * Puts the restore button into its loading state and disables both action buttons, while
   * `removing` disables them without a loading state. Opening the thread stays possible in either
   * case.
   */
  busy: boolean;
  removing: boolean;
  /** Other rows have a delete button, and this one lines up with them. */
  holdsDeleteSlot: boolean;
  onOpen(threadId: string): void;
  onRestore(thread: Thread): void;
  /** Absent when the thread can't be removed. */
  onDelete?(thread: Thread): void;
  /**
   * May be absent, in which case the visibility hook gets undefined instead of a callback.
   */
  onVisible?(threadId: string): void;
}>;

/**
 * The memo compares props one by one, so the callbacks must keep their identity between renders. A
 * fresh arrow function from the parent would render every row again whenever the list changes.
 */
export const ArchivedChatRow = memo(function ArchivedChatRow(props: Props) {
  const { thread, title, participants, currentUserId, busy, removing, holdsDeleteSlot } = props;
  const { draft, undelivered } = props;
  // An undelivered message wins over a draft. With both present, the preview shows the undelivered
  // text and the label is told that sending has failed; with a draft alone, the label appears
  // without the failure.
  const unsent = undelivered ?? draft;
  const { onOpen, onRestore, onDelete, onVisible } = props;
  const track = useTrackAction();
  // Goes to both preview helpers. While it is true, archivedPreviewText gives a general label in
  // place of the message's own words.
  const isWatched = useStore(screenIsWatched);
  const ref = useOnVisible<HTMLLIElement>(onVisible && (() => onVisible(thread.id)));
  // A button that was just pressed keeps the focus while its work is under way.
  const action = { size: "compact", disabled: busy || removing, focusableWhenDisabled: true } as const;

  return (
    <li ref={ref} className={styles.row}>
      <button
        type="button"
        className={classNames(styles.open, FOCUS_RINGS.inside)}
        onClick={track("thread_row", () => onOpen(thread.id))}
      >
        <span className={styles.picture} aria-hidden>
          <ThreadParticipantsAvatar {...{ thread, participants, currentUserId }} size={42} />
        </span>
        <span className={styles.words}>
          <TruncatedText className={styles.title} dir="auto">
            {title}
          </TruncatedText>
          <TruncatedText className={styles.preview} dir="auto">
            {unsent && <UnsentLabel hasFailed={undelivered !== undefined} />}{" "}
            {unsent ? draftPreviewText(unsent, isWatched) : archivedPreviewText(thread, isWatched)}
          </TruncatedText>
        </span>
        {hasUnreadMessages(thread) && (
          <span className={styles.unread}>
            <span className={VISUALLY_HIDDEN_STYLE}>{rendererCopy["threads.row.status.unread"]}</span>
          </span>
        )}
      </button>
      <IconButton
        {...action}
        label={rendererCopy["archived.action.restore_named"]({ title })}
        loading={busy}
        onClick={track("unarchive_thread", () => onRestore(thread))}
      >
        <UnarchiveIcon size={16} />
      </IconButton>
      {onDelete ? (
        <IconButton
          {...action}
          label={rendererCopy["archived.action.delete_named"]({ title })}
          onClick={track("delete_thread", () => onDelete(thread))}
        >
          <DeleteIcon size={16} />
        </IconButton>
      ) : (
        holdsDeleteSlot && <span className={styles.slot} />
      )}
    </li>
  );
});
