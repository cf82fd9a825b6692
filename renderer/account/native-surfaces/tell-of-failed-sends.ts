import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import type { AccountSession } from "@/renderer/account/account-session";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { FailedSend } from "@/renderer/chat/outbox/sends";
import { delay, onAbort } from "@/renderer/platform/async/abort";
import type { Notifications } from "@/renderer/platform/host/notifications";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isWindowFocused } from "@/renderer/platform/page-attention";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import { notificationsActive } from "@/renderer/platform/settings/notification-pause";
import { anyOf } from "@/renderer/platform/state/emitter";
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
  /** By notification. */
  const told = new Map<string, FailedSend>();

  onAbort(
    signal,
    chat.threads.failedSends.subscribe((failed) => {
      if (awaitedSends.has(failed.clientId)) return;
      delay(TAKEN_BACK_MS, signal).then(
        () => tell(failed),
        () => {},
      );
    }),
  );
  onAbort(
    signal,
    anyOf(chat.threads, visibleThread).subscribe(() => {
      for (const [id, send] of told) {
        if (visibleThread.getSnapshot() !== send.threadId && findFailed(send)) continue;
        told.delete(id);
        notifications.remove([id]);
      }
    }),
  );

  /** It may have been sent again or deleted since, or have arrived all the same. */
  function findFailed({ threadId, clientId }: FailedSend): OutgoingSend | undefined {
    const { sends } = chat.conversation(threadId).getSnapshot();
    const send = sends.find((each) => each.clientId === clientId && !each.isHidden);
    return send?.deliveryState === "sending" ? undefined : send;
  }

  function tell(failed: FailedSend): void {
    const { threadId, clientId } = failed;
    const send = findFailed(failed);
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
    told.set(notification.id, failed);
    notifications.show(notification, account.auth.uid);
  }
}
