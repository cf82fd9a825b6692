import type { AccountSession } from "@/renderer/account/account-session";
import { focusedThreadIds, isInFocus } from "@/renderer/chat/model/focused-thread-ids";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { countedUnread } from "@/renderer/chat/threads/ordered-rows";
import type { MessagesInbox, MessagesInboxSnapshot } from "@/renderer/messages-inbox/messages-inbox";
import { onAbort } from "@/renderer/platform/async/abort";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import type { Notifications } from "@/renderer/platform/host/notifications";
import type { TimeFormat } from "@/renderer/platform/localization/formats";
import { isWindowWatched } from "@/renderer/platform/page-attention";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import { anyOf } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { createNewsTeller } from "./news-teller";
import { createNotificationChats } from "./notification-chats";
import { createNotificationDiffer } from "./notification-differ";

type Needs = Readonly<{
  session: Pick<AccountSession, "account" | "chat" | "device" | "groupCalls" | "queryClient" | "signal">;
  notifications: Notifications;
  focus: FocusFilter | undefined;
  settings: Observable<NotificationSettings>;
  timeFormat?: Observable<TimeFormat> | undefined;
  /** The thread that the person is looking at. */
  visibleThread: Observable<string | undefined>;
  /** The threads as an earlier run left them. What has come since is news to whoever isn't at the window. */
  lastKnown: readonly Thread[] | undefined;
}>;

type Judged = Readonly<{
  threads: readonly Thread[];
  activity: ThreadListSnapshot["agentActivityByThreadId"];
  messages: MessagesInboxSnapshot | undefined;
  filter: ReturnType<FocusFilter["getSnapshot"]> | undefined;
  settings: NotificationSettings;
  visibleId: string | undefined;
}>;

/** Tells of new messages and takes back what was read, until the session ends. The list of threads has to be ready. */
export function publishSessionNotifications(needs: Needs): void {
  const { session, notifications, focus, settings, timeFormat, visibleThread, lastKnown } = needs;
  const { account, chat, device, signal } = session;
  const { uid } = account.auth;
  const findNews = createNotificationDiffer();
  const teller = createNewsTeller({ session, notifications, settings, timeFormat, inbox: () => inbox });
  const notificationChats = createNotificationChats(Date.now);
  let inbox: MessagesInbox | undefined;
  let judged: Judged | undefined;
  let badge: number | undefined;

  onAbort(signal, anyOf(chat.threads, settings, focus, visibleThread).subscribe(update));
  if (device) onAbort(signal, device.subscribe(followInbox));
  followInbox();
  if (lastKnown && !isWindowWatched()) judge(lastKnown);
  update();

  /** The computer's own Messages load later than this. */
  function followInbox(): void {
    if (inbox) return;
    inbox = device?.getSnapshot()?.messagesInbox;
    if (inbox) onAbort(signal, inbox.subscribe(update));
  }

  function update(): void {
    judge(chat.threads.getSnapshot().threads);
  }

  function judge(threads: readonly Thread[]): void {
    const current = {
      threads,
      activity: chat.threads.getSnapshot().agentActivityByThreadId,
      messages: inbox?.getSnapshot(),
      filter: focus?.getSnapshot(),
      visibleId: visibleThread.getSnapshot(),
      settings: settings.getSnapshot(),
    };
    // The list also changes with every draft and typist.
    if (judged && haveSameMembers<Judged>(judged, current)) return;
    judged = current;

    const focused = focusedThreadIds(current.filter, threads);
    const unread = threads.filter((thread) => countedUnread(thread) > 0 && isInFocus(thread, focused));
    setBadge(current.settings.badge ? unread.reduce((sum, { unreadCount }) => sum + unreadCount, 0) : 0);

    const isAnswering = (threadId: string) => current.activity.get(threadId)?.hasActiveTurn === true;
    const all = current.messages ? threads.concat(notificationChats(current.messages)) : threads;
    const { show, clear } = findNews(all, {
      isVisible: (threadId) => threadId === current.visibleId,
      isAnswering,
      endsWithOwn: ({ recentSpeakerIds }) => recentSpeakerIds[0] === account.profileId,
      focus: focused,
      settings: current.settings,
      now: new Date(),
    });
    teller.takeBack(clear);
    teller.tell(show, unread.length);
    teller.revise(all.filter(({ id }) => !isAnswering(id)));
  }

  function setBadge(count: number): void {
    if (count !== badge) notifications.setBadge(count, uid);
    badge = count;
  }
}
