import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import type { AccountSession } from "@/renderer/account/account-session";
import { wordsAsked } from "@/renderer/cards/phone-calls/phone-call-status";
import type { Message } from "@/renderer/chat/model/message";
import { onAbort } from "@/renderer/platform/async/abort";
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

type Told = Readonly<{ questionId: string; threadId: string; body: string }>;

const BODY_LENGTH = 500;

/** Tells whoever isn't looking what the assistant is asked on the phone, for as long as it waits for their answer. */
export function tellOfPhoneQuestions({ session, notifications, settings, visibleThread }: Needs): void {
  const { account, chat, signal } = session;
  /** By notification. */
  const told = new Map<string, Told>();

  onAbort(signal, chat.phoneCalls.subscribe(tell));
  onAbort(
    signal,
    visibleThread.subscribe(() => {
      for (const [id, { threadId }] of told) if (threadId === visibleThread.getSnapshot()) takeBack(id);
    }),
  );

  function tell({ id: messageId, threadId, phoneCall: call }: Message): void {
    // The host offers no reply to it, which wouldn't be said on the phone.
    const id = `call-${messageId}`;
    const thread = chat.threads.peek(threadId);
    if (call?.state !== "live" || !call.question) takeBack(id);
    else if (thread && !thread.isMuted && visibleThread.getSnapshot() !== threadId) {
      const { sound, preview, ...activity } = settings.getSnapshot();
      if (!isWindowFocused() && !notificationsActive(activity, new Date())) return;
      const earlier = told.get(id);
      const questionId = call.question.id;
      const asked = preview && wordsAsked(call)?.slice(0, BODY_LENGTH);
      const wish = rendererCopy["chat.phone_call.waiting"];
      const notification: SurfaceNotification = {
        ...{ id, threadId, title: shownTitle(thread, session) },
        ...(asked ? { subtitle: wish, body: asked } : { body: wish }),
        // Its words can come after it.
        silent: !sound || earlier?.questionId === questionId,
      };
      if (earlier?.questionId === questionId && earlier.body === notification.body) return;
      told.set(id, { questionId, threadId, body: notification.body });
      notifications.show(notification, account.auth.uid);
    }
  }

  function takeBack(id: string): void {
    if (told.delete(id)) notifications.remove([id]);
  }
}
