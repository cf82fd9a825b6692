import * as z from "zod/mini";
import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { wordsAsked } from "@/renderer/cards/phone-calls/phone-call-status";
import type { MessageDeletion } from "@/renderer/chat/chat-state";
import type { Message } from "@/renderer/chat/model/message";
import { onAbort } from "@/renderer/platform/async/abort";
import type { Notifications } from "@/renderer/platform/host/notifications";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isWindowFocused } from "@/renderer/platform/page-attention";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import { pageSetting } from "@/renderer/platform/settings/local-setting";
import { notificationsActive } from "@/renderer/platform/settings/notification-pause";
import type { Observable } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { shownTitle } from "./shown-title";

type Needs = Readonly<{
  session: Pick<AccountSession, "account" | "chat" | "queryClient" | "signal">;
  notifications: Notifications;
  settings: Observable<NotificationSettings>;
  /** The thread that the person is looking at. */
  visibleThread: Observable<string | undefined>;
}>;

/** By notification. It outlives the page, whose next one makes no sound for the same question. */
const toldSchema = z.record(
  z.string(),
  z.object({ threadId: z.string(), questionId: z.string(), isSeen: z.boolean() }),
);

type Question = z.infer<typeof toldSchema>[string];

const BODY_LENGTH = 500;

const log = createLogger("native-surfaces");

/** Tells whoever isn't looking what the assistant is asked on the phone, for as long as it waits for their answer. */
export function tellOfPhoneQuestions({ session, notifications, settings, visibleThread }: Needs): void {
  const { account, chat, signal } = session;
  const told = pageSetting(`duvo-phone-questions:${account.profileId}`, toldSchema, {});
  /** What the notifications say that this page has shown. */
  const shown = new Map<string, string>();

  const takeBackDeleted = ({ messageId }: MessageDeletion) => takeBack(notificationOf(messageId));
  onAbort(signal, chat.revisions.subscribe(tell));
  onAbort(signal, chat.deletions.subscribe(takeBackDeleted));
  onAbort(signal, visibleThread.subscribe(noteSeen));
  onAbort(signal, chat.follow([], lookAgain));
  lookAgain();

  function tell({ id: messageId, threadId, phoneCall: call }: Message): void {
    if (!call) return;
    const id = notificationOf(messageId);
    if (call.state !== "live" || !call.question) {
      takeBack(id);
      return;
    }
    const questionId = call.question.id;
    if (visibleThread.getSnapshot() === threadId) {
      remember(id, { threadId, questionId, isSeen: true });
      return;
    }
    const last = told.getSnapshot()[id];
    const isKnown = last?.questionId === questionId;
    const thread = chat.threads.peek(threadId);
    if (!thread || thread.isMuted || (isKnown && last.isSeen)) return;
    const { sound, preview, ...activity } = settings.getSnapshot();
    if (!isWindowFocused() && !notificationsActive(activity, new Date())) return;
    const asked = preview && wordsAsked(call)?.slice(0, BODY_LENGTH);
    const wish = rendererCopy["chat.phone_call.waiting"];
    const notification: SurfaceNotification = {
      ...{ id, threadId, title: shownTitle(thread, session) },
      ...(asked ? { subtitle: wish, body: asked } : { body: wish }),
      // Its words can come after it.
      silent: !sound || isKnown,
    };
    const content = `${questionId} ${notification.body}`;
    if (shown.get(id) === content) return;
    shown.set(id, content);
    remember(id, { threadId, questionId, isSeen: false });
    notifications.show(notification, account.auth.uid);
  }

  function remember(id: string, question: Question): void {
    const all = told.getSnapshot();
    if (!haveSameMembers(question, all[id] ?? {})) told.set({ ...all, [id]: question });
  }

  function takeBack(id: string): void {
    const { [id]: question, ...others } = told.getSnapshot();
    if (!question) return;
    told.set(others);
    shown.delete(id);
    if (!question.isSeen) notifications.remove([id]);
  }

  function noteSeen(): void {
    for (const [id, question] of Object.entries(told.getSnapshot())) {
      if (question.isSeen || question.threadId !== visibleThread.getSnapshot()) continue;
      remember(id, { ...question, isSeen: true });
      notifications.remove([id]);
    }
  }

  /** A call may have ended unheard. */
  function lookAgain(): void {
    const threadIds = new Set(Object.values(told.getSnapshot()).map(({ threadId }) => threadId));
    for (const threadId of threadIds) {
      const { refresh, getSnapshot } = chat.conversation(threadId);
      refresh().then(
        () => getSnapshot().messages.forEach(tell),
        (error) =>
          signal.aborted || log.warning("Could not look whether a phone question still waits", { error }),
      );
    }
  }
}

/** The host offers no reply to it, which wouldn't be said on the phone. */
const notificationOf = (messageId: string) => `call-${messageId}`;
