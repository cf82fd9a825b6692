import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { groupCallPresenceQuery } from "@/renderer/calls/call-queries";
import type { GroupCalls } from "@/renderer/calls/records/call-services";
import { assistantAnswersEveryMessage, type Thread } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";

type ThreadList = Observable<Pick<ThreadListSnapshot, "threads">>;
type Session = Readonly<{ chat: Readonly<{ threads: ThreadList }> }>;

/** A call begins with a message, so its chat is among the latest. Every fifty are a request, every ten seconds. */
const MOST_FOLLOWED = 100;

/** How many people are in the calls of the latest threads, once that is known. */
export function useGroupCallPresence(
  { chat }: Session,
  groupCalls: GroupCalls | undefined,
): ReadonlyMap<string, number> | undefined {
  const { data } = useQuery(groupCallPresenceQuery(groupCalls, useFollowedIds(chat.threads)));
  return groupCalls && data;
}

/**
 * How many people are in one thread's call. One that isn't followed, such as a chat with the assistant that is shared, is asked
 * for only while somebody looks at it.
 */
export function useGroupCallCount(
  { chat }: Session,
  groupCalls: GroupCalls | undefined,
  thread: Pick<Thread, "id" | "kind" | "participantIds"> | undefined,
): number {
  const followedIds = useFollowedIds(chat.threads);
  const { id = "" } = thread && !assistantAnswersEveryMessage(thread) ? thread : {};
  const isFollowed = followedIds.split(",").includes(id);
  const { data } = useQuery(groupCallPresenceQuery(groupCalls, isFollowed ? followedIds : id));
  return (groupCalls && data?.get(id)) ?? 0;
}

function useFollowedIds(threads: ThreadList): string {
  return useStore(useMemo(() => followThreadIds(threads), [threads]));
}

/** The ids stay the same text in whatever order the threads come to stand. */
function followThreadIds({ getSnapshot, subscribe }: ThreadList): Observable<string> {
  let read: readonly Thread[] = [];
  let known: ReadonlySet<string> = new Set();
  let text = "";
  return {
    subscribe,
    getSnapshot() {
      const { threads } = getSnapshot();
      if (threads === read) return text;
      read = threads;
      const listed = threads.filter((thread) => !thread.isArchived && mayHaveCall(thread));
      const ids = listed.slice(0, MOST_FOLLOWED).map(({ id }) => id);
      // Every message moves a thread, and sorting thousands each time would cost more than this.
      if (ids.length === known.size && ids.every((id) => known.has(id))) return text;
      known = new Set(ids);
      text = ids.sort().join();
      return text;
    },
  };
}

function mayHaveCall({ kind }: Pick<Thread, "kind">): boolean {
  return kind === "group" || kind === "direct";
}
