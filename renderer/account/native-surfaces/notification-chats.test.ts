import { expect, it } from "vitest";
import type { MessagesInboxChat } from "@/renderer/messages-inbox/messages-chat";
import type { MessagesInboxSnapshot } from "@/renderer/messages-inbox/messages-inbox";
import { sampleChat, sampleMessage } from "@/renderer/messages-inbox/testing/sample-messages";
import { createNotificationChats } from "./notification-chats";

function chat(localId: number, members: Partial<MessagesInboxChat> = {}): MessagesInboxChat {
  const { messages: _, local_id: id, ...fields } = sampleChat(localId, { unread: 1 });
  return { ...fields, id, ...members };
}

it("takes for news only what came since Messages was first listed", () => {
  let now = Date.UTC(2026, 0, 1, 0, 10);
  const toThreads = createNotificationChats(() => now);
  const unread = (status: MessagesInboxSnapshot["status"], ...notificationChats: MessagesInboxChat[]) =>
    toThreads({ status, notificationChats, chats: [], more: false, storageFailed: false }).map(
      ({ id, lastMessageId, unreadCount }) => [id, lastMessageId, unreadCount],
    );
  expect(unread("ready", chat(1))).toEqual([["messages-1", "messages-1", 0]]);
  now += 60_000;
  const own = chat(3, { latest: sampleMessage(3, { from_me: true }) });
  expect(unread("ready", chat(1), own, chat(2), chat(12))).toEqual([
    ["messages-1", "messages-1", 1],
    ["messages-3", "messages-3", 0],
    // An old chat that the list has only now.
    ["messages-2", "messages-2", 0],
    ["messages-12", "messages-12", 1],
  ]);
  expect(unread("blocked")).toEqual([]);
  expect(unread("ready", chat(1))).toEqual([["messages-1", "messages-1", 0]]);
});
