/*
 * Keeps at most one notice for each thread whose dictation failed. `tell` shows it and notes it in
 * `told`; a second subscription goes through `told` whenever unfinished work or the visible thread
 * changes, and removes what no longer waits.
 */
import { type MissedRecording, recordingsOf } from "@/renderer/composer/dictation/recordings";
import { onAbort } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { anyOf } from "@/renderer/platform/state/emitter";
import { type NoticeNeeds, ownNotice } from "./own-notice";

/** Tells of what was said and couldn't be written down or sent, until the person sees its chat. */
export function tellOfFailedDictations({
  session,
  notifications,
  settings,
  visibleThread,
}: NoticeNeeds): void {
  const { account, chat, signal } = session;
  const recordings = recordingsOf(chat);
  /** By thread. */
  const told = new Map<string, MissedRecording>();

  onAbort(signal, recordings.missed.subscribe(tell));
  onAbort(
    signal,
    anyOf(chat.unfinished, visibleThread).subscribe(() => {
      for (const [threadId, { unsent }] of told) {
        // Unsent words wait until their chat is visible. A recording that couldn't be written down
        // also stops waiting once its thread has none left, as after a retry that worked.
        const waits = unsent || recordings.of(threadId).getSnapshot();
        if (waits && visibleThread.getSnapshot() !== threadId) continue;
        told.delete(threadId);
        notifications.remove([notificationOf(threadId)]);
      }
    }),
  );

  function tell(missed: MissedRecording): void {
    const { threadId, unsent } = missed;
    const thread = chat.threads.peek(threadId);
    if (!thread) return;
    const event = rendererCopy[unsent ? "chat.tool.messages.send_failed" : "chat.composer.voice.failed"];
    // Line breaks and runs of spaces become one space. Without unsent words this stays
    // `undefined`, and only the event is told.
    const text = unsent?.replace(/\s+/g, " ").trim();
    const notification = ownNotice(
      { session, settings },
      { id: notificationOf(threadId), thread, event, text },
    );
    // Only what was really shown is noted, so nothing else is taken back later. A newer failure in
    // the same thread has the same id and replaces the entry.
    if (notifications.show(notification, account.auth.uid, "failure")) told.set(threadId, missed);
  }
}

/** The host offers no reply to it. */
const notificationOf = (threadId: string) => `reply-${threadId}`.slice(0, 128);
