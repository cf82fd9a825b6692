/*
 * Lays the messages of a run of documents side by side in one scrolling list, within a single
 * sender's frame. The place of the strip changes in two ways, when the transcript shows one of its
 * messages and when an arrow key moves the focus, and both end in `bringIntoView`.
 */
import { type KeyboardEvent, use, useLayoutEffect, useRef } from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { BubbleRow } from "@/renderer/transcript/bubbles/bubble-row";
import { RowSpacing } from "@/renderer/transcript/rows/row-spacing";
import { type AttachmentsRow, rowSide } from "@/renderer/transcript/rows/transcript-row";
import { SenderAvatar } from "@/renderer/transcript/senders/sender-avatar";
import { MessageSenderFrame } from "@/renderer/transcript/senders/sender-frame";
import { showsSender } from "@/renderer/transcript/senders/sender-identity";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { ShownMessageContext } from "@/renderer/transcript/transcript-contexts";
import styles from "./document-strip.module.css";
import { MessageRowView } from "./message-row";

/**
 * `row` supplies the author, side, spacing and avatar of the frame. Only `members` are drawn as
 * messages.
 */
type Props = Readonly<{
  row: AttachmentsRow;
  members: readonly AttachmentsRow[];
  actions: TranscriptActions;
}>;

/** The documents of several messages, each with its own reactions and menu. */
export function DocumentStrip({ row, members, actions }: Props) {
  const people = use(ThreadPeopleContext);
  const compact = use(CompactMessagesContext);
  const shown = use(ShownMessageContext);
  const strip = useRef<HTMLUListElement>(null);
  // This is -1 when the shown message is elsewhere. There is no such child, so nothing scrolls.
  // The index fits `children` because each member has exactly one `li`, in the same order.
  const shownAt = members.findIndex(({ messageId }) => messageId === shown?.messageId);
  // Runs before the browser paints, so the strip isn't seen at its old place first. With `shown`
  // as a dependency, a new request for the same message scrolls to it again.
  useLayoutEffect(() => {
    if (shown) bringIntoView(strip.current?.children[shownAt]);
  }, [shown, shownAt]);

  return (
    <RowSpacing row={row}>
      <MessageSenderFrame author={row.author} startsRun={row.startsRun} sentAt={row.sentAt}>
        <BubbleRow
          sender={rowSide(row.sender, compact)}
          leading={
            row.endsRun && !compact && showsSender(people, row.author) && <SenderAvatar author={row.author} />
          }
        >
          <ul
            ref={strip}
            className={classNames(SCROLL_FADE_STYLES.horizontal, styles.strip)}
            onKeyDown={moveSideways}
          >
            {members.map((member) => (
              <li key={member.key}>
                <MessageRowView row={member} actions={actions} inStrip />
              </li>
            ))}
          </ul>
        </BubbleRow>
      </MessageSenderFrame>
    </RowSpacing>
  );
}

/** The list's own arrows move between its rows. */
function moveSideways(event: KeyboardEvent<HTMLElement>): void {
  const { key, currentTarget: strip } = event;
  // Only a focused row itself counts. Arrows pressed in something inside a message keep their own
  // meaning.
  const item =
    (event.target as Element).matches("[data-message-row]") && (event.target as Element).closest("li");
  if (!item || !/^Arrow(?:Left|Right)$/.test(key)) return;
  // At either end too, where there is no next item, or the browser would scroll the strip by
  // itself.
  event.preventDefault();
  // With a sign of 1 the right arrow goes forward. In the other direction both sides are false for
  // the left arrow, so that one does.
  const isForward = (key === "ArrowRight") === (inlineDirectionSign(strip) === 1);
  const next = isForward ? item.nextElementSibling : item.previousElementSibling;
  // A plain focus could scroll the transcript as well, so the scrolling is left to the next line.
  next?.querySelector<HTMLElement>("[data-message-row]")?.focus({ preventScroll: true });
  bringIntoView(next);
}

/** Only sideways: the transcript has its own place. */
function bringIntoView(item: Element | null | undefined): void {
  const strip = item?.parentElement;
  if (!strip) return;
  const [box, view] = [item.getBoundingClientRect(), strip.getBoundingClientRect()];
  // With a view from 0 to 500, an item from 600 to 900 adds 400, one from -120 to 180 takes away
  // 120, and one that fits adds nothing.
  strip.scrollLeft += Math.min(0, box.left - view.left) + Math.max(0, box.right - view.right);
}
