import { describeError } from "@/packages/log/redaction";
import type { CallRoom, CallRoomHandlers } from "@/renderer/calls/records/call-media";
import { callSupports, type GroupCallJoin } from "@/renderer/calls/records/group-call-join";
import {
  isInvitationGone,
  isLinkUnavailable,
  isWaitingForApproval,
  isWaitingForHost,
} from "@/renderer/calls/service/call-refusals";
import { isCallOver } from "@/renderer/calls/service/is-call-over";
import { delay } from "@/renderer/platform/async/abort";
import type { CallAttempt } from "./call-attempt";
import { callLog } from "./call-log";
import { type CurrentCall, closeRoom } from "./current-call";
import type { GroupCallNeeds } from "./group-call-needs";
import { cancelAdmission } from "./leave-service";

/** A call doesn't wait longer for the end of the one before. */
const LATEST_LEAVE_MS = 3000;

/**
 * Gets this device admitted and into the media room; without a room the call has failed or was left. Requests that
 * leave something on the service or the media server run to their end, so that it can be undone after a leaving.
 */
export async function enterRoom(
  needs: GroupCallNeeds,
  call: CurrentCall,
  attempt: CallAttempt,
  handlers: CallRoomHandlers,
  signal: AbortSignal,
): Promise<CallRoom | undefined> {
  const admission = await admit();
  if (!admission) return undefined;

  const access = admission.audience ? "allowed" : await askForMicrophone();
  if (signal.aborted) return undefined;
  if (access !== "allowed") {
    call.fail(attempt, { kind: "microphone", access });
    return undefined;
  }
  attempt.microphoneAllowed = !admission.audience;
  if (admission.serverTime !== undefined) attempt.clockOffset = admission.serverTime * 1000 - Date.now();
  call.publish({
    callId: admission.callId,
    supports: callSupports(admission, {
      camera: needs.requestCamera !== undefined,
      backgroundBlur: needs.backgroundBlur !== undefined,
      screen: needs.listScreenSources !== undefined,
    }),
    assistant: admission.supportsAssistant ? "joining" : "absent",
  });
  const opening = openRoom(admission);
  attempt.opening = opening;
  return opening;

  async function admit(): Promise<GroupCallJoin | undefined> {
    // Whoever leaves as the last ends the call, and would be let into the ending one if they came back sooner.
    await Promise.race([call.hasLeft(), delay(LATEST_LEAVE_MS, signal)]);
    try {
      attempt.admission = await requestAdmission();
    } catch (error) {
      if (signal.aborted) return undefined;
      callLog.error("The server did not admit this device to a group call", { error });
      call.fail(attempt, {
        kind: "unavailable",
        waitingForHost: isWaitingForHost(error),
        waitingForApproval: isWaitingForApproval(error),
        linkUnavailable: isLinkUnavailable(error),
      });
      return undefined;
    }
    if (signal.aborted) await cancelAdmission(needs.client, attempt);
    else if (attempt.admission) return attempt.admission;
    else call.end(attempt, "ended");
    return undefined;
  }

  /** Nothing where the call is over that the person wanted to join. */
  async function requestAdmission(): Promise<GroupCallJoin | undefined> {
    const { client } = needs;
    const { threadId, invitationId, requestId, joinsOnly } = attempt;
    try {
      if (invitationId !== undefined) return await client.accept(invitationId, requestId);
    } catch (error) {
      // Whoever called may have given up, or be talking to another device of the person's.
      if (!joinsOnly || !isInvitationGone(error)) throw error;
    }
    if (joinsOnly && (await isOver())) return undefined;
    signal.throwIfAborted();
    return client.join(threadId, requestId);
  }

  /** Nobody is kept out of a call because the service can't say who is in it. */
  async function isOver(): Promise<boolean> {
    try {
      return await isCallOver(needs.client.presence, attempt.threadId, signal);
    } catch (error) {
      if (!signal.aborted) callLog.warning("Could not read who is in a group call", { error });
      return false;
    }
  }

  async function askForMicrophone() {
    try {
      return await needs.requestMicrophone();
    } catch (error) {
      callLog.error("Could not ask for the microphone for a group call", { error });
      return "denied";
    }
  }

  async function openRoom({ serverUrl, participantToken }: GroupCallJoin): Promise<CallRoom | undefined> {
    let room: CallRoom;
    try {
      room = await needs.openRoom(serverUrl, participantToken, handlers);
    } catch (error) {
      if (signal.aborted) return undefined;
      // The message may quote the address, which has the participant token in it.
      const { kind, message } = describeError(error);
      callLog.error("Could not join a group call's room", { error: new Error(`${kind}: ${message}`) });
      // Whoever called may have given up since the service let this device in.
      if (attempt.joinsOnly && !attempt.veskCall && (await isOver())) call.end(attempt, "ended");
      else call.fail(attempt, { kind: "unavailable" });
      return undefined;
    }
    if (!signal.aborted) return room;
    await closeRoom(room);
    return undefined;
  }
}
