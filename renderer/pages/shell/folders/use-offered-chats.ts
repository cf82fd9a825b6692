import { useMemo, useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { namesMatch, threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import { isNamedByMembers, useThreadParticipants } from "@/renderer/threads/members/use-thread-participants";
import type { FoldersSession } from "./folders-session";

type OfferedChats = Readonly<{
  chats: readonly Readonly<{ id: string; title: string }>[];
  hasMore: boolean;
  /** Some titles aren't known yet, and may turn out to match. */
  isSearching: boolean;
}>;

/** The first `limit` chats whose title contains `needle`, which is a `searchKey`. */
export function useOfferedChats(
  { chat, account }: FoldersSession,
  threads: readonly Thread[],
  needle: string,
  limit: number,
): OfferedChats {
  const offered = useSteadyOrder(threads);
  // Only a search needs the titles of rows that aren't drawn.
  const reach = needle === "" ? limit : offered.length;
  const untitled = useMemo(() => offered.slice(0, reach).filter(isNamedByMembers), [offered, reach]);
  const members = useThreadParticipants(chat.threads, untitled);

  return useMemo(() => {
    const chats = [];
    for (const thread of offered) {
      if (chats.length > limit) break;
      // Its provisional title would match for a moment.
      if (needle !== "" && isNamedByMembers(thread) && !members.has(thread.id)) continue;
      const title = threadDisplayTitle(thread, members.get(thread.id), account.profileId);
      if (namesMatch([title], needle)) chats.push({ id: thread.id, title });
    }
    return {
      chats: chats.slice(0, limit),
      hasMore: chats.length > limit,
      isSearching: needle !== "" && members.size < untitled.length,
    };
  }, [offered, untitled, members, needle, limit, account]);
}

/** The list's order at the start, so that a message moves no checkbox from under the pointer. New chats come last. */
function useSteadyOrder(threads: readonly Thread[]): readonly Thread[] {
  const [firstIds] = useState(() => new Set(orderThreadsForList(threads).map(({ id }) => id)));
  return useMemo(() => {
    const listed = orderThreadsForList(threads);
    const byId = new Map(listed.map((thread) => [thread.id, thread]));
    const kept = [...firstIds].flatMap((id) => byId.get(id) ?? []);
    return kept.concat(listed.filter(({ id }) => !firstIds.has(id)));
  }, [threads, firstIds]);
}
