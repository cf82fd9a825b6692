/*
 * Turns the thread list, the search, the invitations and the callbacks into rows, actions and a
 * day, and hands them down through four contexts. The rows come first, because the row actions
 * need their `expand`. Pending chats are built apart from the rows and narrowed by the same
 * needle. Values keep their identity while their content is the same, so that readers of a context
 * aren't drawn again for nothing.
 */
import { type ReactNode, useMemo } from "react";
import type { ReceivedInvitation } from "@/renderer/chat/model/invitation";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { searchKey } from "@/renderer/platform/localization/search-key";
import { type ChatListLayout, DEFAULT_CHAT_LIST_LAYOUT } from "@/renderer/platform/settings/chat-list-layout";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import {
  ChatListActionsContext,
  ChatListContext,
  ChatListDayContext,
  type ChatListState,
  MessagesInboxContext,
} from "./chat-list-context";
import { useDayClock } from "./data/use-day-clock";
import type { Places } from "./model/chat-list-entries";
import type { MessagesSection } from "./model/messages-section";
import { NONE, type ParticipantsByThreadId } from "./model/participants";
import { filterPendingEntries, pendingChatEntries } from "./model/pending-entries";
import type { MessageSearch } from "./model/search-rows";
import type { ThreadLinkComponent } from "./model/thread-link";
import type { ThreadRowMarks } from "./model/thread-rows";
import { useChatListRows } from "./model/use-chat-list-rows";
import { useStableRows } from "./model/use-stable-rows";
import { type ChatListCallbacks, useChatListRowActions } from "./use-chat-list-row-actions";

/** `store`, among the callbacks, is `session.chat.threads`. */
export type ChatListProviderProps = ChatListCallbacks &
  ThreadRowMarks &
  Readonly<{
    list: ThreadListSnapshot;
    query?: string;
    messageSearch?: MessageSearch;
    messages?: MessagesSection;
    participants: ParticipantsByThreadId;
    currentUserId: string;
    invitations?: readonly ReceivedInvitation[];
    layout?: ChatListLayout;
    /** Until the hand rests, from `useHeldPlaces`. */
    heldPlaces?: Places;
    Link: ThreadLinkComponent;
    children?: ReactNode;
  }>;

/** Works out once what the parts of the chat list need, wherever the sidebar places them. */
export function ChatListProvider(props: ChatListProviderProps) {
  const { list, query = "", messageSearch, messages, participants, currentUserId, children } = props;
  // The defaults are shared constants. A literal here would be new on each render and undo the
  // memos below.
  const { invitations = NONE, layout = DEFAULT_CHAT_LIST_LAYOUT } = props;
  const { openThreadId, callThreadId, callsInProgress, incomingCalls, shortcuts } = props;
  const needle = searchKey(query.trim());

  // `props` is a new object on each render, so the marks are gathered into one that changes only
  // when one of them does.
  const marks = useMemo(
    () => ({ openThreadId, callThreadId, callsInProgress, incomingCalls, shortcuts }),
    [openThreadId, callThreadId, callsInProgress, incomingCalls, shortcuts],
  );
  const rows = useChatListRows({
    list,
    needle,
    messageSearch,
    messages,
    participants,
    currentUserId,
    marks,
    layout,
    heldPlaces: props.heldPlaces,
  });
  const rowActions = useChatListRowActions({ ...props, expand: rows.expand });

  const now = useDayClock();
  // A new threads array or participants map runs the memo again. Entries whose members are the
  // same are then swapped for the earlier ones, which keeps `pendingMatches` and the state below
  // unchanged.
  const pending = useStableRows(
    useMemo(
      () => pendingChatEntries(invitations, { threads: list.threads }, participants, now),
      [invitations, list.threads, participants, now],
    ),
    haveSameMembers,
  );
  // A step of its own, so that typing doesn't build the entries again and `pending` stays whole
  // for `hasThreads`.
  const pendingMatches = useMemo(
    () => filterPendingEntries(pending, needle, currentUserId),
    [pending, needle, currentUserId],
  );

  const { entries, isExpanded } = rows;
  // Counts the pending chats before the search narrows them: with no threads, two pending chats
  // and no messages, 0 + 2 + 0 > 0 holds even if the needle matches neither.
  const hasThreads = rows.threads.length + pending.length + (messages?.chats.length ?? 0) > 0;
  // Taken out of `messages`, so that a new object with the same status doesn't by itself change
  // the state.
  const messagesStatus = messages?.status;
  const state = useMemo(
    (): ChatListState => ({
      openThreadId,
      list,
      needle,
      entries,
      isExpanded,
      pendingMatches,
      hasThreads,
      currentUserId,
      layout,
      messagesStatus,
    }),
    [
      openThreadId,
      list,
      needle,
      entries,
      isExpanded,
      pendingMatches,
      hasThreads,
      currentUserId,
      layout,
      messagesStatus,
    ],
  );

  // The day is a number, as `setHours` returns milliseconds. 09:15 and 17:40 of one day both give
  // its local midnight, so a later `now` on that day leaves the readers of the day context alone.
  return (
    <ChatListActionsContext value={rowActions}>
      <ChatListDayContext value={new Date(now).setHours(0, 0, 0, 0)}>
        <MessagesInboxContext value={messages?.inbox}>
          <ChatListContext value={state}>{children}</ChatListContext>
        </MessagesInboxContext>
      </ChatListDayContext>
    </ChatListActionsContext>
  );
}
