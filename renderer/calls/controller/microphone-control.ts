import { findLocalMember } from "@/renderer/calls/records/room-members";
import type { CallAttempt } from "./call-attempt";
import { callLog } from "./call-log";
import type { CurrentCall, OpenCall } from "./current-call";
import type { GroupCallNeeds } from "./group-call-needs";

const MAX_SWITCHES = 4;
/** A press this soon after the computer has muted itself was still meant for “Mute”. */
const LATE_PRESS_MS = 1000;

/** Only the latest wish counts: a switch that is under way goes on to it. */
export function createMicrophoneControl(
  { requestMicrophone }: Pick<GroupCallNeeds, "requestMicrophone">,
  call: CurrentCall,
) {
  return { setMuted, toggleMuted, noticeDevices };

  /** Counts from the last wish, since a second press may come before the first has had its effect. */
  function toggleMuted(): void {
    const attempt = call.attempt();
    if (attempt) setMuted(!attempt.wantsMuted);
  }

  function setMuted(muted: boolean): void {
    const coming = call.attempt();
    if (coming && !coming.room) {
      coming.wantsMuted = muted;
      coming.gaveWayAt = undefined;
      if (muted) call.publish({ muted });
      return;
    }
    const open = call.inRoom();
    if (!open || (!muted && !open.state.canPublish)) return;
    const { attempt } = open;
    if (!muted) {
      if (attempt.gaveWayAt !== undefined && performance.now() < attempt.gaveWayAt + LATE_PRESS_MS) return;
      attempt.gaveWayAt = undefined;
    }
    attempt.wantsMuted = muted;
    // Also while an earlier wish is still on its way.
    call.refresh(attempt);
    if (!muted) forgetFailure();
    attempt.scope.fork(async (signal) => {
      if (!muted && !attempt.microphoneAllowed) {
        const isAllowed = await askForMicrophone();
        if (signal.aborted) return;
        if (!isAllowed || !call.getSnapshot().canPublish) {
          attempt.wantsMuted = true;
          return;
        }
        attempt.microphoneAllowed = true;
      }
      if (!call.getSnapshot().changing.has("microphone")) await followWish(open, signal);
    });
  }

  async function askForMicrophone(): Promise<boolean> {
    try {
      return (await requestMicrophone()) === "allowed";
    } catch (error) {
      callLog.warning("Could not request microphone access", { error });
      return false;
    }
  }

  /** A microphone that is there again stays off until the person turns it on. */
  function noticeDevices(attempt: CallAttempt): void {
    if (call.getSnapshot().controlFailure !== "microphone") return;
    attempt.scope.fork(async (signal) => {
      const present = await attempt.room?.devices("audioinput");
      if (!signal.aborted && present?.length) forgetFailure();
    });
  }

  function forgetFailure(): void {
    const { controlFailure } = call.getSnapshot();
    if (controlFailure === "microphone" || controlFailure === "microphoneAccess")
      call.publish({ controlFailure: undefined });
  }

  async function followWish({ attempt, room }: OpenCall, signal: AbortSignal): Promise<void> {
    const isOff = () => findLocalMember(room.members())?.isMicrophoneOn !== true;
    call.setChanging("microphone", true);
    for (let switches = 0; switches < MAX_SWITCHES; switches += 1) {
      const { wantsMuted } = attempt;
      if (wantsMuted === isOff()) break;
      try {
        await room.setMicrophone(!wantsMuted);
      } catch (error) {
        if (signal.aborted) return;
        callLog.error("Could not change a group call's microphone", { error });
        // Nobody may believe to be muted who isn't.
        if (wantsMuted) {
          call.fail(attempt, { kind: "unavailable" });
          return;
        }
        attempt.wantsMuted = true;
        call.refresh(attempt);
        if (call.getSnapshot().canPublish)
          call.publish({ controlFailure: isRefused(error) ? "microphoneAccess" : "microphone" });
      }
      if (signal.aborted) return;
    }
    if (attempt.wantsMuted && !isOff()) {
      call.fail(attempt, { kind: "unavailable" });
      return;
    }
    call.setChanging("microphone", false);
  }
}

function isRefused(error: unknown): boolean {
  return error instanceof DOMException && error.name === "NotAllowedError";
}
