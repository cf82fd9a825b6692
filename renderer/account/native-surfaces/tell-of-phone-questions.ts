import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { isActiveCall, wordsAsked } from "@/renderer/cards/phone-calls/phone-call-status";
import type { MessageDeletion } from "@/renderer/chat/chat-state";
import type { Message } from "@/renderer/chat/model/message";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { createLaterTries } from "@/renderer/platform/api/later-tries";
import { onAbort } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { pageSetting } from "@/renderer/platform/settings/local-setting";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { type NoticeNeeds, ownNotice } from "./own-notice";

/** By notification. It outlives the page, whose next one makes no sound for the same question. */
const toldSchema = z.record(
  z.string(),
  z.object({ threadId: z.string(), questionId: z.string(), isSeen: z.boolean() }),
);

type Question = z.infer<typeof toldSchema>[string];

const log = createLogger("native-surfaces");

/**
 * Tells what the assistant is asked on the phone, for as long as it waits for the person's answer. Whoever has the chat
 * before them is told, too: its card may be out of view.
 */
export function tellOfPhoneQuestions({ session, notifications, settings, visibleThread }: NoticeNeeds): void {
  const { account, chat, signal } = session;
  const told = pageSetting(`duvo-phone-questions:${account.profileId}`, toldSchema, {});
  /** What the notifications say that this page has shown. */
  const shown = new Map<string, string>();
  /** The threads in which a call may go on, and be asked something while nobody hears of it. */
  const calling = new Set<string>();
  const untilSeen = createLaterTries(lookAgain, signal);

  const takeBackDeleted = ({ messageId }: MessageDeletion) => takeBack(notificationOf(messageId));
  onAbort(signal, chat.revisions.subscribe(tell));
  onAbort(signal, chat.deletions.subscribe(takeBackDeleted));
  onAbort(signal, chat.removals.subscribe(forget));
  onAbort(signal, visibleThread.subscribe(noteSeen));
  onAbort(signal, chat.follow([], lookAgain));
  lookAgain();

  function tell({ id: messageId, threadId, phoneCall: call }: Message): void {
    if (!call) return;
    if (isActiveCall(call)) calling.add(threadId);
    const id = notificationOf(messageId);
    if (call.state !== "live" || !call.question) {
      takeBack(id);
      return;
    }
    const questionId = call.question.id;
    const isSeen = visibleThread.getSnapshot() === threadId;
    const last = told.getSnapshot()[id];
    const isKnown = last?.questionId === questionId;
    if (isSeen) remember(id, { threadId, questionId, isSeen });
    const thread = chat.threads.peek(threadId);
    if (!thread || thread.isMuted || (isKnown && (isSeen || last.isSeen))) return;
    const event = rendererCopy["chat.phone_call.waiting"];
    const notification = ownNotice({ session, settings }, { id, thread, event, text: wordsAsked(call) });
    const content = `${questionId} ${notification.body}`;
    if (shown.get(id) === content) return;
    // Its words can come after it, piece by piece.
    if (shown.has(id) && isKnown && !call.lines.at(-1)?.isFinal) return;
    if (!notifications.show(notification, account.auth.uid, isKnown ? "new words" : "question")) return;
    shown.set(id, content);
    remember(id, { threadId, questionId, isSeen });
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
    notifications.remove([id]);
  }

  function forget(threadId: string): void {
    calling.delete(threadId);
    for (const [id, question] of Object.entries(told.getSnapshot()))
      if (question.threadId === threadId) takeBack(id);
  }

  function noteSeen(): void {
    for (const [id, question] of Object.entries(told.getSnapshot())) {
      if (question.isSeen || question.threadId !== visibleThread.getSnapshot()) continue;
      remember(id, { ...question, isSeen: true });
      notifications.remove([id]);
    }
  }

  /** A call may have ended or been asked something unheard. */
  function lookAgain(): void {
    const waiting = Object.values(told.getSnapshot()).map(({ threadId }) => threadId);
    const threadIds = [...new Set([...calling, ...waiting])];
    untilSeen(() => Promise.all(threadIds.map(lookInto))).catch(
      (error) =>
        signal.aborted || log.warning("Could not look whether a phone question still waits", { error }),
    );
  }

  async function lookInto(threadId: string): Promise<void> {
    const { refresh, getSnapshot } = chat.conversation(threadId);
    try {
      await refresh();
    } catch (error) {
      if (hasStatus(error, 403, 404, 410)) return forget(threadId);
      throw error;
    }
    calling.delete(threadId);
    getSnapshot().messages.forEach(tell);
  }
}

/** The host offers no reply to it, which wouldn't be said on the phone. */
const notificationOf = (messageId: string) => `call-${messageId}`;
