import { isCallEnded } from "@/renderer/calls/service/call-refusals";
import type { GroupCallApi } from "@/renderer/calls/service/group-call-api";
import { isAbortError } from "@/renderer/platform/async/abort";
import type { CallAttempt } from "./call-attempt";
import { callLog } from "./call-log";
import type { GroupCallNeeds } from "./group-call-needs";

/** Runs to its end, whatever becomes of the call's screens. */
export async function leaveService(
  { client, untilHeard }: Pick<GroupCallNeeds, "client" | "untilHeard">,
  attempt: CallAttempt,
): Promise<void> {
  // The service has to hear of the leaving after the entering.
  await Promise.allSettled([attempt.joining]);
  const { threadId, receipt } = attempt;
  if (receipt) {
    try {
      // It names this entering, and so ends none that came after it.
      await untilHeard(() => client.confirm(threadId, { ...receipt, connected: false }));
    } catch (error) {
      // A call that is over has been left by everybody.
      if (!isAbortError(error) && !isCallEnded(error))
        callLog.warning("Could not report leaving a group call", { error });
    }
  }
  await cancelAdmission(client, attempt);
}

export async function cancelAdmission(
  client: GroupCallApi,
  { invitationId, requestId, admission }: CallAttempt,
): Promise<void> {
  const id = invitationId ?? admission?.invitationId;
  if (id === undefined) return;
  try {
    await client.cancelAcceptance(id, requestId);
  } catch (error) {
    if (!isAbortError(error)) callLog.warning("Could not cancel the call's pending admission", { error });
  }
}
