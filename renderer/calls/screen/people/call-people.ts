import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";

/** This device first, which keeps its place whoever comes or goes. */
export function callPeople({ participants }: Pick<GroupCallState, "participants">): CallParticipant[] {
  const people = participants.filter(({ isAssistant }) => !isAssistant);
  return [...people.filter(({ isLocal }) => isLocal), ...people.filter(({ isLocal }) => !isLocal)];
}

/** Whoever can be seen and heard by everybody. */
export function peopleOnStage(state: Pick<GroupCallState, "participants" | "auditorium">): CallParticipant[] {
  return callPeople(state).filter(({ isAudience }) => !(state.auditorium && isAudience));
}

/** Tells the devices of one person apart, and the host from the others. */
export function callPersonDetail(
  { isLocal, isOtherDevice }: Pick<CallParticipant, "isLocal" | "isOtherDevice">,
  isHost: boolean,
): string | undefined {
  const device = isLocal
    ? GROUP_CALL_COPY.thisDevice
    : isOtherDevice
      ? GROUP_CALL_COPY.otherDevice
      : undefined;
  return joinParts([device, isHost ? GROUP_CALL_COPY.host : undefined]);
}

export function joinParts(parts: readonly (string | undefined)[]): string | undefined {
  return parts.filter((part) => part).join(" · ") || undefined;
}
