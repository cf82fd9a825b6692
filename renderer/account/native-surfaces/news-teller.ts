import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { callStartedLine } from "@/renderer/calls/texts/incoming-call-texts";
import type { ThreadMember } from "@/renderer/chat/model/members";
import type { Thread } from "@/renderer/chat/model/thread";
import { MESSAGES_VIEWER_ID, messagesChatParticipants } from "@/renderer/messages-inbox/messages-chat";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import { delay, NEVER_ABORTED, onAbort } from "@/renderer/platform/async/abort";
import type { Notifications } from "@/renderer/platform/host/notifications";
import { isWindowFocused } from "@/renderer/platform/page-attention";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import { notificationsActive } from "@/renderer/platform/settings/notification-pause";
import type { Observable } from "@/renderer/platform/state/observable";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { chatPartners } from "@/renderer/threads/members/chat-partners";
import { messagesChatIdOfRow } from "@/renderer/threads/messages-row-id";
import { membersQueryState, threadMembersQueryOptions } from "@/renderer/threads/thread-queries";
import type { ThreadNews } from "./notification-differ";
import {
  buildMessageNotification,
  buildSummary,
  needsThreadMembers,
  SUMMARY_ID,
} from "./notification-payloads";

type Needs = Readonly<{
  session: Pick<AccountSession, "account" | "chat" | "groupCalls" | "queryClient" | "signal">;
  notifications: Notifications;
  settings: Observable<NotificationSettings>;
  inbox(): MessagesInbox | undefined;
}>;

/** What comes within it, as after a sleep, is told together. What is read by then, be it elsewhere, isn't told. */
const GATHERING_MS = 1000;
/** More chats than these are told of in one line. */
const MOST_CHATS = 5;
/** The text of an answer can come a moment after the answer. */
const TEXT_PATIENCE_MS = 2000;

const log = createLogger("native-surfaces");

/** It has a body once the system was told. While a direct call comes in, it rings. */
type Item = ThreadNews & Readonly<{ body?: string; rings?: boolean }>;

/** Tells of each message once. What it told stays true: an edited text, a call that is over. */
export function createNewsTeller({ session, notifications, settings, inbox }: Needs) {
  const { account, chat, groupCalls, queryClient, signal } = session;
  const { uid } = account.auth;
  /** By message, until its thread is read. What waits is told only if it is still the same here by then. */
  const items = new Map<string, Item>();
  let gathered: Item[] = [];
  /** What is deleted, and the viewer's own calls. */
  const untoldIds = new Set<string>();
  /** An earlier run may have left a summary. */
  let isSummed = true;
  let isHeard = false;
  let unreadChats = 0;

  onAbort(signal, () => items.clear());
  onAbort(
    signal,
    chat.deletions.subscribe(({ messageId }) => {
      untoldIds.add(messageId);
      notifications.remove([messageId]);
    }),
  );
  onAbort(
    signal,
    chat.callCards.subscribe(({ id, groupCall }) => {
      if (groupCall.callerId === account.profileId) untoldIds.add(id);
      const item = items.get(id);
      const outcome = groupCalls?.incoming.outcome(id);
      if (item?.body === undefined || !outcome) return;
      if (outcome === "missed") gather({ ...item, rings: false });
      else withdraw(item);
    }),
  );
  if (groupCalls) onAbort(signal, groupCalls.incoming.subscribe(endRinging));

  return {
    /** `unread` is the number of all chats that are. */
    tell(news: readonly ThreadNews[], unread: number): void {
      unreadChats = unread;
      for (const each of news) gather({ ...items.get(each.messageId), ...each });
    },

    takeBack(threadIds: readonly string[]): void {
      const read = new Set(threadIds);
      for (const [id, { thread }] of items) if (read.has(thread.id)) items.delete(id);
      notifications.clear(threadIds);
      if (!isSummed || threadIds.length === 0) return;
      // Its number is no longer true.
      notifications.remove([SUMMARY_ID]);
      isSummed = false;
    },

    /** Whoever was told of a message hears nothing of its edits, but finds them. */
    revise(threads: readonly Thread[]): void {
      for (const thread of threads) {
        const { lastMessageId: messageId = "", lastMessageText } = thread;
        const item = items.get(messageId);
        if (item?.body !== undefined && item.thread.lastMessageText !== lastMessageText)
          void announce({ ...item, thread });
      }
    },
  };

  function gather(item: Item): void {
    items.set(item.messageId, item);
    if (gathered.push(item) === 1) setTimeout(tellGathered, GATHERING_MS);
  }

  function tellGathered(): void {
    const news = gathered.filter((each) => items.get(each.messageId) === each);
    gathered = [];
    isHeard = false;
    const [first] = news;
    if (first && new Set(news.map(({ thread }) => thread.id)).size > MOST_CHATS) {
      isSummed = true;
      show(buildSummary(first.thread.id, unreadChats, settings.getSnapshot()));
    } else {
      for (const each of news) void announce(each);
    }
  }

  async function announce(item: Item): Promise<void> {
    const { messageId, body } = item;
    items.set(messageId, item);
    if (!item.thread.lastMessageText?.trim()) await delay(TEXT_PATIENCE_MS, NEVER_ABORTED);
    const members = await membersFor(item.thread);
    const outcome = groupCalls?.incoming.outcome(messageId);
    if (items.get(messageId) !== item || untoldIds.has(messageId) || outcome === "over") return;
    const latest = chat.threads.peek(item.thread.id);
    const thread = latest?.lastMessageId === messageId ? latest : item.thread;
    const call = groupCalls?.incoming.announced(messageId);
    const isDirect = thread.kind === "direct";
    const notification = buildMessageNotification(
      { messageId, thread },
      {
        members: members.map(chatPartners(queryClient).getSnapshot()),
        viewerId: messagesChatIdOfRow(thread.id) === undefined ? account.profileId : MESSAGES_VIEWER_ID,
        settings: settings.getSnapshot(),
        call: call && callStartedLine(isDirect, call.callerName),
        missed: outcome === "missed",
        workspace: workspaceName(thread),
      },
    );
    items.set(messageId, { messageId, thread, body: notification.body, rings: isDirect && Boolean(call) });
    if (body === notification.body) return;
    if (body === undefined || outcome) show(notification);
    // The window in front has told of it in its own way, which is over.
    else if (isWindowFocused()) notifications.remove([messageId]);
    else show({ ...notification, silent: true });
  }

  /** What was gathered makes one sound. */
  function show(notification: SurfaceNotification): void {
    // They may have been paused since it came. What it would have replaced is no longer true.
    if (!notificationsActive(settings.getSnapshot(), new Date())) {
      items.delete(notification.id);
      notifications.remove([notification.id]);
      return;
    }
    const silent = notification.silent || isHeard;
    isHeard ||= !silent;
    notifications.show({ ...notification, silent }, uid);
  }

  /** Somebody has answered, be it elsewhere, or nobody did. */
  function endRinging(): void {
    for (const item of items.values())
      if (item.rings && !groupCalls?.incoming.announced(item.messageId)) withdraw(item);
  }

  function withdraw(item: Item): void {
    items.set(item.messageId, { ...item, rings: false });
    notifications.remove([item.messageId]);
  }

  async function membersFor(thread: Thread): Promise<readonly ThreadMember[]> {
    const chatId = messagesChatIdOfRow(thread.id);
    if (chatId !== undefined) {
      const messagesChat = inbox()
        ?.getSnapshot()
        .notificationChats.find(({ id }) => id === chatId);
      return messagesChat ? messagesChatParticipants(messagesChat) : [];
    }
    const known = membersQueryState(queryClient, thread.id)?.data?.members ?? [];
    if (!needsThreadMembers(thread, known)) return known;
    try {
      const query = threadMembersQueryOptions(chat.threads, thread.id);
      return (await queryClient.fetchQuery({ ...query, staleTime: 0 })).members;
    } catch (error) {
      if (!signal.aborted) log.warning("Could not read a chat's members for its notification", { error });
      return known;
    }
  }

  function workspaceName({ workspaceId }: Thread): string | undefined {
    const workspaces = queryClient.getQueryData<readonly Workspace[]>(workspaceQueryKeys.list());
    return workspaces?.find(({ id, status }) => id === workspaceId && status === "active")?.name;
  }
}
