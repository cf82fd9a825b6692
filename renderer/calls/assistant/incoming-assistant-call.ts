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
  let wasTalking = isInAssistantCall(call.getSnapshot());

  const endings = [
    invitations.subscribe((invitation) => show(canRing(invitation) ? invitation : undefined)),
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
      show(undefined);
      if (invitation && invitation.expiresAt > Date.now()) call.answer(invitation.id, invitation.threadId);
    },
    decline() {
      const invitation = shown.getSnapshot();
      if (!invitation) return;
      declined.add(invitation.id);
      show(undefined);
      client.decline(invitation.id).catch((error) => log.warning("Could not decline Vesk's call", { error }));
    },
    dispose() {
      for (const end of endings) end();
      show(undefined);
    },
  };

  function canRing(invitation: IncomingCallInvitation | undefined): boolean {
    if (!invitation || !enabled() || isInAssistantCall(call.getSnapshot())) return false;
    return !invitation.callerId && invitation.expiresAt > Date.now() && !declined.has(invitation.id);
  }

  function show(invitation: IncomingCallInvitation | undefined): void {
    if (invitation?.id === shown.getSnapshot()?.id) return;
    stopTimer();
    if (invitation) stopTimer = ringUntil(invitation.expiresAt, () => show(undefined));
    shown.set(invitation);
  }
}
