import type { IncomingCallInvitation } from "@/renderer/calls/records/incoming-call";

/** Ana calls for another 30 s. Without a caller it is the assistant who does. */
export function sampleInvitation(given: Partial<IncomingCallInvitation> = {}): IncomingCallInvitation {
  return {
    id: "invitation",
    threadId: "ana",
    reason: "",
    expiresAt: Date.now() + 30_000,
    callerId: "ana",
    callerName: "Ana",
    ...given,
  };
}
