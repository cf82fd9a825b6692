/*
 * Turns a call's state into the short lines that its screens show. The functions keep no state and
 * take their wording from `rendererCopy`; where there may be nothing to say, they return
 * undefined, so a caller can leave the line out. `callStatusText` hands a failed phase on to
 * `failureText`, which has an answer for everything, and `whoIsThereText` builds on the two
 * functions that count people and word the number.
 */
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type {
  CameraError,
  ControlFailure,
  GroupCallFailure,
  GroupCallState,
} from "@/renderer/calls/records/group-call-state";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Nothing while the call simply runs. */
export function callStatusText({
  phase,
  ringing,
  failure,
}: Pick<GroupCallState, "phase" | "ringing" | "failure">): string | undefined {
  switch (phase) {
    case "connected":
      // `ringing` counts only here: while the call still connects, that line wins.
      return ringing ? rendererCopy["group_call.outgoing.calling"] : undefined;
    case "connecting":
      return rendererCopy["voice_call.connecting"];
    case "reconnecting":
      return rendererCopy["group_call.reconnecting"];
    case "ended":
      return rendererCopy["voice_call.ended"];
    case "failed":
      return failureText(failure);
    case "idle":
      return undefined;
  }
}

/**
 * The first match wins, so the order matters: a request already made can carry both waiting flags,
 * and then the line about the open request is the one to show. A missing failure falls through to
 * the general line.
 */
function failureText(failure: GroupCallFailure | undefined): string {
  if (failure?.kind === "microphone") return rendererCopy["group_call.microphone_denied"];
  if (failure?.waitingForApproval) return rendererCopy["group_call.unavailable.request_open"];
  if (failure?.waitingForHost) return rendererCopy["group_call.unavailable.wants_host"];
  if (failure?.linkUnavailable) return rendererCopy["group_call.unavailable.gone"];
  return rendererCopy["voice_call.error.unavailable"];
}

export function controlFailureText(kind: ControlFailure | undefined): string | undefined {
  // Undefined passes straight through, so no failure gives no text.
  return kind && CONTROL_FAILURE_TEXTS[kind];
}

/**
 * The record type demands a text for each kind, so a new `ControlFailure` doesn't compile until it
 * has one here. These texts are read once, when the module loads, while the functions read theirs
 * at each call.
 */
const CONTROL_FAILURE_TEXTS: Readonly<Record<ControlFailure, string>> = {
  auditorium: rendererCopy["group_call.auditorium.failed"],
  blur: rendererCopy["group_call.control_failed.blur"],
  end: rendererCopy["group_call.end_everyone.failed"],
  hostUpgrade: rendererCopy["group_call.control_failed.host_upgrade"],
  host: rendererCopy["group_call.control_failed.host"],
  microphone: rendererCopy["group_call.microphone_unavailable"],
  microphoneAccess: rendererCopy["group_call.microphone_denied"],
  microphoneSilenced: rendererCopy["group_call.microphone_unavailable"],
  mute: rendererCopy["group_call.control_failed.mute"],
  hand: rendererCopy["group_call.control_failed.hand"],
  assistant: rendererCopy["group_call.assistant.control_failed"],
  reaction: rendererCopy["group_call.control_failed.reaction"],
  room: rendererCopy["group_call.control_failed.room"],
  screen: rendererCopy["group_call.control_failed.screen"],
  reactionNotTaken: rendererCopy["group_call.control_failed.reaction_not_taken"],
};

export function cameraErrorText(error: CameraError | undefined): string | undefined {
  // The key is put together from the error, so a search for the whole key doesn't lead here. A new
  // `CameraError` needs a copy entry of the same ending.
  return error && rendererCopy[`group_call.camera_${error}`];
}

/** For the names of the others who share a screen. */
export function screenSharingLine(names: readonly string[]): string | undefined {
  // An empty list leaves `name` undefined. One person is named; from two on, only their number is
  // given.
  const [name] = names;
  if (name === undefined) return undefined;
  return names.length === 1
    ? rendererCopy["group_call.sharing.person"]({ name })
    : rendererCopy["group_call.sharing.people"]({ count: names.length });
}

/** Somebody with two devices in the call is one person, and the assistant is none. */
export function countCallPeople(
  participants: readonly Pick<CallParticipant, "id" | "userId" | "isAssistant">[],
): number {
  const people = participants.filter(({ isAssistant }) => !isAssistant);
  // Devices of one user fall together in the set, and somebody without a user counts by their own
  // id: two devices of "ana" and one guest make 2.
  return new Set(people.map(({ id, userId }) => userId ?? id)).size;
}

export function peopleCountText(count: number): string {
  return rendererCopy["group_call.people_count"]({ count });
}

/** For small places, which show few faces: whoever talks there has to know that the assistant listens, too. */
export function whoIsThereText({
  participants,
  veskCall,
}: Pick<GroupCallState, "participants" | "veskCall">): string {
  const people = peopleCountText(countCallPeople(participants));
  // With `veskCall` set, the assistant is not added to the line even if it takes part.
  const isJoined = !veskCall && participants.some(({ isAssistant }) => isAssistant);
  return isJoined ? `${people} · ${rendererCopy["chat.agent.name"]}` : people;
}

export function endsInMinutesText(minutes: number): string {
  // Stays at 0 once the end has passed, instead of counting below it.
  return rendererCopy["group_call.ends_in_minutes"]({ count: Math.max(0, minutes) });
}
