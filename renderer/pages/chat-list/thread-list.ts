import { ThreadListItems } from "./list/thread-list-items";
import { MessagesListStatus } from "./messages-list-status";
import { ThreadListPending } from "./thread-list-pending";
import { ThreadListProvider } from "./thread-list-provider";
import { ThreadListStatus } from "./thread-list-status";

/**
 * The chat list, in parts that the sidebar places where it wants them below the provider. One more, which a start does
 * without, is `ThreadListSuggestions`.
 */
export const ThreadList = {
  Provider: ThreadListProvider,
  Status: ThreadListStatus,
  MessagesStatus: MessagesListStatus,
  Pending: ThreadListPending,
  Items: ThreadListItems,
} as const;
