/*
 * Follows the incoming call and shows one notice while it rings and another if it was missed.
 * `follow` compares each new snapshot with the call it remembers, takes back what no longer holds,
 * and only then shows what is new. At most one ringing and one missed call are remembered, and
 * joining a call with the assistant clears the missed one.
 */
import type { AssistantCalls } from "@/renderer/calls/records/call-services";
import { isInAssistantCall } from "@/renderer/calls/records/group-call";
import type { IncomingCallInvitation } from "@/renderer/calls/records/incoming-call";
import { onAbort } from "@/renderer/platform/async/abort";
import { buildCallNotification } from "./notification-payloads";
import type { NoticeNeeds } from "./own-notice";

type Needs = Omit<NoticeNeeds, "visibleThread"> & Readonly<{ calls: AssistantCalls }>;

/** Tells that the assistant calls, and afterwards that nobody took the call: no message says so. */
export function tellOfAssistantCalls({ session, notifications, settings, calls }: Needs): void {
  const { account, signal } = session;
  const { incoming, call: conversation } = calls;
  let call = incoming.getSnapshot();
  let missed: IncomingCallInvitation | undefined;

  onAbort(signal, incoming.subscribe(follow));
  // Whoever calls back has heard of it.
  onAbort(
    signal,
    conversation.subscribe(() => isInAssistantCall(conversation.getSnapshot()) && forgetMissed()),
  );
  // A call that rang before the subscription brings no change for `follow` to hear, so it is told
  // here.
  if (call) tell(call);

  function follow(): void {
    const before = call;
    call = incoming.getSnapshot();
    // The same call may come in a new object; only another id, or none, counts as a change.
    if (before?.id === call?.id) return;
    if (before) takeBack(before);
    forgetMissed();
    if (before && incoming.wasMissed(before.id)) {
      missed = before;
      show(before, true);
    }
    if (call) tell(call);
  }

  function tell(ringing: IncomingCallInvitation): void {
    // The window is about to ring for it.
    setTimeout(() => {
      // By now the call may have been taken or turned away. Its notice would then appear after
      // `takeBack` had run, and stay.
      if (ringing.id === call?.id && !signal.aborted) show(ringing);
    });
  }

  function forgetMissed(): void {
    if (missed) takeBack(missed, true);
    missed = undefined;
  }

  function show(told: IncomingCallInvitation, isMissed = false): void {
    const notification = buildCallNotification(told, settings.getSnapshot(), isMissed);
    notifications.show(notification, account.auth.uid, isMissed ? "missed call" : "call");
  }

  function takeBack(told: IncomingCallInvitation, isMissed = false): void {
    // The id is built anew, so `isMissed` has to be the same as when the notice was shown.
    notifications.remove([buildCallNotification(told, settings.getSnapshot(), isMissed).id]);
  }
}
