import type { AssistantCalls } from "@/renderer/calls/records/call-services";
import { onAbort } from "@/renderer/platform/async/abort";
import { buildCallNotification } from "./notification-payloads";
import type { NoticeNeeds } from "./own-notice";

type Needs = NoticeNeeds & Readonly<{ calls: AssistantCalls }>;

/** Tells that the assistant calls, and afterwards that nobody took the call: no message says so. */
export function tellOfAssistantCalls({
  session,
  notifications,
  settings,
  visibleThread,
  calls,
}: Needs): void {
  const { account, signal } = session;
  const { incoming } = calls;
  let call = incoming.getSnapshot();
  let missed: typeof call;

  onAbort(signal, incoming.subscribe(follow));
  onAbort(
    signal,
    visibleThread.subscribe(() => {
      if (!missed || visibleThread.getSnapshot() !== missed.threadId) return;
      takeBack(missed);
      missed = undefined;
    }),
  );
  if (call) tell(call);

  function follow(): void {
    const before = call;
    call = incoming.getSnapshot();
    if (before?.id === call?.id) return;
    if (before && before.expiresAt <= Date.now()) {
      if (missed) takeBack(missed);
      missed = before;
      show(before, true);
    } else if (before) takeBack(before);
    if (call) tell(call);
  }

  function tell(ringing: NonNullable<typeof call>): void {
    // The window is about to ring for it.
    setTimeout(() => {
      if (ringing.id === call?.id && !signal.aborted) show(ringing);
    });
  }

  function show(told: NonNullable<typeof call>, isMissed = false): void {
    const notification = buildCallNotification(told, settings.getSnapshot(), isMissed);
    notifications.show(notification, account.auth.uid, isMissed ? "news" : "call");
  }

  function takeBack(told: NonNullable<typeof call>): void {
    notifications.remove([buildCallNotification(told, settings.getSnapshot()).id]);
  }
}
