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
  messagesChats: readonly Thread[] = [],
): readonly Thread[] {
  const chats = mergeChats(orderThreadsForList(threads), messagesChats);
  const shown = filterThreadsByShow(chats, layout.show, openThreadId);
  if (!isSectionedChatList(layout)) return shown;
  const open = groupThreadsBySection(shown, layout).filter(({ look }) => look !== "collapsed");
  return joinRuns(open.map((group) => group.threads));
}

/** The service's threads keep their order among them. Each set comes with its pinned ones first. */
export function mergeChats(threads: readonly Thread[], messagesChats: readonly Thread[]): readonly Thread[] {
  if (messagesChats.length === 0) return threads;
  const isOnTop = ({ isPinned, kind }: Thread) => isPinned || kind === "main_agent";
  const activityOf = ({ lastMessageAt, createdAt }: Thread) => (lastMessageAt ?? createdAt).getTime();
  const waiting = messagesChats
    .filter((chat) => !isOnTop(chat))
    .sort((a, b) => activityOf(a) - activityOf(b));
  const takeNewerThan = (time: number) => {
    const newer = [];
    for (let next = waiting.at(-1); next && activityOf(next) > time; next = waiting.at(-1)) {
      newer.push(next);
      waiting.pop();
    }
    return newer;
  };
  return joinRuns([
    threads.filter(isOnTop),
    // Unlike with the threads, the highest is the one that was pinned last.
    messagesChats.filter(isOnTop).sort((a, b) => (b.pinRank ?? 0) - (a.pinRank ?? 0)),
    threads
      .filter((thread) => !isOnTop(thread))
      .flatMap((thread) => [...takeNewerThan(activityOf(thread)), thread]),
    waiting.toReversed(),
  ]);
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
