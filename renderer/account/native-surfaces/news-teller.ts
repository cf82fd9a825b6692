import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { callStartedLine } from "@/renderer/calls/texts/incoming-call-texts";
import { isAgentId, peopleNaming, type ThreadMember } from "@/renderer/chat/model/members";
import type { Message } from "@/renderer/chat/model/message";
import { replyTargetOf } from "@/renderer/chat/model/reply-target";
import type { Thread } from "@/renderer/chat/model/thread";
import { createTimers } from "@/renderer/chat/store/timers";
import { MESSAGES_VIEWER_ID, messagesChatParticipants } from "@/renderer/messages-inbox/messages-chat";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import { delay, NEVER_ABORTED, onAbort } from "@/renderer/platform/async/abort";
import type { Notifications } from "@/renderer/platform/host/notifications";
import type { Wish } from "@/renderer/platform/host/way-to-tell";
import type { TimeFormat } from "@/renderer/platform/localization/formats";
import { isWindowWatched } from "@/renderer/platform/page-attention";
import { ALWAYS_STALE } from "@/renderer/platform/query/query-client";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import { serviceTimeOf } from "@/renderer/platform/service-clock";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { chatPartners } from "@/renderer/threads/members/chat-partners";
import { messagesChatIdOfRow } from "@/renderer/threads/messages-row-id";
import { repliesInSight } from "@/renderer/threads/thread-in-sight";
import { membersQueryState, threadMembersQueryOptions } from "@/renderer/threads/thread-queries";
import { replySnippet } from "@/renderer/transcript/messages/reply-texts";
import { branchRootOf } from "@/renderer/transcript/rows/message-index";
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
  timeFormat: Observable<TimeFormat> | undefined;
  inbox(): MessagesInbox | undefined;
}>;

/** What comes within it, as after a sleep, is told together. What is read by then, be it elsewhere, isn't told. */
const GATHERING_MS = 1000;
/** More chats than these are told of in one line. */
const MOST_CHATS = 5;
/** The text of an answer can come a moment after the answer. */
const TEXT_PATIENCE_MS = 2000;
/** Whoever corrects a message often does so again, and the system shows each new text as a banner. */
const RENEWAL_MS = 30_000;

const log = createLogger("native-surfaces");

/** It has a body once the person was told, be it in the window. While a direct call comes in, it rings. */
type Item = ThreadNews & Readonly<{ body?: string; rings?: boolean }>;

/** Tells of each message once. What it told stays true: an edited text, a call that is over. */
export function createNewsTeller({ session, notifications, settings, timeFormat, inbox }: Needs) {
  const { account, chat, groupCalls, queryClient, signal } = session;
  const { uid } = account.auth;
  /** By message, until its thread is read. What waits is told only if it is still the same here by then. */
  const items = new Map<string, Item>();
  /** What edited messages say. A thread has only the text of its last one. */
  const editedTexts = new Map<string, string>();
  /** By message. */
  const renewals = createTimers(signal);
  let gathered: Item[] = [];
  /** What is deleted, the viewer's own calls, and what they hear in one. */
  const untoldIds = new Set<string>();
  /** An earlier run may have left one. */
  let hasSummary = true;
  let isHeard = false;
  let unreadChats = 0;

  onAbort(signal, () => items.clear());
  onAbort(
    signal,
    chat.deletions.subscribe(({ messageId }) => {
      untoldIds.add(messageId);
      forget(messageId);
      notifications.remove([messageId]);
    }),
  );
  onAbort(signal, chat.revisions.subscribe(noteRevision));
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
      for (const [id, { thread }] of items) if (read.has(thread.id)) forget(id);
      notifications.clear(threadIds);
      if (!hasSummary || threadIds.length === 0) return;
      // Whoever is away has only this line for what wasn't told by itself, and a new number would come as another banner.
      const isNeeded = [...items.values()].some(({ body }) => body === undefined);
      if (isNeeded && !isWindowWatched()) return;
      hasSummary = false;
      notifications.remove([SUMMARY_ID]);
    },

    /** Whoever was told of a message hears nothing of its edits, but finds them. */
    revise(threads: readonly Thread[]): void {
      for (const thread of threads) {
        const item = items.get(thread.lastMessageId ?? "");
        if (item?.body === undefined || item.thread.lastMessageText === thread.lastMessageText) continue;
        items.set(item.messageId, { ...item, thread });
        renew(item);
      }
    },
  };

  function noteRevision(message: Message): void {
    const { callId } = message;
    if (callId !== undefined && callId === groupCalls?.call.getSnapshot().callId) untoldIds.add(message.id);
    const item = items.get(message.id);
    if (!item || !message.editedAt) return;
    const quote = replyTargetOf(message, account.profileId);
    if (quote?.kind !== "text") return;
    const text = replySnippet(quote);
    // A reaction brings the message again.
    if (editedTexts.get(message.id) === text) return;
    editedTexts.set(message.id, text);
    if (item.body !== undefined) renew(item);
  }

  /** The first edit sets the time, so that old words never stand for longer. */
  function renew({ messageId, thread }: Item): void {
    // Text that is new is no correction, nor is the rest of an answer.
    const isArrival = !thread.lastMessageText?.trim() || isAgentId(thread.recentSpeakerIds[0] ?? "");
    if (!isArrival && renewals.has(messageId)) return;
    renewals.restart(messageId, isArrival ? 0 : RENEWAL_MS, () => {
      const item = items.get(messageId);
      if (item) void announce(item);
    });
  }

  function forget(messageId: string): void {
    items.delete(messageId);
    editedTexts.delete(messageId);
    renewals.cancel(messageId);
  }

  function gather(item: Item): void {
    items.set(item.messageId, item);
    if (gathered.push(item) === 1) setTimeout(tellGathered, GATHERING_MS);
  }

  function tellGathered(): void {
    const news = gathered.filter((each) => items.get(each.messageId) === each);
    gathered = [];
    isHeard = false;
    const threadIds = news.map(({ thread }) => thread.id);
    if (new Set(threadIds).size > MOST_CHATS) {
      hasSummary = true;
      show(buildSummary(threadIds[0] ?? "", unreadChats, settings.getSnapshot()));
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
    const thread = threadWith(item);
    const call = groupCalls?.incoming.announced(messageId);
    const isDirect = thread.kind === "direct";
    const notification = buildMessageNotification(
      { messageId, thread },
      {
        members: members.map(chatPartners(queryClient).getSnapshot()),
        // Messages goes by this computer's clock.
        ...(messagesChatIdOfRow(thread.id) === undefined
          ? { viewerId: account.profileId, now: serviceTimeOf(Date.now()) }
          : { viewerId: MESSAGES_VIEWER_ID, now: Date.now() }),
        settings: settings.getSnapshot(),
        timeFormat: timeFormat?.getSnapshot(),
        call: call && callStartedLine(isDirect, call.callerName),
        missed: outcome === "missed",
        workspace: workspaceName(thread),
      },
    );
    const told = { ...item, thread, body: notification.body, rings: isDirect && Boolean(call) };
    items.set(messageId, told);
    if (body === told.body) return;
    // Replies that lie over their chat leave it out of sight, but not what is said in them.
    if (body === undefined && isReplyInSight(thread.id, messageId)) return forget(messageId);
    if (body === undefined || outcome) show(notification, call && "call");
    // The window in front has told of it in its own way, which is over. Who has muted the chat since wants no banner.
    else if (isWindowWatched() || thread.isMuted) notifications.remove([messageId]);
    else show({ ...notification, silent: true });
  }

  /** The thread as it is now, with the message as its last one. */
  function threadWith({ messageId, thread }: Item): Thread {
    const latest = chat.threads.peek(thread.id);
    if (latest?.lastMessageId === messageId) return latest;
    const { recentSpeakerIds, lastMessageAt, lastMessageText } = thread;
    const text = editedTexts.get(messageId) ?? lastMessageText;
    return { ...thread, ...latest, recentSpeakerIds, lastMessageAt, lastMessageText: text };
  }

  /** What was gathered makes one sound. */
  function show(notification: SurfaceNotification, wish?: Wish): void {
    const silent = notification.silent || isHeard;
    isHeard ||= !silent;
    // They may have been paused since it came.
    if (!notifications.show({ ...notification, silent }, uid, wish)) forget(notification.id);
  }

  function isReplyInSight(threadId: string, messageId: string): boolean {
    const rootId = repliesInSight.getSnapshot();
    if (rootId === undefined) return false;
    const { messages } = chat.conversation(threadId).getSnapshot();
    const message = messages.findLast(({ id }) => id === messageId);
    return message !== undefined && branchRootOf(message) === rootId;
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
    const held = membersQueryState(queryClient, thread.id)?.data;
    const known = held ? peopleNaming(held) : [];
    if (!needsThreadMembers(thread, known)) return known;
    try {
      const query = threadMembersQueryOptions(chat.threads, thread.id);
      return peopleNaming(await queryClient.fetchQuery({ ...query, staleTime: ALWAYS_STALE }));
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
