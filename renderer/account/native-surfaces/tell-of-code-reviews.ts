import type { SessionDevice } from "@/renderer/account/device/session-device";
import { onAbort } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type NoticeNeeds, ownNotice } from "./own-notice";

type Needs = Omit<NoticeNeeds, "visibleThread"> & Readonly<{ device: SessionDevice }>;

/** Tells that the assistant waits for a texted code, which nobody but the person can release, and only for a while. */
export function tellOfCodeReviews({ session, notifications, settings, device }: Needs): void {
  const { account, chat, signal } = session;
  let isFollowing = false;
  let toldId: string | undefined;

  onAbort(signal, device.subscribe(follow));
  follow();

  /** What this computer lends the assistant loads later than this. */
  function follow(): void {
    const sources = device.getSnapshot()?.sources;
    if (!sources || isFollowing) return;
    isFollowing = true;
    onAbort(signal, sources.subscribe(tell));
    tell();
  }

  function tell(): void {
    const review = device.getSnapshot()?.sources.getSnapshot().messages?.codeReview ?? undefined;
    const id = review && `call-${review.id}`;
    if (id === toldId) return;
    if (toldId) notifications.remove([toldId]);
    toldId = undefined;
    const thread = review && chat.threads.peek(review.threadId);
    if (!thread || !id) return;
    toldId = id;
    const event = rendererCopy["messages.code_review.label"];
    // The code itself is for no lock screen.
    const text = rendererCopy["messages.code_review.question"]({ host: review.host });
    const notification = ownNotice({ session, settings }, { id, thread, event, text });
    notifications.show(notification, account.auth.uid, "approval");
  }
}
