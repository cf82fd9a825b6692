import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import type { AccountSession } from "@/renderer/account/account-session";
import { delay, onAbort } from "@/renderer/platform/async/abort";
import type { Notifications } from "@/renderer/platform/host/notifications";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isWindowFocused } from "@/renderer/platform/page-attention";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import { notificationsActive } from "@/renderer/platform/settings/notification-pause";
import type { Observable } from "@/renderer/platform/state/observable";
import { shownTitle } from "./shown-title";

type Needs = Readonly<{
  session: Pick<AccountSession, "account" | "chat" | "queryClient" | "signal">;
  notifications: Notifications;
  settings: Observable<NotificationSettings>;
  /** The thread that the person is looking at. */
  visibleThread: Observable<string | undefined>;
}>;

/** Quick capture takes back by then what it couldn't send. */
const TAKEN_BACK_MS = 1000;
const BODY_LENGTH = 500;

/** The client ids of sends whose writers are waiting to hear how they end. */
export const awaitedSends = new Set<string>();

/** Tells of each message that couldn't be delivered while the person wasn't looking at its chat. */
export function tellOfFailedSends({ session, notifications, settings, visibleThread }: Needs): void {
  const { account, chat, signal } = session;
  const told = new Set<string>();

  onAbort(
    signal,
    chat.threads.failedSends.subscribe(({ threadId, clientId }) => {
      if (awaitedSends.has(clientId)) return;
      delay(TAKEN_BACK_MS, signal).then(
        () => tell(threadId, clientId),
        () => {},
      );
    }),
  );
  onAbort(
    signal,
    visibleThread.subscribe(() => {
      const threadId = visibleThread.getSnapshot();
      if (threadId !== undefined && told.delete(threadId)) notifications.clear([threadId]);
    }),
  );

  function tell(threadId: string, clientId: string): void {
    const { sends } = chat.conversation(threadId).getSnapshot();
    const send = sends.find((each) => each.clientId === clientId && each.deliveryState !== "sending");
    const thread = chat.threads.peek(threadId);
    if (!send || !thread || visibleThread.getSnapshot() === threadId) return;
    const { sound, preview, ...activity } = settings.getSnapshot();
    if (!isWindowFocused() && !notificationsActive(activity, new Date())) return;
    const text = preview && send.text.replace(/\s+/g, " ").trim().slice(0, BODY_LENGTH);
    const failure = rendererCopy["chat.message.failed"];
    const notification: SurfaceNotification = {
      // The host offers no reply to it.
      id: `reply-${clientId.replace(/[^\w-]/g, "")}`.slice(0, 128),
      threadId,
      title: shownTitle(thread, session),
      ...(text ? { subtitle: failure, body: text } : { body: failure }),
      silent: !sound,
    };
    told.add(threadId);
    notifications.show(notification, account.auth.uid);
  }
}
