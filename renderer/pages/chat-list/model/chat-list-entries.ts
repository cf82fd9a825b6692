import type { Thread } from "@/renderer/chat/model/thread";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import {
  type ChatListLayout,
  type ChatListShow,
  DEFAULT_CHAT_LIST_LAYOUT,
  isSectionedChatList,
} from "@/renderer/platform/settings/chat-list-layout";
import { groupThreadsBySection, isDirectChat, joinRuns } from "./chat-list-sections";

/** The chats that the list shows, in its order. `messagesChats` are those of the computer's own Messages. */
export function visibleChatListRows(
  threads: readonly Thread[],
  layout: ChatListLayout = DEFAULT_CHAT_LIST_LAYOUT,
  openThreadId?: string,
  messagesChats?: readonly Thread[],
  heldPlaces?: Places,
): readonly Thread[] {
  const chats = atPlaces(mergeChats(orderThreadsForList(threads), messagesChats), heldPlaces);
  const shown = filterThreadsByShow(chats, layout.show, openThreadId);
  if (!isSectionedChatList(layout)) return shown;
  const open = groupThreadsBySection(shown, layout).filter(({ look }) => look !== "collapsed");
  return joinRuns(open.map((group) => group.threads));
}

/** The service's threads keep their order as long as they are alone. Each set comes with its pinned ones first. */
export function mergeChats(
  threads: readonly Thread[],
  messagesChats: readonly Thread[] = [],
): readonly Thread[] {
  if (messagesChats.length === 0) return threads;
  const isOnTop = ({ isPinned, kind }: Thread) => isPinned || kind === "main_agent";
  const activityOf = ({ lastMessageAt, createdAt }: Thread) => (lastMessageAt ?? createdAt).getTime();
  const rest = threads.concat(messagesChats).filter((chat) => !isOnTop(chat));
  return joinRuns([
    threads.filter(isOnTop),
    // Unlike with the threads, the highest is the one that was pinned last.
    messagesChats.filter(isOnTop).sort((a, b) => (b.pinRank ?? 0) - (a.pinRank ?? 0)),
    rest.sort((a, b) => activityOf(b) - activityOf(a)),
  ]);
}

/** Where each chat stands, by its id. */
export type Places = ReadonlyMap<string, number>;

/** A new chat in which somebody has written stands behind the others, and any other one where it belongs. */
export function atPlaces(chats: readonly Thread[], places: Places | undefined): readonly Thread[] {
  if (!places) return chats;
  const isHeld = ({ id, unreadCount }: Thread) => places.has(id) || unreadCount > 0;
  const placeOf = ({ id }: Thread) => places.get(id) ?? places.size;
  const held = chats.filter(isHeld).sort((one, other) => placeOf(one) - placeOf(other));
  const next = held.values();
  return chats.map((chat) => (isHeld(chat) ? (next.next().value ?? chat) : chat));
}

export function filterThreadsByShow(
  threads: readonly Thread[],
  show: ChatListShow,
  openThreadId: string | undefined,
): readonly Thread[] {
  switch (show) {
    case "all":
      return threads;
    case "direct":
      return threads.filter(isDirectChat);
    case "threads":
      return threads.filter((thread) => !isDirectChat(thread));
    case "unread":
      // Opening a chat reads it, and its row must not go from under the pointer.
      return threads.filter(({ id, unreadCount }) => unreadCount > 0 || id === openThreadId);
  }
}

/** Whether the filter has room for a workspace's public chats. */
export function showsThreads({ show }: ChatListLayout): boolean {
  return show === "all" || show === "threads";
}
