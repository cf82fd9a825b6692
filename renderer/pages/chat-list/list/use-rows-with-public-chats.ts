import { useMemo, useState } from "react";
import { namesMatch } from "@/renderer/chat/model/thread-names";
import { useFoundOrder } from "@/renderer/design/composites/menus/use-found-order";
import type { ChatListState } from "@/renderer/pages/chat-list/chat-list-context";
import { showsThreads } from "@/renderer/pages/chat-list/model/chat-list-entries";
import {
  type ChatListRow,
  chatListRowKey,
  type PublicChat,
  type PublicRow,
} from "@/renderer/pages/chat-list/model/chat-list-row";
import { appendPublicChats } from "@/renderer/pages/chat-list/model/chat-list-sections";
import { CHAT_MATCH_CAP, withFoundChats } from "@/renderer/pages/chat-list/model/search-rows";
import type { ThreadLinkComponent } from "@/renderer/pages/chat-list/model/thread-link";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";

/** The workspace's public chats that the person isn't in, and the link that opens one. */
export type PublicChats = Readonly<{ chats: readonly PublicChat[]; Link: ThreadLinkComponent }>;

/** The list's rows, and after the person's own chats the public ones. */
export function useRowsWithPublicChats(
  { entries, needle, layout, isExpanded }: ChatListState,
  publicChats: PublicChats | undefined,
): readonly ChatListRow[] {
  const { chats, Link } = publicChats ?? {};
  const joinable = useMemo(() => {
    if (!chats || !Link) return [];
    const found = needle ? chats.filter(({ title }) => namesMatch([title], needle)) : chats;
    return found.map((chat): PublicRow => ({ kind: "public", chat, Link }));
  }, [chats, Link, needle]);

  const own = needle ? entries.filter(({ kind }) => kind === "thread") : [];
  // Once all are shown, the person's own still come first, unless public ones had found room before them.
  const [roomyNeedle, setRoomyNeedle] = useState<string>();
  const hasRoom = isExpanded || own.length < CHAT_MATCH_CAP || roomyNeedle === needle;
  const roomy = hasRoom && (joinable.length > 0 || roomyNeedle === needle) ? needle : undefined;
  if (roomyNeedle !== roomy) setRoomyNeedle(roomy);
  const found = useStableRows(
    useFoundOrder<ChatListRow>(needle && hasRoom ? own.concat(joinable) : own, needle, chatListRowKey),
  );
  const isCapped = !isExpanded && own.length + joinable.length > CHAT_MATCH_CAP;

  return useMemo(() => {
    if (joinable.length === 0) return entries;
    if (needle) return withFoundChats(entries, isCapped ? found.slice(0, CHAT_MATCH_CAP) : found, isCapped);
    return showsThreads(layout) ? appendPublicChats(entries, joinable, layout) : entries;
  }, [entries, joinable, needle, found, isCapped, layout]);
}
