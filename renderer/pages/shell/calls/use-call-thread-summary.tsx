/*
 * Turns the summary of a thread into the title, picture, other person and unread count that a
 * call's screens show, with plain defaults while the thread isn't known.
 */
import type { ReactNode } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import type { Person } from "@/renderer/platform/people/person";
import { ThreadParticipantsAvatar } from "@/renderer/threads/members/thread-participants-avatar";
import { useThreadSummary } from "@/renderer/threads/use-thread-summary";
import callOrb from "./call-orb.svg";

type CallThreadSummary = Readonly<{
  title: string;
  picture: ReactNode;
  /** The other one, in a chat of two people. */
  callee?: Person | undefined;
  unread: number;
  isGroup: boolean;
}>;

/** What a call's screens show of its thread. */
export function useCallThreadSummary(
  session: AccountSession,
  threadId: string | undefined,
  pictureSize = 24,
): CallThreadSummary {
  // Without a summary everything falls back: the title is empty and `thread` is undefined, which
  // the next line answers.
  const { thread, participants, title = "" } = useThreadSummary(session, threadId) ?? {};
  if (!thread) return { title, picture: null, unread: 0, isGroup: false };
  // A copy carries the substitute picture, so the thread record itself stays as it is.
  const pictured = thread.callOnly && !thread.coverImageUrl ? { ...thread, coverImageUrl: callOrb } : thread;
  return {
    title,
    picture: (
      <ThreadParticipantsAvatar
        thread={pictured}
        participants={participants}
        currentUserId={session.account.profileId}
        size={pictureSize}
      />
    ),
    callee:
      thread.kind === "direct" ? participants?.find(({ id }) => id !== session.account.profileId) : undefined,
    unread: countUnread(thread, session.groupCalls?.incoming.noticeIn(thread.id)),
    isGroup: thread.kind === "group",
  };
}

/** Whoever is in the call needs no notice of it. */
function countUnread({ unreadCount, lastReadMessageId = "" }: Thread, callNotice = ""): number {
  // Ids are compared as texts, so this relies on later messages having greater ids. With 3 unread,
  // a notice "m7" and "m5" read last, 2 remain; once "m7" is read, nothing is taken off. A missing
  // notice is an empty text, which is never greater.
  return Math.max(0, callNotice > lastReadMessageId ? unreadCount - 1 : unreadCount);
}
