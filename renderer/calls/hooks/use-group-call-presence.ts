import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { groupCallPresenceQuery } from "@/renderer/calls/call-queries";
import type { GroupCalls } from "@/renderer/calls/records/call-services";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";

type ThreadList = Observable<Pick<ThreadListSnapshot, "threads">>;
type Session = Readonly<{ chat: Readonly<{ threads: ThreadList }> }>;

/** How many people are in each listed thread's call, once that is known. */
export function useGroupCallPresence(
  { chat }: Session,
  groupCalls: GroupCalls | undefined,
): ReadonlyMap<string, number> | undefined {
  const threadIds = useStore(useMemo(() => followThreadIds(chat.threads), [chat.threads]));
  const { data } = useQuery(groupCallPresenceQuery(groupCalls, threadIds));
  return groupCalls && data;
}

/** How many people are in one thread's call. An archived thread is asked for only while somebody looks at it. */
export function useGroupCallCount(
  session: Session,
  groupCalls: GroupCalls | undefined,
  { id, isArchived }: Pick<Thread, "id" | "isArchived">,
): number {
  const counts = useGroupCallPresence(session, groupCalls);
  const { data } = useQuery(groupCallPresenceQuery(groupCalls, isArchived ? id : ""));
  return countForThread(isArchived ? data : counts, id);
}

function countForThread(counts: ReadonlyMap<string, number> | undefined, threadId: string): number {
  return counts?.get(threadId) ?? 0;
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
      const ids = threads.filter(mayHaveListedCall).map(({ id }) => id);
      // Every message moves a thread, and sorting thousands each time would cost more than this.
      if (ids.length === known.size && ids.every((id) => known.has(id))) return text;
      known = new Set(ids);
      text = ids.sort().join();
      return text;
    },
  };
}

function mayHaveListedCall({ kind, isArchived }: Thread): boolean {
  return !isArchived && (kind === "group" || kind === "direct");
}
