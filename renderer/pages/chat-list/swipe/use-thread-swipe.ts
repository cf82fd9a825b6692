/*
 * Turns a thread and its row's callbacks into the two sides of a swipe, each with a label, an icon
 * and a tracked action. A side that doesn't apply is undefined, and so is the action handed to
 * `useSwipeActions`, which keeps the row from being pulled that way. The result joins the swipe's
 * state and refs with the sides, for the buttons to draw.
 */
import type { Thread } from "@/renderer/chat/model/thread";
import { type TrackAction, useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import { ArchiveIcon, MarkReadIcon, MarkUnreadIcon } from "@/renderer/design/foundation/icons/icons";
import type { ThreadRowActions } from "@/renderer/pages/chat-list/rows/thread-row-actions";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type SwipeActions, useSwipeActions } from "./use-swipe-actions";

type SwipeSide = Readonly<{ label: string; Icon: IconComponent; act(): void }>;

export type ThreadSwipe = SwipeActions &
  Readonly<{ sides: Readonly<{ trailing?: SwipeSide; leading?: SwipeSide }> }>;

/** One way archives the thread, the other marks it read or unread. */
export function useThreadSwipe(
  thread: Thread,
  actions: ThreadRowActions,
  { enabled, busy }: Readonly<{ enabled: boolean; busy: boolean }>,
): ThreadSwipe {
  const track = useTrackAction();
  const trailing = archiveSide(thread, actions, track);
  const leading = readStateSide(thread, actions, track);
  const swipe = useSwipeActions({ enabled, busy, onTrailing: trailing?.act, onLeading: leading?.act });
  // Nested under `sides`, because `swipe` already has `trailing` and `leading`, the refs of the
  // buttons.
  return { ...swipe, sides: { trailing, leading } };
}

function archiveSide(
  thread: Thread,
  { onArchive }: ThreadRowActions,
  track: TrackAction,
): SwipeSide | undefined {
  if (thread.kind === "main_agent" || !onArchive) return undefined;
  return {
    label: rendererCopy["threads.home.swipe.archive"],
    Icon: ArchiveIcon,
    act: track("swipe_archive", onArchive),
  };
}

function readStateSide(
  thread: Thread,
  { onMarkRead, onMarkUnread }: ThreadRowActions,
  track: TrackAction,
): SwipeSide | undefined {
  // Without a last message neither direction is offered, whatever the unread count says.
  if (thread.lastMessageId === undefined) return undefined;
  // With 2 unread the side marks as read, with 0 as unread. If the callback for that direction is
  // absent the side is undefined, and the other direction doesn't step in.
  if (thread.unreadCount > 0) {
    const label = rendererCopy["threads.home.action.mark_read"];
    return onMarkRead && { label, Icon: MarkReadIcon, act: track("swipe_mark_read", onMarkRead) };
  }
  const label = rendererCopy["threads.home.swipe.unread"];
  return onMarkUnread && { label, Icon: MarkUnreadIcon, act: track("swipe_mark_unread", onMarkUnread) };
}
