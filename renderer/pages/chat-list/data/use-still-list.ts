import { useMemo } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { useStillChange } from "@/renderer/pages/window-context/use-calm-change";

/**
 * The list, whose chats rise with new messages only while the hand rests: each that does moves others, to one of which
 * somebody may be on their way. What a person pins or drags moves at once.
 */
export function useStillList(list: ThreadListSnapshot): ThreadListSnapshot {
  const { threads } = list;
  const ids = useStableRows(useMemo(() => threads.map(({ id }) => id), [threads]));
  const pins = useMemo(() => threads.flatMap(({ isPinned, id }) => (isPinned ? id : [])).join(), [threads]);
  const still = useStillChange(ids, pins);
  return useMemo(
    () => (still === ids ? list : { ...list, threads: arrange(threads, still) }),
    [list, threads, ids, still],
  );
}

/** What isn't among the ids stays where it is. */
function arrange(threads: readonly Thread[], ids: readonly string[]): readonly Thread[] {
  const byId = new Map(threads.map((thread) => [thread.id, thread]));
  const known = new Set(ids);
  const inOrder = ids.flatMap((id) => byId.get(id) ?? []).values();
  return threads.map((thread) => (known.has(thread.id) ? (inOrder.next().value ?? thread) : thread));
}
