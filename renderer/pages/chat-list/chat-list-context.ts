import { type Context, createContext, type ReactNode, use } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import type { Person } from "@/renderer/platform/people/person";
import type { ChatListLayout, ChatListSection } from "@/renderer/platform/settings/chat-list-layout";
import type { ChatListRow } from "./model/chat-list-row";
import type { MessagesSection } from "./model/messages-section";
import type { PendingEntry } from "./model/pending-entries";
import type { ThreadLinkComponent } from "./model/thread-link";
import type { LeaveChat } from "./use-archived-toast";

export type ChatListState = Readonly<{
  openThreadId: string | undefined;
  list: ThreadListSnapshot;
  /** The search text, trimmed and in lower case. */
  needle: string;
  entries: readonly ChatListRow[];
  /** A search shows every chat that matches. */
  isExpanded: boolean;
  pendingMatches: readonly PendingEntry[];
  /** Whether there is anything to list, whatever the filter and the search leave of it. */
  hasThreads: boolean;
  currentUserId: string;
  layout: ChatListLayout;
  /** How the computer's own Messages stand, where the list has them. */
  messagesStatus: MessagesSection["status"] | undefined;
}>;

/** The optional members are there only when the sidebar offers them. No event of the list makes a new object. */
export type ChatListRowActions = Readonly<{
  retry(): void;
  rowVisible(threadId: string): void;
  /** Resolves to whether it has worked, as the next three do. */
  markRead(thread: Thread): Promise<boolean>;
  markUnread(thread: Thread): Promise<boolean>;
  togglePin(thread: Thread): Promise<boolean>;
  toggleMute(thread: Thread): Promise<boolean>;
  archive(thread: Thread): void;
  /** `title` is told with it. */
  archiveMany(threads: readonly Thread[], title?: string): void;
  block?(person: Person): void;
  report?(thread: Thread): void;
  dropFiles?(thread: Thread, files: readonly File[]): void;
  openPending(threadId: string): void;
  prepare(threadId: string): void;
  answerCall(threadId: string): void;
  declineCall(threadId: string): void;
  loadMoreHits(): void;
  retrySearch(): void;
  showAllChats(): void;
  loadMoreMessages(): void;
  retryMessages(): void;
  /** Leaves the page of a chat that was archived. */
  leave: LeaveChat;
  toggleSection(section: ChatListSection): void;
  reorderPins?(threadIds: readonly string[]): void;
  reorderFolders?(folderIds: readonly string[]): void;
}>;

export type ChatListActions = Readonly<{
  actions: ChatListRowActions;
  meta: Readonly<{
    Link: ThreadLinkComponent;
    /** The items of a row's folder submenu. */
    threadFolderMenu?(threadId: string): ReactNode;
  }>;
}>;

/** Changes with every event of the list, so no row reads it. */
export const ChatListContext = createContext<ChatListState | undefined>(undefined);
export const ChatListActionsContext = createContext<ChatListActions | undefined>(undefined);
/** For the rows of Messages chats, which change nothing on the service. */
export const MessagesInboxContext = createContext<MessagesInbox | undefined>(undefined);
/** The last midnight in epoch milliseconds, for the rows' times. */
export const ChatListDayContext = createContext<number | undefined>(undefined);

export function useChatListPart<Value>(context: Context<Value | undefined>): Value {
  const value = use(context);
  if (!value) throw new Error("A ChatList part needs a ChatList.Provider above it.");
  return value;
}
