/*
 * Holds the one invitation of the assistant that rings now, fed by the invitations and by the
 * state of the call with the assistant. Each change goes through `show`, which replaces the timer,
 * notes a missed call and then tells the followers. A talk that begins hides the ring, and one
 * that ends has the invitations checked again. Answering passes the invitation on to `call`, while
 * declining tells the service.
 */
import { createLogger } from "@/packages/log/logger";
import type { IncomingCallPoller } from "@/renderer/calls/incoming/incoming-call-poller";
import { ringUntil } from "@/renderer/calls/incoming/ring-until";
import { type AssistantCall, isInAssistantCall } from "@/renderer/calls/records/group-call";
import type { IncomingAssistantCall, IncomingCallInvitation } from "@/renderer/calls/records/incoming-call";
import type { GroupCallApi } from "@/renderer/calls/service/group-call-api";
import { createObservableValue } from "@/renderer/platform/state/observable";

type Needs = Readonly<{
  client: Pick<GroupCallApi, "decline">;
  invitations: Pick<IncomingCallPoller, "subscribe" | "recheck">;
  call: Pick<AssistantCall, "getSnapshot" | "subscribe" | "answer">;
  /** Whether the service offers calls with the assistant. */
  enabled(): boolean;
}>;

const log = createLogger("calls");

/** The service tells its time in whole seconds, so that its own end of a call can come before the one here. */
const CLOCK_ERROR_MS = 2000;

/** The assistant's own call to the person, unless they are talking with it already. */
export function createIncomingAssistantCall({
  client,
  invitations,
  call,
  enabled,
}: Needs): IncomingAssistantCall {
  const shown = createObservableValue<IncomingCallInvitation | undefined>(undefined);
  const declined = new Set<string>();
  let stopTimer = () => {};
  let missedId: string | undefined;
  // The call also reports changes such as muting. Comparing with this leaves just the beginning
  // and the end of a talk.
  let wasTalking = isInAssistantCall(call.getSnapshot());

  const endings = [
    invitations.subscribe((invitation) =>
      show(canRing(invitation) ? invitation : undefined, isOver(Date.now() + CLOCK_ERROR_MS)),
    ),
    call.subscribe(() => {
      const isTalking = isInAssistantCall(call.getSnapshot());
      if (isTalking === wasTalking) return;
      wasTalking = isTalking;
      if (isTalking) show(undefined);
      else invitations.recheck();
    }),
  ];

  return {
    getSnapshot: shown.getSnapshot,
    subscribe: shown.subscribe,
    answer() {
      const invitation = shown.getSnapshot();
      // Read this before `show`, which takes away the invitation that `isOver` looks at.
      const isLate = isOver(Date.now());
      show(undefined, isLate);
      if (invitation && !isLate) call.answer(invitation.id, invitation.threadId);
    },
    decline() {
      const invitation = shown.getSnapshot();
      if (!invitation) return;
      // Remembered before anything is sent, since the service may offer the call again until it
      // hears. If the request fails, that is logged and the ring stays away.
      declined.add(invitation.id);
      show(undefined);
      client.decline(invitation.id).catch((error) => log.warning("Could not decline Vesk's call", { error }));
    },
    wasMissed: (id) => id === missedId,
    dispose() {
      // The subscriptions end first, so that nothing can ring anew after the last `show` has
      // stopped the timer.
      for (const end of endings) end();
      show(undefined);
    },
  };

  function canRing(invitation: IncomingCallInvitation | undefined): boolean {
    if (!invitation || !enabled() || isInAssistantCall(call.getSnapshot())) return false;
    return !invitation.callerId && invitation.expiresAt > Date.now() && !declined.has(invitation.id);
  }

  function isOver(time: number): boolean {
    // With nothing shown the expiry is infinite, so nothing can be over.
    return (shown.getSnapshot()?.expiresAt ?? Infinity) <= time;
  }

  function show(invitation: IncomingCallInvitation | undefined, isMissed = false): void {
    const before = shown.getSnapshot();
    // The same call told again keeps its running timer, and an end told twice leaves `missedId` as
    // it was.
    if (invitation?.id === before?.id) return;
    stopTimer();
    // Set before `shown` changes, so that a follower who hears of the end can already ask
    // `wasMissed`.
    missedId = isMissed ? before?.id : undefined;
    if (invitation) stopTimer = ringUntil(invitation.expiresAt, () => show(undefined, true));
    shown.set(invitation);
  }
}
