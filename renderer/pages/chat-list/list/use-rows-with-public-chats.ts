import { useMemo } from "react";
import { isListSettled } from "@/renderer/chat/threads/list-reader";
import type { ChatListState } from "@/renderer/pages/chat-list/chat-list-context";
import { showsThreads } from "@/renderer/pages/chat-list/model/chat-list-entries";
import type { ChatListRow, PublicChat, PublicRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import { appendPublicChats } from "@/renderer/pages/chat-list/model/chat-list-sections";
import { pendingThreadId } from "@/renderer/pages/chat-list/model/pending-entries";
import { withFoundPublicChats } from "@/renderer/pages/chat-list/model/search-rows";
import type { ThreadLinkComponent } from "@/renderer/pages/chat-list/model/thread-link";

/** The workspace's public chats, and the link that opens one. */
export type PublicChats = Readonly<{ chats: readonly PublicChat[]; Link: ThreadLinkComponent }>;

/** The list's rows, and after them the public chats that the person is neither in nor invited to. */
export function useRowsWithPublicChats(
  { entries, list, needle, layout, pendingMatches }: ChatListState,
  publicChats: PublicChats | undefined,
): readonly ChatListRow[] {
  const { chats, Link } = publicChats ?? {};
  const offered = useMemo(
    () => (chats && Link ? chats.map((chat): PublicRow => ({ kind: "public", chat, Link })) : []),
    [chats, Link],
  );
  const showsThem = offered.length > 0 && isListSettled(list) && (needle !== "" || showsThreads(layout));

  return useMemo(() => {
    if (!showsThem) return entries;
    const joinable = new Map(offered.map((row) => [row.chat.id, row]));
    for (const { id } of list.threads) joinable.delete(id);
    for (const entry of pendingMatches) joinable.delete(pendingThreadId(entry));
    const rows = [...joinable.values()];
    return needle ? withFoundPublicChats(entries, rows, needle) : appendPublicChats(entries, rows, layout);
  }, [showsThem, entries, offered, list.threads, pendingMatches, needle, layout]);
}
