import { isInFocus } from "@/renderer/chat/model/focused-thread-ids";
import { isAgentId } from "@/renderer/chat/model/members";
import type { Thread } from "@/renderer/chat/model/thread";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import { notificationsActive } from "@/renderer/platform/settings/notification-pause";

/** A message that somebody should hear of, in its thread as it was then. */
export type ThreadNews = Readonly<{ messageId: string; thread: Thread }>;

type Circumstances = Readonly<{
  isVisible(threadId: string): boolean;
  /** Whether the assistant is still at its answer there. */
  isAnswering(threadId: string): boolean;
  /** Whether the viewer wrote last, be it from elsewhere. */
  endsWithOwn(thread: Thread): boolean;
  /** The threads that the system's Focus lets through, if there is one. */
  focus: ReadonlySet<string> | undefined;
  settings: NotificationSettings;
  now: Date;
}>;

type Seen = Pick<Thread, "lastMessageId" | "lastMessageAt"> &
  Readonly<{
    /** It is read, or the person has had it before them with all that is unread: there can be no notification of it. */
    isQuiet: boolean;
    /** The person has asked, or has seen the assistant at its answer, and wants to hear only of its end. */
    isWatched: boolean;
  }>;

/** Finds what is new in a list of threads since it was last asked. The first time nothing is. */
export function createNotificationDiffer() {
  let seenById: ReadonlyMap<string, Seen> | undefined;

  return (
    threads: readonly Thread[],
    { isVisible: isInFront, isAnswering, endsWithOwn, focus, settings, now }: Circumstances,
  ) => {
    const show: ThreadNews[] = [];
    /** The threads of which no notification should be left. */
    const clear: string[] = [];
    const before = seenById;
    const after = new Map<string, Seen>();
    const isActive = notificationsActive(settings, now);

    for (const thread of threads) {
      const seen = before?.get(thread.id);
      const isVisible = isInFront(thread.id);
      // A chat that waits to be accepted stays unread when it is looked at.
      const isRead = thread.unreadCount === 0 || thread.isArchived || (thread.isPending && isVisible);
      const mayBeNews = before && !isRead && !endsWithOwn(thread);
      const messageId = mayBeNews ? newMessageOf(thread, seen) : undefined;
      const isWatched =
        isAnswering(thread.id) && (isVisible || endsWithOwn(thread) || seen?.isWatched === true);
      const isPart = isWatched && isAgentId(thread.recentSpeakerIds[0] ?? "");
      // Judged again once its text is there, or the answer is over: a card that waits for the person has none.
      const isUnfinished =
        before && isActive && isAnswering(thread.id) && (isPart || !thread.lastMessageText?.trim());
      // An earlier run may have left notifications of what is read by now.
      if (isRead && (!before || seen?.isQuiet === false)) clear.push(thread.id);
      const isNews =
        messageId !== undefined && !isUnfinished && isActive && mayInterrupt(thread, focus) && !isVisible;
      if (isNews) show.push({ messageId, thread });
      const { lastMessageId, lastMessageAt }: Partial<Seen> = isUnfinished ? (seen ?? {}) : thread;
      const isQuiet = isRead || (isVisible && seen?.isQuiet === true);
      after.set(thread.id, { isQuiet, isWatched, lastMessageId, lastMessageAt });
    }
    for (const [id, { isQuiet }] of before ?? []) if (!isQuiet && !after.has(id)) clear.push(id);

    seenById = after;
    return { show, clear };
  };
}

function newMessageOf({ lastMessageId, lastMessageAt }: Thread, seen: Seen | undefined): string | undefined {
  if (lastMessageId === seen?.lastMessageId) return undefined;
  // After a deletion an older message is the last one.
  const isOlder = lastMessageAt && seen?.lastMessageAt && lastMessageAt < seen.lastMessageAt;
  return isOlder ? undefined : lastMessageId;
}

function mayInterrupt(
  { id, kind, externalChannel, isMuted }: Thread,
  focus: Circumstances["focus"],
): boolean {
  // The system's own application tells of those.
  if (externalChannel === "imessage" || isMuted) return false;
  return isInFocus({ id, kind }, focus);
}
