import * as z from "zod/mini";
import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { wordsAsked } from "@/renderer/cards/phone-calls/phone-call-status";
import type { Message } from "@/renderer/chat/model/message";
import { onAbort } from "@/renderer/platform/async/abort";
import type { Notifications } from "@/renderer/platform/host/notifications";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isWindowFocused } from "@/renderer/platform/page-attention";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import { pageSetting } from "@/renderer/platform/settings/local-setting";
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

type Told = Readonly<{
  questionId: string;
  threadId: string;
  /** Missing once the person has seen the question in its chat. */
  body?: string;
}>;

const BODY_LENGTH = 500;

const log = createLogger("native-surfaces");

/** Tells whoever isn't looking what the assistant is asked on the phone, for as long as it waits for their answer. */
export function tellOfPhoneQuestions({ session, notifications, settings, visibleThread }: Needs): void {
  const { account, chat, signal } = session;
  /** By notification. */
  const told = new Map<string, Told>();
  /** It outlives the page, whose next one makes no sound for the same question. */
  const lastKnown = pageSetting(`duvo-phone-question:${account.profileId}`, z.string(), "");

  onAbort(signal, chat.revisions.subscribe(tell));
  onAbort(
    signal,
    chat.deletions.subscribe(({ messageId }) => takeBack(notificationOf(messageId))),
  );
  onAbort(
    signal,
    chat.follow([], () => {
      for (const threadId of new Set([...told.values()].map((each) => each.threadId)))
        void lookAgain(threadId);
    }),
  );
  onAbort(
    signal,
    visibleThread.subscribe(() => {
      for (const [id, { questionId, threadId, body }] of told) {
        if (!body || threadId !== visibleThread.getSnapshot()) continue;
        told.set(id, { questionId, threadId });
        notifications.remove([id]);
      }
    }),
  );

  function tell({ id: messageId, threadId, phoneCall: call }: Message): void {
    if (!call) return;
    const id = notificationOf(messageId);
    if (call.state !== "live" || !call.question) {
      takeBack(id);
      return;
    }
    const questionId = call.question.id;
    if (visibleThread.getSnapshot() === threadId) {
      remember(id, { questionId, threadId });
      return;
    }
    const last = told.get(id);
    const earlier = last?.questionId === questionId ? last : undefined;
    const thread = chat.threads.peek(threadId);
    if (!thread || thread.isMuted || (earlier && !earlier.body)) return;
    const { sound, preview, ...activity } = settings.getSnapshot();
    if (!isWindowFocused() && !notificationsActive(activity, new Date())) return;
    const asked = preview && wordsAsked(call)?.slice(0, BODY_LENGTH);
    const wish = rendererCopy["chat.phone_call.waiting"];
    const notification: SurfaceNotification = {
      ...{ id, threadId, title: shownTitle(thread, session) },
      ...(asked ? { subtitle: wish, body: asked } : { body: wish }),
      // Its words can come after it.
      silent: !sound || earlier !== undefined || lastKnown.getSnapshot() === questionId,
    };
    if (earlier?.body === notification.body) return;
    remember(id, { questionId, threadId, body: notification.body });
    notifications.show(notification, account.auth.uid);
  }

  function remember(id: string, question: Told): void {
    told.set(id, question);
    lastKnown.set(question.questionId);
  }

  /** An earlier page may have told of it. */
  function takeBack(id: string): void {
    told.delete(id);
    notifications.remove([id]);
  }

  /** The call may have ended unheard. */
  async function lookAgain(threadId: string): Promise<void> {
    const { refresh, getSnapshot } = chat.conversation(threadId);
    try {
      await refresh();
      getSnapshot().messages.forEach(tell);
    } catch (error) {
      if (!signal.aborted) log.warning("Could not look whether a phone question still waits", { error });
    }
  }
}

/** The host offers no reply to it, which wouldn't be said on the phone. */
const notificationOf = (messageId: string) => `call-${messageId}`;
