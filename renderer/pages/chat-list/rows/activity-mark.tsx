/*
 * Draws the one mark that a row can carry and decides how it moves. The row is reduced to a mark,
 * and the mark to a shape; `useLingering` then says what to draw, which may be a mark on its way
 * out. The shape is the element's key, so going from typing to working, or from 3 unread to 4,
 * keeps the element, while going from a dot to a count replaces it.
 */
import { useState } from "react";
import { CountBadge } from "@/renderer/design/composites/status/count-badge";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { WorkingMark } from "@/renderer/mark/assistant-mark";
import type { RowAgentActivity, ThreadRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import styles from "./activity-mark.module.css";
import { useLingering } from "./use-lingering";

/** A number is a count of unread messages. */
type Mark = RowAgentActivity | "unread" | number;

const MOST_UNREAD_AS_DOT = 2;
const WORKING_MARK_PX = 18;

/** The assistant at work, or else what is unread. The mark that a row mounts with stands still. */
export function ActivityMark({ row, className }: Readonly<{ row: ThreadRow; className?: string }>) {
  const mark = markOf(row);
  // Kept from the mount on, for comparison. A count that goes from 3 to 4 has changed, so its
  // badge morphs, but its shape hasn't, so the mark as a whole doesn't arrive.
  const [first] = useState(mark);
  const hasChanged = useHasBeenTrue(mark !== first);
  const hasChangedShape = useHasBeenTrue(shapeOf(mark) !== shapeOf(first));
  const { shown, isLeaving, onAnimationEnd } = useLingering(mark);
  if (shown === undefined) return null;

  const shape = shapeOf(shown);
  return (
    <span
      key={shape}
      aria-hidden
      className={classNames(styles.mark, className)}
      data-mark={shape}
      data-phase={isLeaving ? "leaves" : hasChangedShape ? "arrives" : "still"}
      onAnimationEnd={onAnimationEnd}
    >
      {typeof shown === "number" && <CountBadge count={shown} variant="quiet" morphs={hasChanged} />}
      {shape === "activity" && <WorkingMark size={WORKING_MARK_PX} isWorking={shown === "working"} />}
    </span>
  );
}

function markOf({ agentActivity, thread: { kind, unreadCount } }: ThreadRow): Mark | undefined {
  if (agentActivity) return agentActivity;
  // A group with 3 unread shows the number and one with 2 a dot. Other kinds show a dot however
  // many there are.
  if (kind === "group" && unreadCount > MOST_UNREAD_AS_DOT) return unreadCount;
  return unreadCount > 0 ? "unread" : undefined;
}

function shapeOf(mark: Mark | undefined) {
  if (typeof mark === "number") return "count";
  return mark === "typing" || mark === "working" ? "activity" : mark;
}
