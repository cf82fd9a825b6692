import { useMemo } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { namesMatch, threadDisplayTitle, threadSearchNames } from "@/renderer/chat/model/thread-names";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import { useFoundOrder } from "@/renderer/design/composites/menus/use-found-order";
import { isNamedByMembers, useThreadParticipants } from "@/renderer/threads/members/use-thread-participants";
import type { FoldersSession } from "./folders-session";

type OfferedChats = Readonly<{
  chats: readonly Readonly<{ id: string; title: string }>[];
  hasMore: boolean;
  /** Some titles aren't known yet, and may turn out to match. */
  isSearching: boolean;
}>;

/** The first `limit` chats that `needle` finds, which is a `searchKey`. */
export function useOfferedChats(
  { chat, account }: FoldersSession,
  threads: readonly Thread[],
  needle: string,
  limit: number,
): OfferedChats {
  const listed = useMemo(() => orderThreadsForList(threads), [threads]);
  // A message moves no checkbox from under the pointer, and neither does a title that comes late.
  const offered = useFoundOrder(listed, "", ({ id }) => id);
  // Only a search needs the titles of rows that aren't drawn.
  const reach = needle === "" ? limit + 1 : offered.length;
  const candidates = useMemo(() => offered.slice(0, reach), [offered, reach]);
  const untitled = useMemo(() => candidates.filter(isNamedByMembers), [candidates]);
  const members = useThreadParticipants(chat.threads, untitled);
  const matching = useMemo(
    () =>
      candidates.flatMap((thread) => {
        // Its provisional title would match for a moment.
        if (needle !== "" && isNamedByMembers(thread) && !members.has(thread.id)) return [];
        const chat = [thread, members.get(thread.id), account.profileId] as const;
        const title = threadDisplayTitle(...chat);
        const names = threadSearchNames(...chat);
        return namesMatch(names.length > 0 ? names : [title], needle) ? { id: thread.id, title } : [];
      }),
    [candidates, members, needle, account],
  );
  const found = useFoundOrder(matching, needle, ({ id }) => id);
  return {
    chats: found.slice(0, limit),
    hasMore: found.length > limit,
    isSearching: needle !== "" && members.size < untitled.length,
  };
}
