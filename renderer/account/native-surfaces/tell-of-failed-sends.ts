import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { FailedSend } from "@/renderer/chat/outbox/sends";
import { createTimers } from "@/renderer/chat/store/timers";
import { onAbort } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { anyOf } from "@/renderer/platform/state/emitter";
import { type NoticeNeeds, ownNotice } from "./own-notice";

/** Quick capture takes back by then what it couldn't send. */
const TAKEN_BACK_MS = 1000;

/** The client ids of sends whose writers are waiting to hear how they end. */
export const awaitedSends = new Set<string>();

/** Tells of messages that couldn't be delivered while the person wasn't looking at their chat: of several at once, the last. */
export function tellOfFailedSends({ session, notifications, settings, visibleThread }: NoticeNeeds): void {
  const { account, chat, signal } = session;
  /** By notification. */
  const told = new Map<string, FailedSend>();
  /** By thread, what hasn't been told yet. */
  const latest = new Map<string, readonly FailedSend[]>();
  const timers = createTimers(signal);

  onAbort(
    signal,
    chat.threads.failedSends.subscribe((failed) => {
      const { threadId, clientId } = failed;
      if (awaitedSends.has(clientId)) return;
      latest.set(threadId, [...(latest.get(threadId) ?? []), failed]);
      timers.restart(threadId, TAKEN_BACK_MS, () => {
        const last = latest.get(threadId)?.findLast(findFailed);
        latest.delete(threadId);
        if (last) tell(last);
      });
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
    const notification = ownNotice(
      { session, settings },
      {
        // The host offers no reply to it.
        id: `reply-${clientId.replace(/[^\w-]/g, "")}`.slice(0, 128),
        thread,
        event: rendererCopy["chat.message.failed"],
        text: send.text.replace(/\s+/g, " ").trim(),
      },
    );
    if (notifications.show(notification, account.auth.uid, "failure")) told.set(notification.id, failed);
  }
}
