import { ChatListPending } from "./chat-list-pending";
import { ChatListProvider } from "./chat-list-provider";
import { ChatListStatus } from "./chat-list-status";
import { ChatListItems } from "./list/chat-list-items";
import { MessagesListStatus } from "./messages-list-status";

/**
 * The chat list, in parts that the sidebar places where it wants them below the provider.
 */
export const ChatList = {
  Provider: ChatListProvider,
  Status: ChatListStatus,
  MessagesStatus: MessagesListStatus,
  Pending: ChatListPending,
  Items: ChatListItems,
} as const;
