import type { Thread } from "@/renderer/chat/model/thread";
import { type MessagesInboxChat, messagesChatToThread } from "@/renderer/messages-inbox/messages-chat";
import type { MessagesInboxSnapshot } from "@/renderer/messages-inbox/messages-inbox";
import { messagesRowId } from "@/renderer/threads/messages-row-id";

/**
 * Turns the chats of the computer's own Messages into threads that can be searched for news. What was unread before
 * they were first listed is no news: Messages has told of it.
 */
export function createNotificationChats(now: () => number) {
  let known: ReadonlySet<string> | undefined;
  let lastPass = Number.POSITIVE_INFINITY;

  return ({ status, notificationChats: chats }: MessagesInboxSnapshot): Thread[] => {
    if (status !== "ready" && status !== "failed") {
      known = undefined;
      lastPass = Number.POSITIVE_INFINITY;
      return [];
    }
    const threads = chats.map((chat): Thread => {
      const localId = chat.latest?.local_id;
      const thread = messagesChatToThread(chat);
      return {
        ...thread,
        lastMessageId: localId && messagesRowId(localId),
        unreadCount: localId && isNews(chat) ? thread.unreadCount : 0,
      };
    });
    known = new Set(chats.map(({ id }) => id));
    lastPass = now();
    return threads;
  };

  function isNews({ id, latest }: MessagesInboxChat): boolean {
    if (!latest || latest.from_me) return false;
    return known?.has(id) === true || Date.parse(latest.at) >= lastPass;
  }
}
