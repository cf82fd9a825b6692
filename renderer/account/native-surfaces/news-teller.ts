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

/** Tells of each message once. What it told stays true: an edited text, a call that is over. */
export function createNewsTeller({ session, notifications, settings, inbox }: Needs) {
  const { account, chat, groupCalls, queryClient, signal } = session;
  const { uid } = account.auth;
  /** Shown once the names and the text in it are known, unless they are read by then. */
  const waiting = new Set<ThreadNews>();
  let gathered: ThreadNews[] = [];
  /** By message, until its thread is read. */
  const told = new Map<string, Readonly<{ thread: Thread; body: string }>>();
  /** The messages of direct calls that the system was told to be coming in. */
  const ringing = new Set<string>();
  /** What is deleted, and the viewer's own calls. */
  const untoldIds = new Set<string>();
  /** An earlier run may have left a summary. */
  let isSummed = true;
  let isHeard = false;
  let unreadChats = 0;

  onAbort(signal, () => waiting.clear());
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
      const earlier = told.get(id);
      const outcome = groupCalls?.incoming.outcome(id);
      if (outcome) ringing.delete(id);
      if (earlier && outcome === "missed") gather({ messageId: id, thread: earlier.thread });
      else if (earlier && outcome) notifications.remove([id]);
    }),
  );
  if (groupCalls) onAbort(signal, groupCalls.incoming.subscribe(endRinging));

  return {
    /** `unread` is the number of all chats that are. */
    tell(news: readonly ThreadNews[], unread: number): void {
      unreadChats = unread;
      news.forEach(gather);
    },

    takeBack(threadIds: readonly string[]): void {
      const read = new Set(threadIds);
      for (const news of waiting) if (read.has(news.thread.id)) waiting.delete(news);
      for (const [messageId, { thread }] of told) if (read.has(thread.id)) told.delete(messageId);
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
        const earlier = told.get(messageId);
        if (earlier && earlier.thread.lastMessageText !== lastMessageText)
          void announce({ messageId, thread });
      }
    },
  };

  function gather(news: ThreadNews): void {
    waiting.add(news);
    if (gathered.push(news) === 1) setTimeout(tellGathered, GATHERING_MS);
  }

  function tellGathered(): void {
    const news = gathered.filter((each) => waiting.has(each));
    gathered = [];
    isHeard = false;
    const [first] = news;
    if (first && new Set(news.map(({ thread }) => thread.id)).size > MOST_CHATS) {
      for (const each of news) waiting.delete(each);
      isSummed = true;
      show(buildSummary(first.thread.id, unreadChats, settings.getSnapshot()));
    } else {
      for (const each of news) void announce(each);
    }
  }

  async function announce(news: ThreadNews): Promise<void> {
    const { messageId } = news;
    waiting.add(news);
    if (!news.thread.lastMessageText?.trim()) await delay(TEXT_PATIENCE_MS, NEVER_ABORTED);
    const members = await membersFor(news.thread);
    const outcome = groupCalls?.incoming.outcome(messageId);
    if (!waiting.delete(news) || untoldIds.has(messageId) || outcome === "over") return;
    const latest = chat.threads.peek(news.thread.id);
    const thread = latest?.lastMessageId === messageId ? latest : news.thread;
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
    const earlier = told.get(messageId);
    told.set(messageId, { thread, body: notification.body });
    if (call && isDirect) ringing.add(messageId);
    if (earlier?.body === notification.body) return;
    if (!earlier || outcome) show(notification);
    // The window in front has told of it in its own way, which is over.
    else if (isWindowFocused()) notifications.remove([messageId]);
    else show({ ...notification, silent: true });
  }

  /** What was gathered makes one sound. */
  function show(notification: SurfaceNotification): void {
    const silent = notification.silent || isHeard;
    isHeard ||= !silent;
    notifications.show({ ...notification, silent }, uid);
  }

  /** Somebody has answered, be it elsewhere, or nobody did. */
  function endRinging(): void {
    for (const id of ringing) {
      if (groupCalls?.incoming.announced(id)) continue;
      ringing.delete(id);
      notifications.remove([id]);
    }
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
