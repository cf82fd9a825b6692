import type { Thread } from "@/renderer/chat/model/thread";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import {
  type ChatListLayout,
  type ChatListShow,
  DEFAULT_CHAT_LIST_LAYOUT,
  isSectionedChatList,
} from "@/renderer/platform/settings/chat-list-layout";
import { groupThreadsBySection, joinRuns } from "./chat-list-sections";

/** The chats that the list shows, in its order. */
export function visibleChatListRows(
  threads: readonly Thread[],
  layout: ChatListLayout = DEFAULT_CHAT_LIST_LAYOUT,
  openThreadId?: string,
): readonly Thread[] {
  const shown = filterThreadsByShow(orderThreadsForList(threads), layout.show, openThreadId);
  if (!isSectionedChatList(layout)) return shown;
  const open = groupThreadsBySection(shown, layout).filter(({ look }) => look !== "collapsed");
  return joinRuns(open.map((group) => group.threads));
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
      return threads.filter(({ kind }) => kind === "direct");
    case "threads":
      return threads.filter(({ kind }) => kind !== "direct");
    case "unread":
      // Opening a chat reads it, and its row must not go from under the pointer.
      return threads.filter(({ id, unreadCount }) => unreadCount > 0 || id === openThreadId);
  }
}

/** Whether the filter has room for a workspace's public chats. */
export function showsThreads({ show }: ChatListLayout): boolean {
  return show === "all" || show === "threads";
}

export function isListSettled({ status }: Pick<ThreadListSnapshot, "status">): boolean {
  return status !== "loading" && status !== "error";
}
