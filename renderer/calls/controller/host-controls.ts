/*
 * Sends the host's decisions to the call service: ending the call, changing the auditorium,
 * handing the hosting to somebody, muting a person, and choosing the shared room. A method first
 * reads the open call and returns without a word when a precondition fails, so callers get no
 * answer from it. The request then runs in the attempt's scope, and its outcome shows in the
 * call's state. Most changes go through startOperation under a name that is looked up in
 * state.changing beforehand. Room choices pass through fields of the attempt instead, where one
 * loop writes the latest pick.
 */
import type { RoomId } from "@/renderer/calls/records/call-rooms";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { isCallEnded, isHostUpgradeRequired } from "@/renderer/calls/service/call-refusals";
import type { AuditoriumChange } from "@/renderer/calls/service/group-call-api";
import { callLog } from "./call-log";
import { failureOf, showFailure, showsInTime, startOperation } from "./call-operations";
import type { CurrentCall, OpenCall } from "./current-call";
import type { GroupCallNeeds } from "./group-call-needs";

/** What only the call's host may do, and everybody's choice of a room where each has their own. */
export function createHostControls({ client }: Pick<GroupCallNeeds, "client">, call: CurrentCall) {
  return {
    endCall,
    setAuditorium: (enabled: boolean) =>
      changeAuditorium({ enabled }, ({ auditorium }) => auditorium === enabled),
    startMeeting: () => changeAuditorium({ start: true }, ({ waitingForMeeting }) => !waitingForMeeting),
    // With onStage true this holds once the person's isAudience is no longer true. It also holds
    // when nobody has that id, so somebody who leaves in the meantime doesn't keep the change
    // waiting.
    setOnStage: (participantId: string, onStage: boolean) =>
      changeAuditorium({ target_participant_id: participantId, on_stage: onStage }, ({ participants }) =>
        participants.every(({ id, isAudience }) => id !== participantId || isAudience !== onStage),
      ),
    transferHost,
    mute,
    setRoom,
  };

  function endCall(): void {
    const open = call.inRoom();
    const callId = open?.state.callId;
    if (!open?.state.supports.endCall || !isHost(open) || !callId) return;
    // A transfer under way blocks this too, since it may take the hosting from this person before
    // the request arrives.
    if (open.state.changing.has("end") || open.state.changing.has("host")) return;
    const { attempt, self } = open;
    startOperation(call, "end", attempt.scope.fork, async (signal) => {
      try {
        await client.endCall(attempt.threadId, callId, self.id);
      } catch (error) {
        // A call that the service already calls over counts as ended and falls through to the
        // local ending. After another error this person stays in the call and sees the "end"
        // failure.
        if (!isCallEnded(error)) {
          if (!signal.aborted) callLog.warning("Could not end the call for everyone", { error });
          return "end";
        }
      }
      call.end(attempt, "ended");
      return undefined;
    });
  }

  // The three auditorium changes share one name, so a second one is dropped, not queued, while the
  // first is under way. What differs between them is the body sent and the state by which isDone
  // recognises the result.
  function changeAuditorium(change: AuditoriumChange, isDone: (state: GroupCallState) => boolean): void {
    const open = asHost();
    const callId = open?.state.callId;
    if (!open?.state.supports.auditorium || !callId || open.state.changing.has("auditorium")) return;
    const { attempt, self } = open;
    const work = (signal: AbortSignal) => {
      const request = client.auditorium(attempt.threadId, callId, self.id, change);
      return failureOf(request, signal, "Could not update auditorium mode", "auditorium");
    };
    startOperation(call, "auditorium", attempt.scope.fork, work, isDone);
  }

  function transferHost(participantId: string): void {
    const open = asHost();
    const target = open?.state.participants.find(({ id }) => id === participantId);
    if (!open?.state.supports.hostTransfer || open.state.changing.has("host")) return;
    // A person who isn't in the list gives an undefined target and is refused here as well.
    if (!target?.canHost || target.isLocal) return;
    const { attempt, self } = open;
    const isDone = ({ hostId }: GroupCallState) => hostId === participantId;
    const work = async (signal: AbortSignal) => {
      try {
        await client.transferHost(attempt.threadId, self.id, participantId);
      } catch (error) {
        // This refusal gets a failure of its own and no warning in the log.
        const isTooOld = isHostUpgradeRequired(error);
        if (!isTooOld && !signal.aborted) callLog.warning("Could not transfer call hosting", { error });
        return isTooOld ? "hostUpgrade" : "host";
      }
      // An accepted request isn't enough. The transfer succeeds when hostId in the call's state
      // names the new host in time, and otherwise fails as "host".
      return (await showsInTime(call, isDone, signal)) ? undefined : "host";
    };
    startOperation(call, "host", attempt.scope.fork, work, isDone);
  }

  // This doesn't use startOperation, so several people can be muted at once. isUnmuted reads a
  // fresh snapshot at each use: first to skip a needless request, later to tell whether a failure
  // still matters.
  function mute(participantId: string): void {
    const open = asHost();
    const isUnmuted = () =>
      call
        .getSnapshot()
        .participants.some(
          ({ id, isLocal, isAssistant, isMuted }) =>
            id === participantId && !isLocal && !isAssistant && !isMuted,
        );
    if (!open?.state.supports.hostMute || !isUnmuted()) return;
    const { attempt, self } = open;
    call.publish({ controlFailure: undefined });
    attempt.scope.fork(async (signal) => {
      const request = client.mute(attempt.threadId, self.id, participantId);
      const controlFailure = await failureOf(
        request,
        signal,
        "Could not mute someone in a group call",
        "mute",
      );
      if (controlFailure && !signal.aborted)
        await showFailure(call, controlFailure, signal, () => !isUnmuted());
    });
  }

  function setRoom(room: RoomId): void {
    const open = call.connected();
    if (!open || open.state.room === room) return;
    // Without a shared room the choice stays on this device: it is published, and no request is
    // sent.
    if (!open.state.sharesRoom) {
      call.publish({ room });
      return;
    }
    if (!isHost(open) || open.state.changing.has("host")) return;
    const { attempt } = open;
    // The pick is stored before the check for a running writer, so that a loop already at work
    // finds it on its next turn.
    attempt.pick = room;
    call.publish({ room, controlFailure: undefined });
    if (!attempt.isWritingRoom) attempt.scope.fork((signal) => writeRoom(open, signal));
  }

  /** One choice at a time, so that the service ends with the latest. */
  async function writeRoom({ attempt, self }: OpenCall, signal: AbortSignal): Promise<void> {
    attempt.isWritingRoom = true;
    let written: RoomId | undefined;
    let failed: RoomId | undefined;
    // If A is picked and then B while A is being sent, written becomes A, differs from the pick,
    // and B is sent next. If the pick is back at A by then, the loop ends after one request.
    while (attempt.pick && attempt.pick !== written) {
      const { pick } = attempt;
      const request = client.setRoom(attempt.threadId, self.id, pick);
      const controlFailure = await failureOf(request, signal, "Could not change a group call's room", "room");
      if (signal.aborted) return;
      if (!controlFailure) written = pick;
      else if (attempt.pick === pick) {
        // Clearing the pick ends the loop instead of repeating the failed request. When a newer
        // pick has come meanwhile, this branch is skipped and the failure of the older one is
        // passed over.
        attempt.pick = undefined;
        failed = pick;
      }
    }
    attempt.isWritingRoom = false;
    call.refresh(attempt);
    if (failed) await showFailure(call, "room", signal, ({ room }) => room === failed);
  }

  // Gives undefined both outside a connected call and to whoever isn't the host, so callers need
  // one check for the two.
  function asHost(): OpenCall | undefined {
    const open = call.connected();
    return open && isHost(open) ? open : undefined;
  }
}

const isHost = ({ self, state }: OpenCall) => self.id === state.hostId;
