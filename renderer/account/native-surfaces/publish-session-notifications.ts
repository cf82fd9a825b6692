import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { callStartedLine } from "@/renderer/calls/texts/incoming-call-texts";
import { focusedThreadIds } from "@/renderer/chat/model/focused-thread-ids";
import type { ThreadMember } from "@/renderer/chat/model/members";
import type { Thread } from "@/renderer/chat/model/thread";
import { MESSAGES_VIEWER_ID, messagesChatParticipants } from "@/renderer/messages-inbox/messages-chat";
import type { MessagesInbox, MessagesInboxSnapshot } from "@/renderer/messages-inbox/messages-inbox";
import { onAbort } from "@/renderer/platform/async/abort";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import type { Notifications } from "@/renderer/platform/host/notifications";
import { isWindowFocused } from "@/renderer/platform/page-attention";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import { notificationsActive } from "@/renderer/platform/settings/notification-pause";
import { anyOf } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { messagesChatIdOfRow } from "@/renderer/threads/messages-row-id";
import { membersQueryState, threadMembersQueryOptions } from "@/renderer/threads/thread-queries";
import { createNotificationChats } from "./notification-chats";
import { createNotificationDiffer, type ThreadNews } from "./notification-differ";
import { buildCallNotification, buildMessageNotification, needsThreadMembers } from "./notification-payloads";

type Needs = Readonly<{
  session: Pick<
    AccountSession,
    "account" | "calls" | "chat" | "device" | "groupCalls" | "queryClient" | "signal"
  >;
  notifications: Notifications;
  focus: FocusFilter | undefined;
  settings: Observable<NotificationSettings>;
  /** The thread that the person is looking at. */
  visibleThread(): string | undefined;
}>;

type Judged = Readonly<{
  threads: readonly Thread[];
  messages: MessagesInboxSnapshot | undefined;
  settings: NotificationSettings;
}>;

const log = createLogger("native-surfaces");

/** Tells of new messages and takes back what was read, until the session ends. The list of threads has to be ready. */
export function publishSessionNotifications(needs: Needs): void {
  const { session, notifications, focus, settings } = needs;
  const { account, chat, device, queryClient, signal } = session;
  const { uid } = account.auth;
  const findNews = createNotificationDiffer();
  /** Shown once the names in it are known. */
  const waiting = new Set<ThreadNews>();
  /** What is deleted, and the viewer's own calls. */
  const untoldIds = new Set<string>();
  const notificationChats = createNotificationChats(Date.now);
  let inbox: MessagesInbox | undefined;
  let judged: Judged | undefined;
  let badge: number | undefined;
  let assistantCallId: string | undefined;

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
    }),
  );
  onAbort(signal, anyOf(chat.threads, settings).subscribe(update));
  if (device) onAbort(signal, device.subscribe(followInbox));
  if (session.calls) onAbort(signal, session.calls.incoming.subscribe(announceAssistantCall));
  followInbox();
  update();

  /** The computer's own Messages load later than this. */
  function followInbox(): void {
    if (inbox) return;
    inbox = device?.getSnapshot()?.messagesInbox;
    if (inbox) onAbort(signal, inbox.subscribe(update));
  }

  function update(): void {
    const { threads, unreadTotal } = chat.threads.getSnapshot();
    const messages = inbox?.getSnapshot();
    const current = { threads, messages, settings: settings.getSnapshot() };
    setBadge(current.settings.badge ? unreadTotal : 0);
    // The list also changes with every draft and typist.
    if (judged && haveSameMembers<Judged>(judged, current)) return;
    judged = current;

    const visibleId = needs.visibleThread();
    const all = messages ? threads.concat(notificationChats(messages)) : threads;
    const { show, clear } = findNews(all, {
      isVisible: (threadId) => threadId === visibleId,
      focus: focusedThreadIds(focus?.getSnapshot(), threads),
      settings: current.settings,
      now: new Date(),
    });
    const read = new Set(clear);
    for (const news of waiting) if (read.has(news.thread.id)) waiting.delete(news);
    notifications.clear(clear);
    for (const news of show) void announce(news);
  }

  /** The window in front rings for it. */
  function announceAssistantCall(): void {
    const call = session.calls?.incoming.getSnapshot();
    if (!call || call.id === assistantCallId) return;
    assistantCallId = call.id;
    const current = settings.getSnapshot();
    if (isWindowFocused() || !notificationsActive(current, new Date())) return;
    notifications.show(buildCallNotification(call, current), uid);
  }

  function setBadge(count: number): void {
    if (count !== badge) notifications.setBadge(count, uid);
    badge = count;
  }

  async function announce(news: ThreadNews): Promise<void> {
    waiting.add(news);
    const members = await membersFor(news.thread);
    if (!waiting.delete(news) || untoldIds.has(news.messageId) || signal.aborted) return;
    const call = session.groupCalls?.incoming;
    const ringing = call?.announced(news.messageId);
    const notification = buildMessageNotification(news, {
      members,
      viewerId: messagesChatIdOfRow(news.thread.id) === undefined ? account.profileId : MESSAGES_VIEWER_ID,
      settings: settings.getSnapshot(),
      call: ringing && callStartedLine(news.thread.kind === "direct", ringing.callerName),
      missed: call?.missed(news.messageId),
      workspace: workspaceName(news.thread),
    });
    notifications.show(notification, uid);
  }

  async function membersFor(thread: Thread): Promise<readonly ThreadMember[]> {
    const chatId = messagesChatIdOfRow(thread.id);
    if (chatId !== undefined) {
      const messagesChat = inbox?.getSnapshot().notificationChats.find(({ id }) => id === chatId);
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
